partial class TextHintsManager
{
    /// <summary>In front of the scene's windows, which also give hints.</summary>
    const int ORDER = 500;

    [Template("TextHintsManager")]
    static SceneObject Layout()
    {
        var root = UiRect.New("TextHintsManager", 0, 0);
        root.Add<Canvas>(static c => c.Order = ORDER);
        root.Add<TextHintsManager>(static self => self.m_HintPreFab = Templates.Original<TextHint>("TextHint")!);
        return root;
    }
}
