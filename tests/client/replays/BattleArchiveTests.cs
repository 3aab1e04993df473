using BattleArhive;
using Game;
using GameRoom;
using NetWork;
using Quillmark.Tests.Client.Starting;

namespace Quillmark.Tests.Client.Matchmaking;

public sealed class BattleArchiveTests
{
    /// <summary>As many as the log always holds.</summary>
    const int LIMIT = 50;

    static void Wait(StartedGame game, Action<Action> work)
    {
        var isDone = false;
        work(() => isDone = true);
        game.RunUntil(() => isDone);
    }

    /// <summary>Only who opened a battle's room can write its record.</summary>
    static string Id(StartedGame game, string name) => $"{game.Profile.pr_UserId}_{name}";

    static void Save(StartedGame game, string name, double hoursAgo)
    {
        var time = StartedGame.START.AddHours(-hoursAgo);
        BattleRec.BattleDeck deck = new(eUltimate.MINE, eAvatar.KING);
        var header = new BattleRec.BattleHeader(time, eGoalState.WIN, ePlayer.PLAYER_1, 8, 5,
            new(ePlayer.PLAYER_1, 1, "Ada", 900, deck, null, null), new(ePlayer.PLAYER_2, 1, "Bob", 880, deck, null, null));
        Wait(game, done => BattleArhiveRecorder.Inst!.pr_Recorder.SaveRecord(Id(game, name), game.Profile.pr_UserId, "bob", 1, 1, time, header, [7], isSaved =>
        {
            Expect.True(isSaved);
            done();
        }));
    }

    static string[] Log => [.. BattleArhiveRecorder.Inst!.pr_ActivityLog.Select(static record => record.pr_RecordId.Split('_')[1])];

    [Fact]
    public void TheActivityLogKeepsWhatIsNewOrMayStillBeShown()
    {
        using var game = new StartedGame();
        game.RunTo("MainMenu");
        for (var i = 0; i < LIMIT; i++)
            Save(game, $"b{i:00}", 1 + i / 100.0);
        Save(game, "shown", 20);
        Save(game, "outdated", 40);
        // A battle whose save has only begun.
        Wait(game, done => NetWork.Net.GetInst()!.LoadOrCreateDataObject(Tables.BattleHeader, Id(game, "begun"), true, _ => done()));

        game.Kill();
        game.RunTo("MainMenu");
        game.RunUntil(() => !BattleArhiveRecorder.Inst!.pr_IsActivityLogBusy);
        Expect.Equal([.. Enumerable.Range(0, LIMIT).Select(static i => $"b{i:00}"), "shown"], Log);
        var updates = 0;
        BattleArhiveRecorder.Inst!.ev_OnUpdateActivityLog += () => updates++;
        Save(game, "last", 0);
        foreach (var id in new[] { "begun", "last", "last", "b00" })
            BattleArhiveRecorder.Inst.TryLoadLastRecord(Id(game, id));
        game.RunUntil(() => !BattleArhiveRecorder.Inst.pr_IsActivityLogBusy);
        Expect.Equal((1, "last", LIMIT + 2), (updates, Log[0], Log.Length));

        // The outdated one is gone for everybody; the others can be played.
        IBattleRecord? old = null, last = null;
        Wait(game, done => BattleArhiveRecorder.Inst.LoadRecord(Id(game, "outdated"), (_, record) => (old, _) = (record, Done(done))));
        Wait(game, done => BattleArhiveRecorder.Inst.LoadRecord(Id(game, "last"), (_, record) => (last, _) = (record, Done(done))));
        Expect.Null(old);
        Expect.Equal([7], last!.pr_BattleData!);

        static bool Done(Action done)
        {
            done();
            return true;
        }
    }
}
