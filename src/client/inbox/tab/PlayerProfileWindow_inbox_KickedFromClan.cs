using Clans;

/// <summary>Inbox entry which tells the player that he was removed from his clan.</summary>
public sealed partial class PlayerProfileWindow_inbox_KickedFromClan : PlayerProfileWindow_inbox_clanView
{
    public IPlayerProfileWindow_inbox CloneMe(SceneObject parent, string clanName, ClanIcon clanIcon, string memberName, DateTime time)
    {
        var view = this.Copy(parent);
        view.Init(clanName, clanIcon, memberName, time);
        return view;
    }
}
