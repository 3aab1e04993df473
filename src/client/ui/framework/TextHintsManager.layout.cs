partial class TextHintsManager
{
    /// <summary>Drawing order. In front of the scene's windows, because hints are also shown while a window is open.</summary>
    const int ORDER = 500;

    [Template("TextHintsManager")]
    static SceneObject Layout()
    {
        var root = UiRect.New("TextHintsManager", 0, 0);
        root.Add<Canvas>(static c => c.Order = ORDER);
        root.Add<TextHintsManager>(static self => self.m_HintTemplate = Templates.Original<TextHint>("TextHint")!);
        return root;
    }
}
