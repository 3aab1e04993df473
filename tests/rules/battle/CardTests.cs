namespace Quillmark.Tests.Rules.Battles;

/// <summary>Tests of rules that apply to all types of cards.</summary>
public class CardTests
{
    [Theory]
    [InlineData("GOBLIN", "goblin", false, false)]
    // Flames only attack with fire, and witches only with cold. They are immune to it themselves.
    [InlineData("FLAME", "flame", false, true)]
    [InlineData("WITCH", "witch", false, true)]
    // The battle goes on if one side can hurt the other.
    [InlineData("MAGE", "skeleton", false, false)]
    [InlineData("SYS_STONE", "sys_stone", false, true)]
    // Cards in a shadow can't attack, but the shadow ends after a while.
    [InlineData("GOBLIN", "goblin", true, false)]
    public void DrawIsDetectedWhenNoCardCanDealDamage(string own, string enemy, bool isInShadow, bool expected)
    {
        var battle = new Battle { m_MaxCards = 1 }.Put(own, 0, 0).Put(enemy, 4, 4);
        if (isInShadow)
            battle.AddEffect<BS_Shadow>(own, shadow => shadow.Init(2)).AddEffect<BS_Shadow>(enemy, shadow => shadow.Init(2));
        Expect.Equal(expected, battle.Model.IsPotentialDeadheat());
    }

    /// <summary>A turn is played in iterations. In each of them, a card acts only once.</summary>
    [Fact]
    public void CardReportsBlockedDamageOnlyOncePerIteration()
    {
        var battle = new Battle().Put("OLD_KNIGHT", 0, 0).Put("goblin", 4, 4);
        for (var i = 0; i < 2; i++)
        {
            battle.Do(() => Expect.Equal((true, true), (battle.Card("OLD_KNIGHT").TryToBlockDamage(), battle.Card("OLD_KNIGHT").TryToBlockDamage())));
            Expect.Single(battle.Log.Events("OnBlockDamage"));
            battle.StartTurn(ePlayer.PLAYER_1);
        }
    }

    [Fact]
    public void CardCannotFreezeItselfOrPassItsRageToAnotherCard()
    {
        var battle = new Battle().Put("PALADIN", 0, 0).Put("goblin", 4, 4);
        var (paladin, goblin) = ((ICard_forInternalUse)battle.Card("PALADIN"), battle.Card("goblin"));
        using var reports = Assert.Capture();
        Expect.Null(paladin.TryToCreateBloodsuckerOnAnotherCard<BS_PaladinRage>(goblin));
        Expect.Null(paladin.TryToCreateBloodsuckerOnMe<BS_Freeze>());
        Expect.Equal(["PALADIN_RAGE", "FREEZE"], reports.Select(report => report.Split(' ')[^1]));
    }
}
