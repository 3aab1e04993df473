namespace NetWork;

/// <summary>A copy of the set that can be sent, and only read.</summary>
public sealed class PurchaseClosedNetMessage(IRange[] ranges) : IPurchaseClosed
{
    public enum eKey
    {
        RANGES = 0,
    }

    readonly Range[] m_Ranges = Array.ConvertAll(ranges, range => new Range(range.pr_Start, range.pr_End));

    public IRange[] pr_Ranges => [.. m_Ranges];

    public bool IsPurchaseClose(int id) => Array.Exists(m_Ranges, range => range.pr_Start <= id && id <= range.pr_End);
    public void AddToClose(int id) => Assert.Check(false, "PurchaseClosedNetMessage.AddToClose Not implementation");

    public NetMessage Serialize()
    {
        var msg = NetMessage.CreateMessage<eKey>();
        var packed = msg.CreateNetArray(eKey.RANGES);
        foreach (var range in m_Ranges)
            packed.Add(range.Serialize());
        return msg;
    }

    public sealed class Range(int start, int end) : IRange
    {
        public enum eKey
        {
            START = 0,
            END = 1,
        }

        public Range(NetMessage msg) : this(msg.To<eKey>().GetInt(eKey.START), msg.To<eKey>().GetInt(eKey.END)) { }

        public int pr_Start { get; set; } = start;
        public int pr_End { get; set; } = end;

        public NetMessage Serialize()
        {
            var msg = NetMessage.CreateMessage<eKey>();
            msg.Set(eKey.START, pr_Start);
            msg.Set(eKey.END, pr_End);
            return msg;
        }
    }
}
