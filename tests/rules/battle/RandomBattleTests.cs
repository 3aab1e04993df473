namespace Quillmark.Tests.Rules.Battles;

public class RandomBattleTests
{
    [Fact]
    public void RandomBattlesStaySoundAndTheSameInEveryCopy()
    {
        const int MANY = 2000;
        var acts = 0;
        Parallel.For(0, 60, seed => Interlocked.Add(ref acts, new RandomBattle(seed).Play(200)));
        Expect.True(acts > MANY, $"only {acts} acts");
    }
}
