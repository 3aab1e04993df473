using BattleArhive;

/// <summary>A battle in the list of those to watch: how long ago it was and how many people have seen it.</summary>
public record struct sBattleRecord(IBattleRecord record, long dTime_sec, int viewsCount);
