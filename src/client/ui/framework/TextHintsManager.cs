public interface ITextHintsManager
{
    /// <summary>Shows a hint at this height in place of an earlier one with the same id.</summary>
    void Create(float y, string textId, string text);
}

/// <summary>Shows hints, one for each text id at a time. The newest manager of a scene is the one.</summary>
public sealed partial class TextHintsManager : Component, ITextHintsManager
{
    static TextHintsManager? m_Inst;

    readonly List<ITextHint> m_Hints = [];
    TextHint m_HintPreFab = null!;

    public static ITextHintsManager? Inst => m_Inst.OrNone();

    /// <param name="name">What the text calls so.</param>
    public static void Tell(string textId, string name = "") => Inst?.Create(0, textId, StringManager.GetInst().GetString(textId).Replace("[name]", name));
    public static void TellInMenu(string textId, string name = "") => MainMenuReturn.TellLater(() => Tell(textId, name));

    public void Create(float y, string textId, string text)
    {
        if (m_Hints.Find(h => h.pr_TextId == textId) is { } old)
        {
            m_Hints.Remove(old);
            old.FastDestroy();
        }
        var hint = m_HintPreFab.Copy();
        m_Hints.Add(hint);
        hint.Init(y, textId, text, Object, OnHintDestroy);
    }

    protected override void OnCreated()
    {
        Assert.Check(Inst is null, "");
        m_Inst = this;
    }

    protected override void OnDestroyed()
    {
        Assert.Check(m_Inst == this, "");
        m_Inst = null;
    }

    void OnHintDestroy(ITextHint hint) => m_Hints.Remove(hint);
}
