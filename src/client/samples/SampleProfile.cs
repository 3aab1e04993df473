/// <summary>Shows the sample player's profile in the profile window, either as his own or as that of another player.</summary>
sealed class SampleProfile(bool isMine) : PlayerProfileWindow_behaviourBase
{
    protected override bool pr_IsMyProfile_w => isMine;

    protected override bool TryGetClan_w(out IClanInfoBase? clan)
    {
        clan = null;
        return true;
    }

    protected override bool TryToGetProfile_w(out IProfile? prof)
    {
        prof = MyProf;
        return true;
    }
}
