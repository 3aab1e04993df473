using BattleArhive;

/// <summary>A battle in a player's log: how long ago it was and the cups that it shows.</summary>
public record struct sActivityLogRecord(IBattleRecord record, long dTime_sec, int cupsCount);
