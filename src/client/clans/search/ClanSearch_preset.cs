/// <summary>Which clans a search shall find.</summary>
public sealed class ClanSearch_preset
{
    /// <summary>A country, a region or the whole world; empty for any of them.</summary>
    public string pr_Location { get; set; } = "";

    /// <summary>Of <see cref="Clans.ClanSearchMembers"/>.</summary>
    public int pr_MembersIndex { get; set; }

    public int pr_MinClansPoints { get; set; }

    /// <summary>Only clans that would take the player now.</summary>
    public bool pr_ICanJoin { get; set; } = true;
}
