namespace OCardInit;

/// <summary>Where chosen cards of both decks are to appear on the field.</summary>
public interface IOrderCardInit
{
    bool pr_IsEnable { get; set; }
    IOrderCard[] pr_CardsOpponet { get; }
    IOrderCard[] pr_CardsYou { get; }
}

public interface IOrderCardInitPacker
{
    /// <summary>Null for anything that this game has not packed.</summary>
    IOrderCardInit? Unpack(NetMessage message);
    NetMessage Pack(IOrderCardInit orderCardInit);
}

public sealed partial class OrderCardInitPacker
{
    public sealed class OrderCard(int cardStackIndex, sPos pos, bool isYou) : IOrderCard
    {
        public bool pr_IsYou => isYou;
        public sPos pr_Pos => pos;
        public int pr_CardStackIndex => cardStackIndex;
    }
}
