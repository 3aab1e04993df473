using Quillmark.Engine;

/// <summary>What the store asks before a purchase: that nothing is really paid, and whether to go on.</summary>
public sealed class StoreDialog : SystemDialog
{
    public Label m_Title = null!;
    public Label m_Price = null!;

    /// <param name="onAnswer">Called once. After a yes the dialog waits for <see cref="Close"/>.</param>
    public static void Open(IJX_PurchaseInfo product, Action<bool> onAnswer) => Templates.Copy<StoreDialog>("StoreDialog")!.Init(product, onAnswer);

    public void Init(IJX_PurchaseInfo product, Action<bool>? onAnswer) =>
        (m_Title.Text, m_Price.Text, m_OnAnswer) = (product.GetTitle(), product.GetPrice(), onAnswer);

    public static void Close() => (Inst as StoreDialog)?.Object.Destroy();

    [Template("StoreDialog")]
    static SceneObject Layout()
    {
        var self = Layout<StoreDialog>("STORE_DIALOG_CAPTION", "ticket", "STORE_DIALOG_TEXT", GameButton.eLook.GOLD, out var panel, out var buy);
        self.m_Title = UiParts.Text("Title", panel, 60, 760).At(0, 40);
        self.m_Price = buy.Text();
        return self.Object;
    }
}
