namespace Quillmark.Engine.Sound;

/// <summary>How to make one clip.</summary>
public sealed class Recipe(string name)
{
    public string Name => name;

    /// <summary>Changes with everything that changes the sound.</summary>
    public string Key = "";

    public readonly List<Layer> Layers = [];
    public Song? Song;

    /// <summary>Loudness in decibels below full scale, as the ear takes it.</summary>
    public float Level = -14;
    public float RoomWet, RoomSeconds = 0.8f, RoomBrightness = 0.5f;

    /// <summary>Semitones up for the whole; tells siblings apart.</summary>
    public float Shift;
    public uint Seed = 1;

    /// <summary>Seconds after which the clip joins its own start; 0 when it is heard once.</summary>
    public float Loop;

    /// <summary>Needed as soon as the game is on the screen.</summary>
    public bool IsEarly;

    public float Length
    {
        get
        {
            if (Song is not null)
                return Song.Length;
            if (Loop > 0)
                return Loop;
            // It starts far below the sound, so it is over long before it has fallen by 60 dB.
            var room = RoomWet > 0 ? RoomSeconds * 0.4f : 0;
            var end = 0f;
            foreach (var layer in Layers)
                end = Math.Max(end, Synthesiser.End(layer, room));
            return end;
        }
    }
}
