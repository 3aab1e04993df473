using System.Collections;
using Quillmark.Engine;

/// <summary>
/// What the store asks before a purchase: that nothing is really paid, and whether to go on. It stands above the game,
/// which takes no input meanwhile.
/// </summary>
public sealed partial class StoreDialog : Component
{
    static readonly SceneSlot<StoreDialog> s_Slot = new();

    public Label m_Title = null!;
    public Label m_Price = null!;
    public SceneObject m_Buttons = null!;
    public SceneObject m_Waiting = null!;

    Action<bool>? m_OnAnswer;

    public static StoreDialog? Inst => s_Slot.Current;

    /// <param name="onAnswer">Called once. After a yes the dialog waits for <see cref="Close"/>.</param>
    public static void Open(IJX_PurchaseInfo product, Action<bool> onAnswer) => Templates.Copy<StoreDialog>("StoreDialog")!.Init(product, onAnswer);

    public void Init(IJX_PurchaseInfo product, Action<bool>? onAnswer) =>
        (m_Title.Text, m_Price.Text, m_OnAnswer) = (product.GetTitle(), product.GetPrice(), onAnswer);

    public static void Close() => Inst?.Object.Destroy();

    public void OnBuyClick()
    {
        (m_Buttons.Active, m_Waiting.Active) = (false, true);
        Answer(true);
    }

    public void OnCloseClick()
    {
        if (m_Buttons.Active)
            Run(Cancel());
    }

    protected override void OnCreated()
    {
        s_Slot.TryTake(this);
        m_Waiting.Active = false;
    }

    protected override void OnFrame()
    {
        if (InputState.BackWentDown)
            OnCloseClick();
    }

    protected override void OnDestroyed()
    {
        s_Slot.Release(this);
        Answer(false);
    }

    /// <summary>The next frame: the same key press must not close the window below too.</summary>
    IEnumerator Cancel()
    {
        m_Buttons.Active = false;
        yield return null;
        Answer(false);
    }

    void Answer(bool isConfirmed)
    {
        var onAnswer = m_OnAnswer;
        m_OnAnswer = null;
        onAnswer?.Invoke(isConfirmed);
    }
}
