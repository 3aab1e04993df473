namespace Game;

/// <summary>The distinct card infos of one model snapshot; cards refer to them by number.</summary>
public interface ICardInfoContainer
{
    /// <summary>The number of an identical entry, or of a new one.</summary>
    int TryToPushAndGetNum(ICardInfo cardInfo);

    /// <summary>Null, with a report, for a number that a damaged snapshot made up: then refuse the snapshot.</summary>
    ICardInfo? GetCardInfo(int num);

    NetMessage Serialize();
}
