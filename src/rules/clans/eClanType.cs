namespace Clans;

/// <summary>Who can join a clan: everybody, only players whom a member accepts, or only invited players.</summary>
public enum eClanType
{
    OPEN = 0,
    BY_INVITE = 1,
    CLOSE = 2,
    _END = 3,
}

/// <summary>The roles in a clan. A larger value is a higher rank.</summary>
public enum eClanMemberRole
{
    MEMBER = 0,
    ELDER = 1,
    CO_DIRECTOR = 2,
    CHIEF = 3,
    _END = 4,
}
