using Prof;
using Quillmark.Engine;
using static ProfEvents.BattleComplateEvent;

/// <summary>Gives windows and messages something to tell, for pictures of them.</summary>
public static class SampleWindows
{
    const string PLAYER = "Aldric";
    const string OPPONENT = "Morwen";

    /// <summary>For what is told or heard before there is a window.</summary>
    public static void Init()
    {
        Templates.Copy("SoundManager")!.KeepAlive();
        ErrorManager.SetErrorMessage(NetWork.eNetworkError.CONNECTION_FROM_ANOTHER_DEVICE, "");
    }

    public static void Fill(SceneObject root)
    {
        root.Get<Window>()?.PushDifferedInit(new Deffered.DefferedMethod<SceneObject>(FillWindow, root));
        root.Get<TextHint>()?.Init(0, "", ZORIZ.StringManager.GetInst().GetString("TUTORIAL_MM_CANT_BATTLE"), root.Parent!, null);
        root.Get<FieldMessage>()?.Init("TUTORIAL_MM_CANT_BATTLE");
        root.Get<ComboNotification>()?.Init(true, ZORIZ.StringManager.GetInst().GetString("MM_BATTLE"), null);
        if (root.Get<FightStartWindow>() is { } start)
        {
            start.Init(false, PLAYER, OPPONENT, 1, 0, null);
            start.Play(1.4f);
        }
        if (root.Get<InfinityLoading>() is { } loading)
        {
            loading.pr_LoadingProgress.SetProgress(0.6f);
            loading.pr_LoadingPercent.Text = "60%";
        }
    }

    static void FillWindow(SceneObject root)
    {
        root.Get<NewLevelWindow>()?.Init(10, null);
        root.Get<FinalFightWindow>()?.Init(null, new(false, FinalFightWindow.eState.WIN, 8, 5, PLAYER, OPPONENT,
            new BattleFinalReward(eBattleState.WIN, 8, 1300, false, "", 1), "Oakshield", null, new(7), null),
            null, null, FinalFightWindow.eRoomState.NORMAL, null);
    }
}
