namespace Clans;

/// <summary>The chest that a clan fills together.</summary>
public interface IClanChest
{
    /// <summary>It can still be filled in this season.</summary>
    bool pr_IsSeasonActive { get; }

    int pr_TimeToNextSeason_sec { get; }
    int pr_TimeToFinishSeason_sec { get; }
}
