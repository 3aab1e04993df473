public interface IVCardEventManager_internal : IVCardEventManager
{
    void Init();
    void Dispose();
}
