using Quillmark.Engine;

/// <summary>A message of another member.</summary>
public sealed class ClahChat_msg_member : ClanChat_msg_text
{
    public Label m_MemberName = null!;

    protected override void OnUpdateData()
    {
        m_MemberName.Text = m_Block!.pr_User.pr_UserName;
        base.OnUpdateData();
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        Needed.Check(m_MemberName);
    }

    [Template("ClahChat_msg_member")]
    static SceneObject Layout()
    {
        var self = New<ClahChat_msg_member>("chat_bubble", 0, "#5A2391", "#8A6AA0", out var name);
        self.m_MemberName = name;
        return self.Object;
    }
}
