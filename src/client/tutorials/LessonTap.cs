/// <summary>Keeps apart a lesson, which holds all input and listens to the pointer itself, and a question that the player was just asked.</summary>
static class LessonTap
{
    /// <summary>The player taps to go on with the lesson.</summary>
    public static bool WentDown => Pointer.WentDown && !IsBehindWindow && SystemDialog.Inst is null;

    /// <summary>In the menu lessons also speak about windows, in front of them.</summary>
    public static bool IsBehindWindow => WindowManager.Inst?.IsBusy() == true && Scenes.FindComponent<Game.GameplayMediatorClient>() is not null;

    /// <summary>The lesson's lock stops its buttons.</summary>
    public static void CloseQuestion()
    {
        if (IsBehindWindow)
            Scenes.FindComponent<LeaveQuestion>()?.Get<Window>()!.CloseWindow();
    }
}
