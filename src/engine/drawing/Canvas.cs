namespace Quillmark.Engine;

/// <summary>A subtree with a camera and an order of its own. Its rectangle takes the view's size unless fixed.</summary>
public sealed class Canvas : Component
{
    static readonly List<Canvas> s_All = [];

    /// <summary>Null means the main camera.</summary>
    public Camera? Camera { get; set; }

    public int Order { get; set; }

    /// <summary>Keeps the rectangle's own size instead of the view's.</summary>
    public bool IsFixed { get; set; }

    protected internal override void OnCreated()
    {
        s_All.Add(this);
        Fit();
    }

    protected internal override void OnDestroyed() => s_All.Remove(this);

    static int s_Fitted;

    internal static void FitIfResized()
    {
        if (s_Fitted == View.Version)
            return;
        s_Fitted = View.Version;
        foreach (var canvas in s_All)
            canvas.Fit();
    }

    internal static void Reset() => s_All.Clear();

    void Fit()
    {
        if (!IsFixed && Rect is { } rect && View.Height > 0)
            rect.Size = new(View.WorldWidth, 2 * View.HalfHeight);
    }

    /// <summary>Null while its camera is off: then it is neither drawn nor hit. A destroyed one counts as none.</summary>
    internal Camera? Shown => Camera.OrNone() is not { } own ? Camera.Main ?? Camera.Fallback : own.IsLive ? own : null;
}
