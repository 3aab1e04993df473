using Game;
using Prof;
using ProfConfig;

public interface IAchievementsMediator
{
    void Init(IProfileWrite prof, IAchievementsConf conf);
    void OpenChest(eChest chest);
    void CompleteBattle();
}

/// <summary>Unlocks achievements. There are none yet.</summary>
public sealed class AchievementsMediator : IAchievementsMediator
{
    public static IAchievementsMediator Inst { get; } = new AchievementsMediator();

    public void Init(IProfileWrite prof, IAchievementsConf conf) { }
    public void OpenChest(eChest chest) { }
    public void CompleteBattle() { }
}
