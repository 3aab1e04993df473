using BattleArhive;

/// <summary>An entry of the replay TV: a battle, the seconds since then, and the number of views.</summary>
public record struct sBattleRecord(IBattleRecord record, long dTime_sec, int viewsCount);
