/// <summary>Has the player pick the card of his deck that makes room for another one.</summary>
public interface IMainMenuCardReplacement
{
    void StartReplaceCard(IMainMenuCard card);
}
