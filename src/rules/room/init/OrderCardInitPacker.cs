namespace OCardInit;

public sealed partial class OrderCardInitPacker
{
    public sealed class OrderCard(int cardStackIndex, sPos pos, bool isYou) : IOrderCard
    {
        public bool pr_IsYou => isYou;
        public sPos pr_Pos => pos;
        public int pr_CardStackIndex => cardStackIndex;
    }
}
