using CRC;

namespace Clans;

// What members say and do. Friendly battles and shared replays are in a file of their own.

public sealed class BlockMessage(string author, string message) : Block(eMessageType.MESSAGE, author)
{
    string m_Message = message;

    public string pr_Message => m_Message;
    protected override void Fields(RecordForm form) => form.Text(0, "msg", ref m_Message);
}

public sealed class BlockChiefMessage(string author, string caption, string message) : Block(eMessageType.CHIEF_MESSAGE, author)
{
    string m_Caption = caption, m_Message = message;

    public string pr_Caption => m_Caption;
    public string pr_Message => m_Message;

    protected override void Fields(RecordForm form)
    {
        form.Text(0, "capt", ref m_Caption);
        form.Text(1, "msg", ref m_Message);
    }
}

/// <summary>A member asks for copies of a card. Gifts are blocks of their own.</summary>
public sealed class BlockRequestCards(string author, eCard card, int cardCount, int maxCardCount) : Block(eMessageType.REQUEST_CARDS, author)
{
    readonly Dictionary<uint, int> m_UsersDonatCount = [];
    eCard m_Card = card;
    int m_CardCount = cardCount, m_MaxCardCount = maxCardCount;

    public eCard pr_Card => m_Card;

    /// <summary>Those that are counted here already, besides the gifts in the chain.</summary>
    public int pr_CardCard => m_CardCount;
    public int pr_MaxCardCard => m_MaxCardCount;

    public int GetUserDonatCount(string userId) => m_UsersDonatCount.GetValueOrDefault(CalcUserHash(userId));

    /// <summary>False when nothing is missing any more.</summary>
    public bool IncCard(int count, string userId)
    {
        if (m_CardCount >= m_MaxCardCount)
            return false;
        count = Math.Min(count, m_MaxCardCount - m_CardCount);
        m_CardCount += count;
        m_UsersDonatCount[CalcUserHash(userId)] = GetUserDonatCount(userId) + count;
        return true;
    }

    public static uint CalcUserHash(string userId) => new Crc32Dynamic().CRC32String(userId);

    protected override void Fields(RecordForm form)
    {
        form.Enum(0, "card", ref m_Card, CardEnumConvert.ToEnum, CardEnumConvert.ToString);
        if (m_CardCount > 0 || form is not RecordForm.ToStore)
            form.Int(1, "card_count", ref m_CardCount);
        form.Int(2, "max_card_count", ref m_MaxCardCount);
        form.Counts(3, "cdk", 4, "cdv", m_UsersDonatCount);
    }
}

public sealed class BlockGiftCards(string author, string receiver, eCard card, int count) : Block(eMessageType.GIFT_CARDS, author, receiver)
{
    eCard m_Card = card;
    int m_Count = count;

    public eCard pr_Card => m_Card;
    public int pr_MaxCardCard => m_Count;

    protected override void Fields(RecordForm form)
    {
        form.Enum(0, "card", ref m_Card, CardEnumConvert.ToEnum, CardEnumConvert.ToString);
        form.Int(1, "count", ref m_Count);
    }
}

public sealed class BlockPromotion(string author, string receiver, eClanMemberRole fromRole, eClanMemberRole toRole) : Block(eMessageType.PROMOTION, author, receiver)
{
    eClanMemberRole m_FromRole = fromRole, m_ToRole = toRole;

    public eClanMemberRole pr_FromRole => m_FromRole;
    public eClanMemberRole pr_ToRole => m_ToRole;

    protected override void Fields(RecordForm form)
    {
        form.Enum(0, "from_role", ref m_FromRole, ClanMemberRoleEnumConvert.ToEnum, ClanMemberRoleEnumConvert.ToString);
        form.Enum(1, "to_role", ref m_ToRole, ClanMemberRoleEnumConvert.ToEnum, ClanMemberRoleEnumConvert.ToString);
    }
}

/// <param name="clanUser">The member as he was.</param>
public sealed class BlockLeft(string author, IClanUserExt clanUser) : Block(eMessageType.LEFT, author)
{
    IClanUserExt m_ClanUser = clanUser;

    public IClanUserExt pr_ClanUser => m_ClanUser;
    protected override void Fields(RecordForm form) => form.User(0, "clan_user", ref m_ClanUser);
}

/// <param name="clanUser">The member as he was.</param>
public sealed class BlockKick(string author, string receiver, IClanUserExt clanUser) : Block(eMessageType.KICK, author, receiver)
{
    IClanUserExt m_ClanUser = clanUser;

    public IClanUserExt pr_ClanUser => m_ClanUser;
    protected override void Fields(RecordForm form) => form.User(0, "clan_user", ref m_ClanUser);
}

public sealed class BlockJoin(string author) : Block(eMessageType.JOIN, author);

public sealed class BlockJoinRequest(string author, string userName, string text) : Block(eMessageType.JOIN_REQUEST, author)
{
    string m_UserName = userName, m_Text = text;

    public string pr_UserName => m_UserName;
    public string pr_Text => m_Text;

    protected override void Fields(RecordForm form)
    {
        form.Text(0, "user_name", ref m_UserName);
        form.Text(1, "text", ref m_Text);
    }
}

public sealed class BlockJoinRequestCancel(string author) : Block(eMessageType.JOIN_REQUEST_CANCEL, author);

public sealed class BlockJoinRequestResult(string author, string receiver, bool isAccepted, string userName) : Block(eMessageType.JOIN_REQUEST_RESULT, author, receiver)
{
    bool m_IsAccepted = isAccepted;
    string m_UserName = userName;

    public bool pr_IsAccepted => m_IsAccepted;
    public string pr_UserName => m_UserName;

    protected override void Fields(RecordForm form)
    {
        form.Bool(0, "is_accepted", ref m_IsAccepted);
        form.Text(1, "user_name", ref m_UserName);
    }
}
