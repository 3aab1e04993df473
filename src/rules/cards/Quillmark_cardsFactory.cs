using Game;

namespace GameModel;

/// <summary>The cards of this game.</summary>
public sealed partial class Quillmark_cardsFactory : CardFacroty
{
    protected override void Init()
    {
        Push<Card_Dwarf>(eCard.DWARF);
        Push<Card_Goblin>(eCard.GOBLIN);
        Push<Card_Succubus>(eCard.SUCCUBUS);
        InitDeckCards();
        InitMoreCards();
    }

    partial void InitDeckCards();
    partial void InitMoreCards();
}
