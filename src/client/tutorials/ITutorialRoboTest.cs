/// <summary>Lets the game play by itself: whoever waits for the player also tells what his tap would do.</summary>
public interface ITutorialRoboTest
{
    bool pr_IsActive { get; }
    void Log(string text);
    void MarkAsComplete();

    /// <summary>Nothing takes it back, so the action looks whether it is still wanted.</summary>
    void RunAfterTime(string? text, Action clbk, float time);
}
