using Clans;

/// <summary>Asks whether a member shall be one step higher.</summary>
public sealed class ClanConfirmPromoteWindow : ClanConfirmWindow
{
    public static void CreateWindow(string memberName, eClanMemberRole role, Action<bool>? clbk) =>
        Window.Create<ClanConfirmPromoteWindow>(w => w.Ask("CCPW_WND_1", memberName, role, clbk));

    [Template("ClanConfirmPromoteWindow")]
    static SceneObject Layout() => New<ClanConfirmPromoteWindow>("CCPW_CAPTION");
}

/// <summary>Lets a member be one step higher, if the player means it.</summary>
public sealed class ClanConfirmPromoteWindow_behaviour
{
    public ClanConfirmPromoteWindow_behaviour(string memberId, string memberName, Action? onSuccessPromote) => ClanConfirmWindow.ChangeRole(
        "PROMOTE_USER", memberId, ClanMemberRoleEnumConvert.GetNextPromotionRole, (role, clbk) => ClanConfirmPromoteWindow.CreateWindow(memberName, role, clbk), onSuccessPromote);
}
