namespace Clans;

/// <summary>How players without an invitation join a clan: at once, after a member has accepted them, or not at all.</summary>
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
