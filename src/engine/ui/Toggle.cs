namespace Quillmark.Engine;

/// <summary>On or off, changed by a click. A value set by code raises nothing.</summary>
public sealed class Toggle : Component, IPointerClick
{
    bool m_IsOn;

    public event Action<bool>? Changed;

    /// <summary>Shown only while on.</summary>
    public SceneObject? Mark { get; set; }

    /// <summary>Shown only while off.</summary>
    public SceneObject? OffMark { get; set; }

    /// <summary>False leaves the value to the code alone.</summary>
    public bool CanChange { get; set; } = true;

    public bool IsOn
    {
        get => m_IsOn;
        set
        {
            m_IsOn = value;
            Refresh();
        }
    }

    public void OnPointerClick(PointerEvent? e)
    {
        if (!CanChange)
            return;
        IsOn = !IsOn;
        Changed?.Invoke(m_IsOn);
    }

    protected internal override void OnCreated() => Refresh();

    void Refresh()
    {
        if (Mark is not null)
            Mark.Active = m_IsOn;
        if (OffMark is not null)
            OffMark.Active = !m_IsOn;
    }
}
