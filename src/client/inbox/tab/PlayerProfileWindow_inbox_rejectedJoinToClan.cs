using Clans;

/// <summary>Inbox entry which tells the player that a clan has rejected his request to join.</summary>
public sealed partial class PlayerProfileWindow_inbox_rejectedJoinToClan : PlayerProfileWindow_inbox_clanView
{
    public Label m_Text = null!;

    public IPlayerProfileWindow_inbox CloneMe(SceneObject parent, string clanName, ClanIcon clanIcon, string memberName, DateTime time)
    {
        var view = this.Copy(parent);
        view.Init(clanName, clanIcon, memberName, time);
        view.m_Text.Text = TextWith(memberName, "PPW_REJECTED");
        return view;
    }
}
