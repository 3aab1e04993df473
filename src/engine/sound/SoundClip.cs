using System.Security.Cryptography;

namespace Quillmark.Engine.Sound;

/// <summary>One sound by name. Its length is known before a single sample is.</summary>
public sealed class SoundClip(Recipe recipe, string folder)
{
    readonly string m_File = Path.Combine(folder, recipe.Key + ".pcm");
    readonly Lock m_Lock = new();

    public string Name => recipe.Name;
    public TimeSpan Length { get; } = TimeSpan.FromSeconds(recipe.Length);
    public string File => m_File;

    /// <summary>Interface sounds, which the first tap wants to hear.</summary>
    public bool IsAlwaysReady => recipe.IsEarly && recipe.Song is null;

    /// <summary>16-bit samples of both channels, from the last start when they are still whole. For any thread.</summary>
    public byte[] Load()
    {
        lock (m_Lock)
        {
            if (Read() is { } kept)
                return kept;
            var samples = Synthesiser.Render(recipe);
            Keep(samples);
            return samples;
        }
    }

    /// <summary>Renders what is not on the disk yet.</summary>
    public void MakeSure()
    {
        if (!System.IO.File.Exists(m_File))
            Load();
    }

    byte[]? Read()
    {
        try
        {
            if (!System.IO.File.Exists(m_File))
                return null;
            var bytes = System.IO.File.ReadAllBytes(m_File);
            var end = bytes.Length - SHA256.HashSizeInBytes;
            return end > 0 && SHA256.HashData(bytes.AsSpan(0, end)).AsSpan().SequenceEqual(bytes.AsSpan(end)) ? bytes[..end] : null;
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
        {
            return null;
        }
    }

    void Keep(byte[] samples)
    {
        try
        {
            // Another window of the game may write the same file: each writes its own and moves it into place.
            var own = $"{m_File}.{Environment.ProcessId}";
            using (var file = System.IO.File.Create(own))
            {
                file.Write(samples);
                file.Write(SHA256.HashData(samples));
            }
            System.IO.File.Move(own, m_File, overwrite: true);
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
        {
            // A full disk costs only time.
        }
    }
}
