using Clans;
using Quillmark.Engine;

/// <summary>A recorded battle that a member has put into the chat. It can't be shown yet.</summary>
public sealed class ClanChat_msg_battleShare : ClanChat_msg_folding
{
    public override float CalcSize(IVBlock block) => 0;
    protected override void OnInit(IVBlock block) { }
    protected override void UpdateData() { }

    [Template("ClanChat_msg_battleShare")]
    static SceneObject Layout()
    {
        var root = UiRect.New("ClanChat_msg_battleShare", 0, 0);
        return root.Add<ClanChat_msg_battleShare>(m => m.m_Internal = UiRect.Fill("Internal", root)).Object;
    }
}
