using Quillmark.Engine;

partial class TutorialUlt
{
    [Template("TutorialUlt")]
    static SceneObject Layout()
    {
        var root = UiRect.New("TutorialUlt", 0, 0);
        var hand = UiParts.Drawing("Hand", "hand", root, 240);
        hand.Object.Add<Lively>(static l => (l.m_Life, l.m_Strength, l.m_Period) = (Lively.eLife.FLOAT, 24, 0.9f));
        return root.Add<TutorialUlt>(u => u.m_HandTransform = hand.Object).Object;
    }
}
