namespace Quillmark.Tests.Rules.Battles;

/// <summary>Tests of the list of possible moves.</summary>
public class MovingCardsTests
{
    [Theory]
    // First there is no other card, then a distant enemy, and then an enemy on the next cell.
    [InlineData("0,0", "", "RIGHT SIMPLE_MOVE, DOWN SIMPLE_MOVE")]
    [InlineData("2,2", "dwarf 4,2", "LEFT SIMPLE_MOVE, RIGHT ENEMY_CARD, UP SIMPLE_MOVE, DOWN SIMPLE_MOVE")]
    [InlineData("0,0", "dwarf 1,0", "RIGHT ENEMY_CARD, DOWN SIMPLE_MOVE")]
    // A card of its own side stops the goblin, and blocks the direction if it is on the next cell.
    [InlineData("0,0", "DWARF 2,0", "RIGHT SIMPLE_MOVE, DOWN SIMPLE_MOVE")]
    [InlineData("0,0", "DWARF 1,0", "DOWN SIMPLE_MOVE")]
    [InlineData("0,0", "DWARF 1,0 DWARF 0,1", "")]
    public void EachPossibleMoveStatesItsExpectedResult(string place, string others, string expected)
    {
        var battle = new Battle();
        var words = $"GOBLIN {place} {others}".Split(' ', StringSplitOptions.RemoveEmptyEntries);
        for (var i = 0; i < words.Length; i += 2)
            battle.Put(words[i], words[i + 1][0] - '0', words[i + 1][2] - '0');
        Expect.Equal(expected, battle.PossibleMoves("GOBLIN"));
    }
}
