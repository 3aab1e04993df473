using Game;
using GameModel;
using static BigMentorDlgPart;

/// <summary>What the battles of the second tutorial share.</summary>
public abstract class Tutorial2_level : TutorialLevel
{
    /// <summary>Nothing but this move is possible until another one is shown or all are given free.</summary>
    protected void Point(int x, int y, eDir dir)
    {
        CreateFinger(true, 0, x, y, dir);
        // The battle went another way, so what was locked for the last move goes as well.
        if (m_Finger is null)
            GiveFree();
        Auto($"{GetType().Name} {x} {y} {dir}", () =>
        {
            if (m_Finger is null)
                MakeAnyMove();
            else
                Battle.MakeForcedPlayerMove(new(x, y), dir);
        });
    }

    /// <summary>From now on the player plays as he likes.</summary>
    protected void GiveFree()
    {
        Battle.UnLockAllMoves();
        Battle.SetCardsShakeMode(ePlayer.PLAYER_1, eTutorialCardShakeMode.NORMAL);
    }

    /// <summary>One bubble that the player taps away, and the mentor with it.</summary>
    protected static void Speak(BigMentor mentor, string textId, string face, eBubbleType bubble, Action onComplete, Action? onShow = null)
    {
        mentor.SetFace(face);
        Say(mentor, textId, bubble, () =>
        {
            onShow?.Invoke();
            Auto(textId, mentor.TryToShowNextBubble);
        }, () =>
        {
            onComplete();
            return true;
        });
    }
}
