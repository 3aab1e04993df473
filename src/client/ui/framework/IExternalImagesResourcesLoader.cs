/// <summary>Pictures from the net, by their address.</summary>
public interface IExternalImagesResourcesLoader
{
    /// <summary>Every one arrived.</summary>
    bool pr_LoadIsSuccess { get; }

    Picture? GetTexture(string imageUrl);
    void Dispose();
}
