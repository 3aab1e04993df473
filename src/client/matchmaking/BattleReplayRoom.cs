using BattleArhive;
using Game;

namespace NetWork;

/// <summary>The recorded battle that is shown, and whose side is the own one.</summary>
public static class BattleReplayRoom
{
    public static ePlayer pr_YourPlayer { get; set; }
    public static IBattleRecord? pr_LastBattleRecord { get; set; }
}
