/// <summary>A card that goes when the player taps anywhere.</summary>
public abstract class TutorialTapCard(string inputLock, float delay) : TutorialHintCard(inputLock, delay)
{
    protected override void OnFrame()
    {
        // The click that asked it may have come in the frame in which the card came.
        LessonTap.CloseQuestion();
        if (m_IsCanCloseClick && LessonTap.WentDown)
            Close();
    }
}
