using Clans;

/// <summary>Opens the window for a message to the inboxes of the other members, and sends the message to the clan.</summary>
public sealed class ClanLeaderMessageWindow_behaviour
{
    public ClanLeaderMessageWindow_behaviour() => ClanLeaderMessageWindow.CreateWindow(static (isSuccess, caption, text) =>
    {
        if (!isSuccess)
            return;
        var clanDynamic = MyClan;
        Assert.Check(clanDynamic is not null, "ClanLeaderMessageWindow_Behaviour: clanDynamic == null");
        clanDynamic?.SendChiefMessage(caption, text, static _ => ClanRequest.TellIfForbidden(ClanMemberRoleEnumConvert.IsCanSendMessageToAllUsersClan));
    });
}
