using BattleArhive;

/// <summary>An entry of the player's battle log: a battle, the seconds since then, and the trophies that are shown.</summary>
public record struct sActivityLogRecord(IBattleRecord record, long dTime_sec, int cupsCount);
