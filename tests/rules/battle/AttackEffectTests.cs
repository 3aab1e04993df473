namespace Quillmark.Tests.Rules.Battles;

/// <summary>Tests of the card effects that attack other cards: shots, pushes, attacks on all neighbours and traps.</summary>
public class AttackEffectTests
{
    static void Shoot(Battle battle, string at, BS_ChainAttack.eMode mode, Action? onComplete = null) => battle
        .AddEffectInNextTurn<BS_ChainAttack>("DWARF", shot => shot.Init(battle.Card(at), 10, eDamageType.ATTACK, IterConst.CHAIN_SHOT_FLY_SPEED, mode, null, onComplete))
        .StartTurn(ePlayer.PLAYER_1);

    [Theory]
    [InlineData(BS_ChainAttack.eMode.ATTACK_ALL, "DWARF 0,0 100 | GOBLIN 1,0 100 | dwarf 2,0 90 | goblin 4,0 90")]
    // Cards that are pushed over the border arrive at the opposite edge. The attacker stands there, so the last enemy isn't moved.
    [InlineData(BS_ChainAttack.eMode.ATTACK_ALL_MOVE_LAST, "DWARF 0,0 100 | GOBLIN 1,0 100 | dwarf 2,0 95 | goblin 4,0 90")]
    public void AShotHitsEveryEnemyOnItsLine(BS_ChainAttack.eMode mode, string expected)
    {
        var completed = 0;
        var battle = new Battle().Put("DWARF", 0, 0).Put("GOBLIN", 1, 0).Put("dwarf", 2, 0).Put("goblin", 4, 0);
        Shoot(battle, "dwarf", mode, () => completed++);
        Expect.Equal(expected, battle.Cards);
        Expect.Equal(1, completed);
        Expect.Equal(["START_PLAYER_TURN 1: ChainAttackStartMoving DWARF RIGHT 5", "START_PLAYER_TURN 11: ChainAttackAttak DWARF dwarf RIGHT"],
            battle.Log.TimedEvents("OnChainAttackStartMoving", "OnChainAttackAttak").Take(2));
    }

    [Fact]
    public void ShotCanPushTheLastEnemyOnItsLine()
    {
        var battle = new Battle().Put("DWARF", 0, 0).Put("dwarf", 1, 0).Put("goblin", 2, 0);
        Shoot(battle, "dwarf", BS_ChainAttack.eMode.ATTACK_ALL_MOVE_LAST);
        Expect.Equal("DWARF 0,0 100 | dwarf 1,0 95 | goblin 3,0 90", battle.Cards);
    }

    static BS_ChainAttack_moveAll Push(BS_ChainAttack_moveAll push, ICard first, bool isAttackOnlyFirst, float? damageCoef)
    {
        push.Init(first, 10, eDamageType.ATTACK, IterConst.CHAIN_PUSH_TIME_DEFAULT, IterConst.CHAIN_MOVE_TIME_DEFAULT, isAttackOnlyFirst, damageCoef, null);
        return push;
    }

    [Theory]
    [InlineData(true, null, "dwarf 3,1 90 | goblin 4,1 100")]
    [InlineData(false, null, "dwarf 3,1 90 | goblin 4,1 95")]
    [InlineData(false, 1f, "dwarf 3,1 90 | goblin 4,1 90")]
    public void PushMovesAllCardsInLineAndDamagesEnemies(bool isAttackOnlyFirst, float? damageCoef, string expected)
    {
        var battle = new Battle().Put("DWARF", 0, 1).Put("dwarf", 1, 1).Put("goblin", 2, 1);
        battle.AddEffectInNextTurn<BS_ChainAttack_moveAll>("DWARF", push => Push(push, battle.Card("dwarf"), isAttackOnlyFirst, damageCoef)).StartTurn(ePlayer.PLAYER_1);
        Expect.Equal($"DWARF 2,1 100 | {expected}", battle.Cards);
        Expect.Equal(["goblin 3", "dwarf 2", "DWARF 1", "goblin 4", "dwarf 3", "DWARF 2"],
            battle.Log.Events("OnChangePos").Select(line => string.Join(' ', line.Split(' ')[1..3])));
    }

    [Fact]
    public void PushMovesNoCardIfOneInTheLineIsFrozen()
    {
        var battle = new Battle().Put("DWARF", 0, 1).Put("dwarf", 1, 1).Put("goblin", 2, 1);
        battle.Do(() => battle.Card("goblin").TryToCreateBloodsucker<BS_Freeze>(freeze => freeze.Init(3)))
            .AddEffectInNextTurn<BS_ChainAttack_moveAll>("DWARF", push => Push(push, battle.Card("dwarf"), false, 1)).StartTurn(ePlayer.PLAYER_1);
        Expect.Equal("DWARF 0,1 100 | dwarf 1,1 90 | goblin 2,1 90", battle.Cards);
    }

    [Fact]
    public void PushingAnEnemyOntoATrapAdvancesTheSlyPlanQuest()
    {
        var battle = new Battle().Put("DWARF", 0, 1).Put("dwarf", 1, 1).AddCell(eCell.HUNTER_TRAP, ePlayer.PLAYER_1, 3, 1);
        battle.AddEffectInNextTurn<BS_ChainAttack_moveAll>("DWARF", push => Push(push, battle.Card("dwarf"), true, null)).StartTurn(ePlayer.PLAYER_1);
        Expect.Equal((1, 0), (battle.QuestCount(eQuest.Q_SLY_PLAN), battle.QuestCount(eQuest.Q_SLY_PLAN, ePlayer.PLAYER_2)));
        Expect.Equal(2, battle.Log.Events("OnDamage").Length);
    }

    [Fact]
    public void PushAlsoDamagesEnemiesBehindAGap()
    {
        var battle = new Battle().Put("DWARF", 0, 1).Put("dwarf", 1, 1).Put("goblin", 3, 1).Put("elf", 4, 1);
        battle.AddEffectInNextTurn<BS_ChainAttack_moveAll>("DWARF", push => Push(push, battle.Card("dwarf"), false, null)).StartTurn(ePlayer.PLAYER_1);
        Expect.Equal("DWARF 1,1 100 | dwarf 2,1 90 | goblin 3,1 95 | elf 4,1 97.5", battle.Cards);
    }

    [Fact]
    public void PushThroughAnOwnCardDealsExtraDamage()
    {
        var isAdded = false;
        var battle = new Battle().Put("DWARF", 1, 1, attack: 7).Put("GOBLIN", 2, 1).Put("dwarf", 3, 1);
        battle.AddEffectInNextTurn<BS_ChainAttack_moveAll>("DWARF", push =>
            Push(push, battle.Card("GOBLIN"), true, null).SetAccumulateDamageFromSelfCard(() => isAdded = true)).StartTurn(ePlayer.PLAYER_1);
        Expect.True(isAdded);
        Expect.Equal("DWARF 2,1 100 | GOBLIN 3,1 100 | dwarf 4,1 83", battle.Cards);
    }

    [Fact]
    public void CircleAttackHitsAllNeighbouringEnemies()
    {
        var struck = new List<string>();
        var battle = new Battle().Put("DWARF", 0, 0).Put("GOBLIN", 0, 1).Put("dwarf", 1, 0).Put("goblin", 1, 1).Put("dwarf2", 4, 4);
        var events = new BS_CircleAttack.Events { ev_OnAttackCustomCard = card => struck.Add(battle.Log.NameOf(card.GetId())), ev_OnAttackSuccess = () => struck.Add("done") };
        battle.AddEffectInNextTurn<BS_CircleAttack>("DWARF", attack => attack.Init(10, eDamageType.ATTACK, 1, IterConst.CIRCLE_ATTACK_DEFAULT, events)).StartTurn(ePlayer.PLAYER_1);
        Expect.Equal("DWARF 0,0 100 | GOBLIN 0,1 100 | dwarf 2,0 90 | goblin 2,2 90 | dwarf2 4,4 100", battle.Cards);
        Expect.Equal(["CircleDamage DWARF 5 [dwarf goblin]"], battle.Log.Events("OnCircleDamage"));
        Expect.Equal(["dwarf", "goblin", "done"], struck);
    }

    [Fact]
    public void TrapDamagesAndDelaysAPassingCard()
    {
        var battle = new Battle().Put("GOBLIN", 0, 2);
        battle.Model.GetEventManager().GetInterface<ICardEvents>().ev_OnChangePos += (_, x, y, _) =>
        {
            if (x == 1)
                battle.Card("GOBLIN").TryToCreateBloodsucker<BS_CellAttack>(attack => attack.Init(new(x, y), 10, eDamageType.FIRE, null));
        };
        battle.Swipe("GOBLIN", eDir.RIGHT);
        Expect.Equal(
        [
            "ATTACK 1: ChangePos GOBLIN 1 2 13",
            "ATTACK 14: Damage GOBLIN 90 -1",
            "ATTACK 14: CellAttak GOBLIN RIGHT",
            "ATTACK 44: ChangePos GOBLIN 2 2 13",
        ], battle.Log.TimedEvents("OnChangePos", "OnDamage", "OnCellAttak").Take(4));
    }

    [Fact]
    public void TrapWithoutDamageAffectsTheCardOnItAtOnce()
    {
        var isWorked = false;
        var battle = new Battle().Put("GOBLIN", 0, 2);
        battle.AddEffectInNextTurn<BS_CellAttack>("GOBLIN", attack => attack.Init(new(0, 2), () => isWorked = true)).StartTurn(ePlayer.PLAYER_1);
        Expect.True(isWorked);
        Expect.Equal(["START_PLAYER_TURN 1: CellAttak GOBLIN _END"], battle.Log.TimedEvents("OnCellAttak", "OnDamage"));
    }
}
