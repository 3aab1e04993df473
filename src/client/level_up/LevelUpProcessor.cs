using Prof;

public interface ILevelUpProcessor
{
    void Init(IProfileWrite prof);
}

/// <summary>Raises the player's level with his experience. Nothing gives experience yet.</summary>
public sealed class LevelUpProcessor : ILevelUpProcessor
{
    public static ILevelUpProcessor Inst { get; } = new LevelUpProcessor();

    public void Init(IProfileWrite prof) { }
}
