using GameModel;
using System.Collections;
using System.Numerics;

/// <summary>The pictures of the field, as the battle that they show sees them.</summary>
public interface IVisualManager
{
    /// <summary>Once per scene, before the first event is played.</summary>
    void Init(ILogicEventManager evManager, GameplayMediatorClient.eMediatorMode mode, ePlayer you, string opponentName, string yourName, int arenaId, eAvatar yourAvatar, eAvatar opponentAvatar);

    /// <summary>Clears the field: the next static picture fills it again.</summary>
    void Refresh();

    bool IsTestOnMyCard(int x, int y);

    /// <summary>-1 for an empty cell.</summary>
    int GetCardId(int x, int y);
    IVCard_internal? GetCard(int x, int y);

    /// <summary>Tells in a bubble what the card on that cell is. Only one card has a bubble at a time.</summary>
    void TryShowBabbleHint(int x, int y);
    void HideBabbleHint();

    /// <summary>Marks where the card can be swiped to, until <see cref="HideWays"/>.</summary>
    void ShowWays(IVCard card, eDir[] directions);
    void HideWays();

    /// <summary>Marks the cards that can move, and no others.</summary>
    void EnableHintCardsToMove(int[] ids, bool isYou);
    void DisableAllHintCardsToMove();
    void SetTutorialShakeMode(ePlayer player, eTutorialCardShakeMode mode);

    /// <summary>Seconds that an iteration of the frame lasts whose events come next.</summary>
    void SetSimulationIterationTime(float time);
    float pr_SimulationIterationTime { get; }

    /// <summary>Lasts until the intro is gone; ends at once when no fight has started.</summary>
    IEnumerator PlayStartFightWindow(bool isDisableEnter, float withoutTime);

    Vector2[] GetSelfCardsManaPositions();
}
