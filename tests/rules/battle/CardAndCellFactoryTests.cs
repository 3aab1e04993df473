namespace Quillmark.Tests.Rules.Battles;

public class CardAndCellFactoryTests
{
    [Fact]
    public void EveryCardAndCellTypeHasAClass()
    {
        using var asserts = Assert.Capture();
        var (cards, cells) = (new Quillmark_cardsFactory(), new Quillmark_cellsFacroty());
        Expect.All(Enum.GetValues<eCard>()[..^1], card => Expect.NotNull(cards.Create(card)));
        Expect.All(Enum.GetValues<eCell>()[..^1], cell => Expect.NotNull(cells.Create(cell)));
    }
}
