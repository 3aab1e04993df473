using GameEventsPlayer;

namespace Quillmark.Tests.Rules.Battles;

/// <summary>Records the events of a model, replays the serialized recording, and checks that this leads to the state of the model.</summary>
sealed class ReplayChecker
{
    readonly IModel m_Model;
    readonly IEventsPlayerServerside m_ActionRecorder;
    readonly IEventsPlayerServerside m_StateRecorder;
    readonly IEventsPlayerClientside m_ActionPlayer;
    readonly IEventsPlayerClientside m_StatePlayer;
    readonly ShownBattle m_Replayed;

    readonly ShownBattle m_Expected;
    readonly IEventsPlayerClientside m_ExpectedPlayer;

    public ReplayChecker(IModel model)
    {
        m_Model = model;
        m_ActionRecorder = new SimulationPlayer().InitServerside(model.GetEventManager(), null);
        m_StateRecorder = new MaskPlayer().InitServerside(model.GetEventManager(), null);
        var replayed = NewEventHubs();
        m_Replayed = new(replayed);
        m_ActionPlayer = new SimulationPlayer().InitClientside(replayed);
        m_StatePlayer = new MaskPlayer().InitClientside(replayed);
        var expected = NewEventHubs();
        m_Expected = new(expected);
        m_ExpectedPlayer = new MaskPlayer().InitClientside(expected);
        Play(m_StatePlayer, RecordState());
    }

    public static ILogicEventManager NewEventHubs()
    {
        var hubs = new LogicEventManager();
        QuillmarkEventsManager.Configure(hubs);
        return hubs;
    }

    /// <returns>Duration of the recording in seconds.</returns>
    public static float Play(IEventsPlayerClientside player, byte[] recording)
    {
        player.Deserialize(NetMessage.CreateBaseMessage(recording)!);
        var seconds = 0f;
        while (player.PlayNext(out var time))
            seconds += time;
        return seconds;
    }

    byte[] RecordState()
    {
        m_StateRecorder.StartSimulation();
        m_Model.SimulateStaticCreation(false);
        m_StateRecorder.EndSimulation();
        return m_StateRecorder.Serialize().ToByteArray();
    }

    public void RunAndCheck(Action<IModel> action)
    {
        m_ActionRecorder.StartSimulation();
        action(m_Model);
        m_ActionRecorder.EndSimulation();
        Expect.Equal(m_ActionRecorder.GetSimulationTime(), Play(m_ActionPlayer, m_ActionRecorder.Serialize().ToByteArray()), 0.01f);
        Play(m_ExpectedPlayer, RecordState());
        Expect.Equal(m_Expected.ToString(), m_Replayed.ToString());
        Expect.Equal(
            m_Model.GetCards(ePlayer.PLAYER_1).Concat(m_Model.GetCards(ePlayer.PLAYER_2))
                .Select(card => (card.GetId(), card.GetPlayer(), card.GetPosition(), card.GetCardSoul().GetCurrentHealth(), card.GetCardSoul().GetCurrentAttackStrength())).Order(),
            m_Replayed.Cards.Order());
    }
}
