using Clans;
using Quillmark.Engine;

/// <summary>A friendly battle from the challenge to its replay. It can't be shown yet.</summary>
public sealed class ClanChat_msg_Battle : ClanChat_msg_folding
{
    public override float CalcSize(IVBlock block) => 0;
    protected override void OnInit(IVBlock block) { }
    protected override void UpdateData() { }

    [Template("ClanChat_msg_Battle")]
    static SceneObject Layout()
    {
        var root = UiRect.New("ClanChat_msg_Battle", 0, 0);
        return root.Add<ClanChat_msg_Battle>(m => m.m_Internal = UiRect.Fill("Internal", root)).Object;
    }
}
