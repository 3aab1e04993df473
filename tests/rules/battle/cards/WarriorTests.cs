namespace Quillmark.Tests.Rules.Battles;

public class WarriorTests
{
    [Theory]
    [InlineData(2, 0)]
    [InlineData(3, 1)]
    public void WarriorAdvancesAQuestByHittingThreeEnemiesAtOnce(int enemies, int questCount)
    {
        var battle = new Battle().Put("WARRIOR", 1, 1).Put("GOBLIN", 0, 0);
        foreach (var (name, x, y) in new[] { ("goblin", 2, 1), ("goblin2", 2, 2), ("goblin3", 0, 1) }.Take(enemies))
            battle.Put(name, x, y);
        battle.Swipe("WARRIOR", eDir.RIGHT);
        Expect.Equal((enemies, questCount), (battle.Log.Events("OnDamage").Length, battle.QuestCount(eQuest.Q_SCALE_ATTACK)));
    }
}
