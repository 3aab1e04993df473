namespace Quillmark.Tests.Engine;

public sealed class DebugPanelTests : IDisposable
{
    sealed class Panel : DebugPanel
    {
        public int Clicks;
        public bool IsOpen;

        protected override void OnPanel()
        {
            Label($"{Clicks}");
            if (IsOpen)
                Space(20);
            if (Button("Add"))
                Clicks++;
            if (Button("Open"))
                IsOpen = !IsOpen;
        }
    }

    readonly HeadlessHost m_Host = new();

    public void Dispose() => m_Host.Dispose();

    [Fact]
    public void DebugPanelCatchesClicksOnlyOnItsButtons()
    {
        var below = TestElement.New("below", 1000, 1000);
        var clicks = 0;
        below.Clicked = () => clicks++;
        var panel = new SceneObject("panel").Add<Panel>();
        m_Host.Run(3);
        m_Host.Tap(Scenes.All[0].Roots[^1].FindBelow("Content")!.Children[1]);
        m_Host.Run(3);
        Expect.Equal((1, 0), (panel.Clicks, clicks));
        m_Host.Tap(below.Object);
        Expect.Equal(1, clicks);
        panel.Object.Active = false;
        m_Host.Run();
        Expect.Equal(2, Scenes.All[0].Roots.Count);
    }
}
