using System.Collections;
using System.Numerics;

namespace Quillmark.Tests.Engine;

/// <summary>Opens windows one at a time and locks the interface meanwhile, like the game's window manager.</summary>
sealed class TestWindows : Component
{
    readonly List<TestWindow> m_Waiting = [];
    int m_Running;

    public bool IsGuiLocked { get; private set; }
    public Action? Opened;

    public void Register(TestWindow window)
    {
        window.Object.SetParent(Object);
        m_Waiting.Add(window);
        UpdateLock();
    }

    protected override void OnFrame()
    {
        if (m_Running == 0 && m_Waiting.Count > 0)
            Run(Open());
        UpdateLock();
    }

    IEnumerator Open()
    {
        var window = m_Waiting[0];
        m_Waiting.RemoveAt(0);
        m_Running++;
        window.Object.Active = true;
        window.AnimateOpening();
        while (!window.IsOpen)
            yield return null;
        m_Running--;
        Opened?.Invoke();
    }

    void UpdateLock() => IsGuiLocked = m_Running > 0 || m_Waiting.Count > 0;
}

/// <summary>A window that hides itself when it starts, until <see cref="TestWindows"/> opens it.</summary>
sealed class TestWindow : Component
{
    public TestWindows Windows = null!;
    Tween m_Tween = null!;

    public bool IsOpen { get; private set; }

    protected override void OnCreated() => m_Tween = new(Object.Add<Probe>());

    protected override void OnStart()
    {
        Object.Active = false;
        Windows.Register(this);
    }

    public void AnimateOpening() => m_Tween.Interpolate(0.2f, v =>
    {
        Object.LocalScale = new Vector2(0.8f + 0.2f * v);
        Get<OpacityGroup>()!.Alpha = v;
    }, () => IsOpen = true, static v => MathF.Sin(v * MathF.PI / 2));
}
