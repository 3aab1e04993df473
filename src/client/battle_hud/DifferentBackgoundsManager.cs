using GameModel;

/// <summary>Puts the arena behind a battle and has its skulls follow the killed cards.</summary>
public sealed class DifferentBackgoundsManager : Component
{
    public KilledCards m_PlayerKilledCards = null!;
    public KilledCards m_OpponentKilledCards = null!;

    BackgroundObj? m_BackgroundObj;

    public ISkullManager? pr_PlayerSkulls => m_BackgroundObj?.pr_PlayerSkulls;
    public ISkullManager? pr_OpponentSkulls => m_BackgroundObj?.pr_OpponentSkulls;

    /// <param name="roomId">Rooms have no arena of their own: the loaded one is taken.</param>
    public void Init(string roomId, ILogicEventManager evManager)
    {
        if (m_BackgroundObj is not null)
        {
            Assert.Check(false, "DifferentBackgroundsManager.Init: background obj already created");
            return;
        }
        m_BackgroundObj = BackgroundRes.Create(Object);
        m_BackgroundObj.pr_PlayerSkulls.Init(evManager, m_PlayerKilledCards);
        m_BackgroundObj.pr_OpponentSkulls.Init(evManager, m_OpponentKilledCards);
    }

    protected override void OnCreated()
    {
        Assert.Check(m_PlayerKilledCards is not null, "DifferentBackgoundsManager.Awake: m_PlayerKilledCards == null");
        Assert.Check(m_OpponentKilledCards is not null, "DifferentBackgoundsManager.Awake: m_OpponentKilledCards == null");
    }
}
