using BattleArhive;

/// <summary>An entry of the player's battle log: a battle, the seconds since then, and by how much it changed his rating.</summary>
public record struct sActivityLogRecord(IBattleRecord record, long dTime_sec, int cupsCount);
