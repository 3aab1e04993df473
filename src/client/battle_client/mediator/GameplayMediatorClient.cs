using Prof;
using Quillmark.Engine;

namespace Game;

/// <summary>Plays one battle on the screen: turns what the room tells into shown events, and the player's touches into moves.</summary>
public sealed partial class GameplayMediatorClient : Component
{
    /// <summary>The player's own battle, a recorded one, or a friend's.</summary>
    public enum eMediatorMode { GAME = 0, REPLAY = 1, WATCH = 2 }

    public eMediatorMode m_Mode;

    public eMediatorMode pr_Mode => m_Mode;

    static bool IsTutorialState(params ReadOnlySpan<eTutorialState> states) =>
        TutorialUtility.pr_Prof is { } tutorial && states.Contains(tutorial.pr_State.pr_State);
}
