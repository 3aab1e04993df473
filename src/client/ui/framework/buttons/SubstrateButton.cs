/// <summary>The dimmed background behind a pop-up. A tap on the background, or the back key, closes the pop-up.</summary>
public sealed class SubstrateButton : Component, IPointerClick
{
    public Action? m_OnClick;

    /// <summary>False if the back key is handled elsewhere.</summary>
    public bool m_IsUseWindowExitHandler = true;

    public void OnPointerClick(PointerEvent? e) => m_OnClick?.Invoke();

    protected override void OnCreated()
    {
        if (m_IsUseWindowExitHandler)
            Object.Add<WindowExitHandler>();
    }
}
