/// <summary>A card that goes when the player taps anywhere.</summary>
public abstract class TutorialTapCard(string inputLock, float delay) : TutorialHintCard(inputLock, delay)
{
    // The pointer itself: all input is locked.
    protected override void OnFrame()
    {
        if (m_IsCanCloseClick && Pointer.WentDown)
            Close();
    }
}
