using Prof;

/// <summary>Opens the player's own profile.</summary>
public sealed class PlayerProfileWindow_behaviourPlayer : PlayerProfileWindow_behaviourBase
{
    public PlayerProfileWindow_behaviourPlayer(bool isSeasonShow) => PlayerProfileWindow.CreateWindow(this, isSeasonShow);

    protected override bool pr_IsMyProfile_w => true;

    protected override bool TryGetClan_w(out IClanInfoBase? clan)
    {
        clan = ClansManager.Inst.pr_ClanDynamic;
        return true;
    }

    protected override bool TryToGetProfile_w(out IProfile? prof)
    {
        prof = ProfileManager.Inst!.MyProf;
        return true;
    }
}
