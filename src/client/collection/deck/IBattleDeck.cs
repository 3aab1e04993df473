/// <summary>The deck as the replacement of cards sees it.</summary>
public interface IBattleDeck
{
    IMainMenuCard[] pr_CardsForReplacement { get; }

    /// <summary>While true, changes of the profile move no tile.</summary>
    void SetDisableUpdateCardStackFromProfile(bool isDisable);

    void SetEnableReplaceMode(bool isReplaceMode);

    /// <summary>Forgets a tile, which is not destroyed.</summary>
    void DeleteCard(IMainMenuCard card);

    void AddCard(IMainMenuCard card);
}
