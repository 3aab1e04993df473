using Quillmark.Engine;

public enum eClanChat_chestsPanels
{
    STARTS_IN = 0,
    ENDS_IN = 1,
    IN_PROCESS = 2,
    OPEN = 3,
}

/// <summary>What the chat shows of the clan's chest.</summary>
public sealed class ClanChat_chetsPanels_data : Component
{
    public event Action? ev_OnChangeState { add { } remove { } }

    public static eClanChat_chestsPanels GetState()
    {
        var clanDynamic = ClansManager.Inst.pr_ClanDynamic;
        Assert.Check(clanDynamic is not null, "ClanChat_chestsPanels_data.GetState: clanDynamic == null");
        return clanDynamic is null ? eClanChat_chestsPanels.ENDS_IN
            : clanDynamic.pr_ClanChest.pr_IsSeasonActive ? eClanChat_chestsPanels.IN_PROCESS : eClanChat_chestsPanels.STARTS_IN;
    }
}
