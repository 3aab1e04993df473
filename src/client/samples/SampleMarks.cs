using GameModel;

/// <summary>For looking at behaviours: one card for each kind that shows, again and again.</summary>
public sealed class SampleMarks : Component
{
    const float Every = 5;
    const float End = 3.6f;

    public VisualManager m_VisualManager = null!;

    readonly LogicEventManager m_Hubs = new();
    float m_Time = Every;
    bool m_IsShown;

    [Template("SampleMarks")]
    static SceneObject Layout()
    {
        var root = new SceneObject("SampleMarks");
        var field = Templates.Copy<VisualManager>("BattleField", root)!;
        Templates.Copy("SoundManager", root);
        root.Add<SampleMarks>(self => self.m_VisualManager = field);
        return root;
    }

    protected override void OnStart()
    {
        QuillmarkEventsManager.Configure(m_Hubs);
        m_VisualManager.m_PositionManager.InitField(5, 5);
        m_VisualManager.Init(m_Hubs, GameplayMediatorClient.eMediatorMode.REPLAY, ePlayer.PLAYER_1, "", "", 1, eAvatar.KING, eAvatar.QUEEN);
        m_VisualManager.SetSimulationIterationTime(0.3f);
        var cards = m_Hubs.GetInterface<ICardEventsWrite>();
        var kinds = Kinds().ToArray();
        for (var i = 0; i < kinds.Length; i++)
            cards.OnCreate(i, i % 5, i / 5, 0, i % 2 == 0 ? ePlayer.PLAYER_1 : ePlayer.PLAYER_2, kinds[i] == eBloodsucker.PALADIN_RAGE ? eCard.PALADIN : (eCard)(i * 3), 1, 60, 42, 1, -1, 4, eCardCreate.FROM_POS, -1, 1);
    }

    static IEnumerable<eBloodsucker> Kinds() => Enum.GetValues<eBloodsucker>()[..^1].Where(static k => Templates.Has("ConcreteBloodsucker/VBS_" + BloodsuckerEnumConvert.ToString(k)));

    protected override void OnFrame()
    {
        m_Time += Clock.FrameTime;
        var events = m_Hubs.GetInterface<IBloodsuckerEventsWrite>();
        if (m_Time >= Every)
        {
            (m_Time, m_IsShown) = (0, true);
            foreach (var (i, kind) in Kinds().Index())
            {
                events.OnCreate(i, kind, i);
                events.UpdateLiveSteps(i, 3);
                events.OnFreezeCreated(i);
                events.OnPaladinRageChange(i, true);
                events.OnInvisibleChangeState(i, eCardInvisible.ENABLE);
            }
        }
        else if (m_IsShown && m_Time >= End)
        {
            m_IsShown = false;
            foreach (var (i, _) in Kinds().Index())
                events.OnDestroy(i);
        }
    }
}
