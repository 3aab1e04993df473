namespace ProfConfig;

/// <summary>The game's configuration.</summary>
public sealed class QM_Config(ILocalPlayer? localPlayer = null) : ProfileConfig, IQM_Config
{
    readonly CardConf m_Card = CreateCards(localPlayer ?? ILocalPlayer.NEUTRAL);
    readonly BattleConf m_Battle = new(localPlayer ?? ILocalPlayer.NEUTRAL);
    readonly UserConf m_User = new();
    readonly UltimateConf m_Ultimate = new(localPlayer ?? ILocalPlayer.NEUTRAL);
    readonly ChestConf m_Chest = new(localPlayer ?? ILocalPlayer.NEUTRAL);
    readonly ArenaConfig m_Arena = new();
    readonly ShopConf m_Shop = new();
    readonly TutorialConf m_Tutorial = new(localPlayer ?? ILocalPlayer.NEUTRAL);
    readonly RemoteConfig m_RemoteConfig = new();
    readonly SeasonConf m_SeasonConfig = new();
    readonly ClansConf m_Clans = new();
    readonly QuestsConf m_Quests = new();
    readonly HolidayEventsConf m_HolidayEvents = new();
    readonly MatchmakingConf m_Matchmaking = new();
    readonly PromoCodesConf m_PromoCodes = new();

    public ICardConf pr_Card => m_Card;
    public IBattleConf pr_Battle => m_Battle;
    public IUserConf pr_User => m_User;
    public IUltimateConf pr_Ultimate => m_Ultimate;
    public IChestConf pr_Chest => m_Chest;
    public IArenaConfig pr_Arena => m_Arena;
    public IShopConf pr_Shop => m_Shop;
    public ITutorialConf pr_Tutorial => m_Tutorial;
    public IRemoteConfig pr_RemoteConfig => m_RemoteConfig;
    public ISeasonConf pr_SeasonConfig => m_SeasonConfig;
    public IClansConf pr_Clans => m_Clans;
    public IQuestsConf pr_Quests => m_Quests;
    public IHolidayEventsConf pr_HolidayEvents => m_HolidayEvents;
    public IMatchmakingConf pr_Matchmaking => m_Matchmaking;
    public IPromoCodesConf pr_PromoCodes => m_PromoCodes;
    public ILocalPlayer pr_LocalPlayer => m_Card.pr_LocalPlayer;

    protected override void OnCreate()
    {
        foreach (var conf in new IConf[]
                 {
                     m_Card, m_Battle, m_User, m_Ultimate, m_Chest, m_Arena, m_Shop, m_Tutorial, m_RemoteConfig,
                     m_SeasonConfig, m_Clans, m_Quests, m_HolidayEvents, m_Matchmaking, m_PromoCodes,
                 })
            AddConf(conf);
    }

    static readonly Dictionary<eCard, Func<CardModule>> s_Modules = new()
    {
        [eCard.DWARF] = () => new DwarfModule(),
        [eCard.LIGHTNING_MAGE] = () => new LightningMageModule(),
        [eCard.MAGE] = () => new MageModule(),
        [eCard.WITCH] = () => new WitchModule(),
        [eCard.HUNTER] = () => new HunterModule(),
        [eCard.ORK] = () => new OrkModule(),
        [eCard.VAMPIRE] = () => new VampireModule(),
        [eCard.SKELETON] = () => new SceletonModule(),
        [eCard.FLAME] = () => new FlameModule(),
        [eCard.THIEF] = () => new ThiefModule(),
        [eCard.OVERLORD] = () => new OverlordModule(),
        [eCard.WITCHER] = () => new WitcherModule(),
        [eCard.NECROMANCER] = () => new NecromancerModule(),
        [eCard.SHAMAN] = () => new ShamanModule(),
        [eCard.WEREWOLF] = () => new WerewolfModule(),
        [eCard.GOLEM] = () => new GolemModule(),
        [eCard.IMPS] = () => new ImpsModule(),
        [eCard.PALADIN] = () => new PaladinModule(),
        [eCard.DARK_KNIGHT] = () => new DarkKnightModule(),
        [eCard.WARLORD] = () => new WarlordModule(),
        [eCard.GENIE] = () => new GenieModule(),
        [eCard.DRYAD] = () => new DryadModule(),
        [eCard.DRUID] = () => new DruidModule(),
        [eCard.MUMMY] = () => new MummyModule(),
        [eCard.DARKNESS] = () => new DarknessModule(),
        [eCard.WATER_ELEMENTAL] = () => new WaterElementalModule(),
        [eCard.LIGHT_ELEMENTAL] = () => new LightElementalModule(),
        [eCard.PRINCE_OF_SILENCE] = () => new PrinceOfSilenceModule(),
        [eCard.SLUG] = () => new SlugModule(),
        [eCard.SPIDER] = () => new SpiderModule(),
        [eCard.SYS_RAY] = () => new SysRayModule(),
        [eCard.SYS_STONE] = () => new SysStoneModule(),
    };

    static CardConf CreateCards(ILocalPlayer localPlayer)
    {
        var conf = new CardConf("all_cards", localPlayer);
        var growth = new CardUpdateBehaviourPA();
        foreach (var card in PlayerCards.All)
            Add(card);
        Add(eCard.SYS_SCARAB);
        Add(eCard.SYS_IMP);
        Add(eCard.SYS_RAY);
        Add(eCard.SYS_STONE);
        return conf;

        void Add(eCard card) => conf.Add(new Card(card, !card.IsCollectible(), growth,
            s_Modules.TryGetValue(card, out var create) ? [create()] : []));
    }
}
