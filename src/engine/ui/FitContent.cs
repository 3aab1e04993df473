namespace Quillmark.Engine;

/// <summary>Gives its rectangle the size of what is in it: the children of a layout, or the text of a label.</summary>
public sealed class FitContent : Component
{
    public bool FitsWidth { get; set; } = true;
    public bool FitsHeight { get; set; } = true;

    /// <summary>Of a label: what is wider has to shrink, or to wrap.</summary>
    public float MostWidth { get; set; } = float.PositiveInfinity;

    protected internal override void OnEnabled() => Layouts.Mark(Object);

    internal void Fit(LayoutGroup? group)
    {
        if (Rect is not { } rect)
            return;
        if (group is not null)
        {
            rect.Size = new(FitsWidth ? group.ContentSize.X : rect.Width, FitsHeight ? group.ContentSize.Y : rect.Height);
        }
        else if (Get<Label>() is { } label)
        {
            if (FitsWidth)
                rect.Width = MathF.Min(label.PreferredWidth(), MostWidth);
            if (FitsHeight)
                rect.Height = label.PreferredHeight();
        }
        else if (Get<Image>() is { } image)
        {
            rect.Size = new(FitsWidth ? image.NativeSize.X : rect.Width, FitsHeight ? image.NativeSize.Y : rect.Height);
        }
    }
}
