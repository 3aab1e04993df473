/// <summary>Chat row for another member's message.</summary>
public sealed class ClahChat_msg_member : ClanChat_msg_text
{
    protected override void OnUpdateData()
    {
        m_Name.Text = m_Block!.pr_User.pr_UserName;
        base.OnUpdateData();
    }

    [Template("ClahChat_msg_member")]
    static SceneObject Layout() => New<ClahChat_msg_member>("chat_bubble", 0, "#5A2391", "#8A6AA0");
}
