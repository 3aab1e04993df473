using InboxMessages;
using Quillmark.Engine;

/// <summary>A message's own window, put together from what the message says.</summary>
public sealed partial class InboxMessageWindow : Component
{
    public delegate void dOnComplete(eButtonAction buttonAction);

    const string COMPETITION_ID = "0_zave";

    public SceneObject m_Container = null!;

    IMessage? m_Message;
    IExternalImagesResourcesLoader? m_Resources;
    dOnComplete? m_Clbk;

    public static void CreateWindow(IMessage message, IExternalImagesResourcesLoader resources, dOnComplete clbk) =>
        Window.Create<InboxMessageWindow>(window => window.Init(message, resources, clbk));

    /// <summary>The message whose reading is reported.</summary>
    public static bool IsCompetition(IMessage message) => message.pr_Id == COMPETITION_ID;

    public void Init(IMessage message, IExternalImagesResourcesLoader resources, dOnComplete? clbk)
    {
        if (IsCompetition(message))
            Dev2DevWriter.Inst?.CompetitionDisplay();
        (m_Message, m_Resources, m_Clbk) = (message, resources, clbk);
        foreach (var element in message.pr_Window.pr_Elements)
            InboxMessageWindow_Element.Create(m_Container, message, element, resources, OnAction);
    }

    public void OnCloseClick()
    {
        if (m_Message is { pr_IsDisableSubstrateButton: false } || !HasButton)
            OnAction(eButtonAction.CLOSE);
    }

    // A window without any button would hold the player for ever.
    bool HasButton => m_Message?.pr_Window.pr_Elements.Any(static element => element is { pr_IsEnable: true, pr_Button: not null }) == true;

    void OnAction(eButtonAction action)
    {
        var clbk = m_Clbk;
        m_Clbk = null;
        Get<Window>()!.CloseWindow();
        // Once, however often something is pressed while the window goes.
        clbk?.Invoke(action);
    }

    protected override void OnCreated() => Assert.Check(m_Container is not null, "");
    protected override void OnDestroyed() => m_Resources?.Dispose();
}
