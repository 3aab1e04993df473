namespace GameModel;

/// <summary>The cards of this game.</summary>
public sealed partial class Quillmark_cardsFactory : CardFacroty
{
    protected override void Init()
    {
        InitDeckCards();
        InitMoreCards();
    }

    partial void InitDeckCards();
    partial void InitMoreCards();
}
