using Clans;
using GameRoom;
using Quillmark.Tests.Rules.Battles;

namespace Quillmark.Tests.Rules.Rooms;

public class BattleResultTests
{
    [Theory]
    [InlineData(2, 1, 10, false, eGoalState.IN_PROCESS, ePlayer._END)]
    [InlineData(2, 1, 0, false, eGoalState.WIN, ePlayer.PLAYER_2)]
    [InlineData(1, 1, 0, false, eGoalState.DEAD_HEAT, ePlayer._END)]
    [InlineData(8, 1, 10, false, eGoalState.WIN, ePlayer.PLAYER_2)]
    [InlineData(3, 8, 10, false, eGoalState.WIN, ePlayer.PLAYER_1)]
    [InlineData(8, 8, 10, false, eGoalState.DEAD_HEAT, ePlayer._END)]
    [InlineData(1, 2, 10, true, eGoalState.WIN, ePlayer.PLAYER_1)]
    [InlineData(1, 1, 10, true, eGoalState.IN_PROCESS, ePlayer._END)]
    public void LeadInKillsWinsOnlyAtTheEndOrInOvertime(int killed1, int killed2, float secondsLeft, bool isOvertime, eGoalState expected, ePlayer expectedWinner)
    {
        var battle = new Battle();
        for (var i = 0; i < 9; i++)
            battle.Put(Name("GOBLIN", i), i / 5, i % 5).Put(Name("dwarf", i), 4 - i / 5, i % 5);
        Kill("GOBLIN", killed1);
        Kill("dwarf", killed2);
        battle.StartTurn(ePlayer.PLAYER_1);
        var gameData = new GameData(TimeProvider.System, ITutorial_forRoom.NONE);
        gameData.SetGameRoomTime(secondsLeft);
        Expect.Equal((expected, expectedWinner), (new GoalManager(battle.Model, gameData).IsSomePlayerWin(out var winner, isOvertime), winner));

        static string Name(string card, int i) => i == 0 ? card : card + (i + 1);

        void Kill(string card, int count)
        {
            for (var i = 0; i < count; i++)
                battle.ReduceHealthTo(Name(card, i), 0);
        }
    }

    [Fact]
    public void EachPlayerReceivesTheOpponentsDetails()
    {
        var gameData = new GameData(TimeProvider.System, ITutorial_forRoom.NONE);
        gameData.SetPlayerDetails(ePlayer.PLAYER_1, "Ada", 5, eAvatar.QUEEN, eUltimate.MINE, 70, "Ink", new ClanIcon(3));
        gameData.SetPlayerDetails(ePlayer.PLAYER_2, "", 6, eAvatar.KING, eUltimate.MINE, 80, "", null);
        gameData.UpdateManaState(ePlayer.PLAYER_2, 7, true);
        var (ada, bot) = (View(ePlayer.PLAYER_1), View(ePlayer.PLAYER_2));
        Expect.Equal(("Bot", 5, 80, 0f), (ada.GetString(eServerGameDataKey.OPPONENT_NAME), ada.GetInt(eServerGameDataKey.YOUR_LVL), ada.GetInt(eServerGameDataKey.OPPONENT_RATING), ada.GetFloat(eServerGameDataKey.MANA_COUNT)));
        Expect.Equal(("Ada", 6, 3, 7f), (bot.GetString(eServerGameDataKey.OPPONENT_NAME), bot.GetInt(eServerGameDataKey.YOUR_LVL), bot.GetInt(eServerGameDataKey.OPPONENT_CLAN_IMG), bot.GetFloat(eServerGameDataKey.MANA_COUNT)));
        eServerGameDataKey[] atTheEnd = [eServerGameDataKey.WIN_STATE_PLAYER_1_KILLED_CARDS, eServerGameDataKey.WIN_STATE_PLAYER_2_KILLED_CARDS, eServerGameDataKey.IS_TRAINING, eServerGameDataKey.BOT_PRESET, eServerGameDataKey.YOUR_BATTLE_QUEST];
        Expect.DoesNotContain([.. atTheEnd, eServerGameDataKey.OPPONENT_CLAN_NAME, eServerGameDataKey.OPPONENT_CLAN_IMG, eServerGameDataKey.MODEL_DATA], ada.IsKeyExist);
        gameData.SetDeadHeat(1, 1, new(), new());
        Expect.All(atTheEnd, key => Expect.True(View(ePlayer.PLAYER_1).IsKeyExist(key)));

        Msg<eServerGameDataKey> View(ePlayer player) => gameData.CreateNetMessage(player, true).To<eServerGameDataKey>();
    }
}
