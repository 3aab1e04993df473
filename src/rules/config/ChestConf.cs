using NetWork;

namespace ProfConfig;

/// <summary>The configuration record with the contents of chests, and the order in which players get them.</summary>
public sealed partial class ChestConf(ILocalPlayer localPlayer) : ConfBase(NAME), IChestConf
{
    public const string NAME = "chest";

    IDropTable? m_DropTable;

    public string pr_InfoUrl => pr_MyDataObject.ForcedGetString("info_url");
    public int pr_AppodealRewardForWatch_s => pr_MyDataObject.ForcedGetInt("appodeal_reward_for_watch_s");

    public IConcreteChest Get(eChest chest)
    {
        var chests = pr_MyDataObject.Obj("concrete");
        var name = ChestEnumConvert.ToString(chest);
        Assert.Check(chests.IsKeyExist(name), $"ChestConf.GetChest Not found chest: {name}");
        return new ConcreteChest(chest, chests.Obj(name), localPlayer);
    }

    public IFreeChestConfig pr_FreeChest => new FreeChestConfig(pr_MyDataObject.Obj("free"));
    public IKingChestConfig pr_KingChest => new KingChestConfig(pr_MyDataObject.Obj("king"));

    public IAdditionalDropChest[] pr_AdditionalDropChest => pr_MyDataObject.Array("additional_drop_items")
        .Views<IAdditionalDropChest>(chest => new AdditionalDropChest(chest));

    public eChest GetDropLoopChest(int dropIndex)
    {
        switch (pr_MyDataObject.ForcedGetString("drop_algorithm"))
        {
            case "table":
                var table = pr_MyDataObject.Array("drop_loop_table");
                var count = table.GetCount();
                return count == 0 ? eChest._END : ChestEnumConvert.ToEnum(table.ForcedGetString(dropIndex % count));
            case "formalize":
                var loop = GeneratedLoop;
                return loop.Length == 0 ? eChest._END : loop[dropIndex % loop.Length];
            case var other:
                ReportAlgorithm(other);
                return eChest._END;
        }
    }

    public eChest[] pr_DropLoopChests
    {
        get
        {
            switch (pr_MyDataObject.ForcedGetString("drop_algorithm"))
            {
                case "table":
                    return pr_MyDataObject.Array("drop_loop_table").Texts(ChestEnumConvert.ToEnum);
                case "formalize":
                    return GeneratedLoop;
                case var other:
                    ReportAlgorithm(other);
                    return [];
            }
        }
    }

    eChest[] GeneratedLoop => (m_DropTable ?? LazyInitializer.EnsureInitialized(ref m_DropTable,
        () => new DropTable(pr_MyDataObject.Obj("drop_loop_formalize")))).pr_Chests;

    static void ReportAlgorithm(string text) =>
        Assert.Check(false, $"IChestConf.GetDropLoopChest Not found case label: {text}");

    /// <summary>A random sequence of chests for won battles.</summary>
    public interface IDropTable
    {
        eChest[] pr_Chests { get; }
    }

    /// <summary>The settings of one kind of chest.</summary>
    public sealed class ConcreteChest(eChest chest, IDataObject dataObject, ILocalPlayer localPlayer) : IConcreteChest
    {
        public eChest pr_Chest => chest;
        public int pr_TimeToOpen => localPlayer.GetTimeToOpenChest(chest) ?? Read("time_to_open");
        public int pr_GemsToOpen => localPlayer.GetGemsCountToOpenChest(chest) ?? Read("gems_to_open");
        public int pr_SlotsCount => Read("slots_count");

        int Read(string key)
        {
            Assert.Check(dataObject.TryGet(key, out int value), $"ConcreteChest.ConcreteChest Incorrect load {key}");
            return value;
        }

        IDataObject OnArena(int arena) => dataObject.Obj("drop_item").Obj(arena.Digits());

        public IChestRewardItem GetGoldReward(int arena) => new Reward(arena, OnArena(arena).Obj("gold"));
        public IChestRewardItem GetCrystalReward(int arena) => new Reward(arena, OnArena(arena).Obj("crystal"));

        public IChestCardItem GetCardReward(int arena, eCardRarity rarity) =>
            new Card(arena, rarity, OnArena(arena).Obj(CardRarityEnumConvert.ToString(rarity)));

        public bool IsAvailableOnArena(int arena) => dataObject.Obj("drop_item").IsKeyExist(arena.Digits());

        /// <summary>The gold or gems that a chest contains in one arena.</summary>
        public sealed class Reward(int arena, IDataObject dataObject) : IChestRewardItem
        {
            public int pr_Arena => arena;
            public int pr_Min => dataObject.ForcedGetInt("min");
            public int pr_Max => dataObject.ForcedGetInt("max");
            public float pr_Probability => dataObject.ForcedGetFloat("probability");
        }

        /// <summary>The cards of one rarity that a chest contains in one arena.</summary>
        public sealed class Card(int arena, eCardRarity rarity, IDataObject dataObject) : IChestCardItem
        {
            public int pr_Arena => arena;
            public eCardRarity pr_Rarity => rarity;
            public int pr_Count => dataObject.ForcedGetInt("count");
            public int pr_AdditionalCount => dataObject.ForcedGetInt("add_count");
            public float pr_AdditionalProbability => dataObject.ForcedGetFloat("add_probability");
        }
    }

    /// <summary>The settings of the free chests, which become ready one after the other.</summary>
    public sealed class FreeChestConfig(IDataObject dataObject) : IFreeChestConfig
    {
        public int pr_ChestFreeCount => dataObject.ForcedGetInt("count");
        public int pr_ChestFreeOpenTicks => dataObject.ForcedGetInt("open_ticks");
    }

    /// <summary>The settings of the skull chest, which a player fills with skulls from battles.</summary>
    public sealed class KingChestConfig(IDataObject dataObject) : IKingChestConfig
    {
        public int pr_ChestKingCrownMax => dataObject.ForcedGetInt("crown_max");
        public int pr_ChestKingCrownTicksTimerInterval => dataObject.ForcedGetInt("crown_ticks_timer_interval");
    }

    /// <summary>A rare chest that players sometimes get for a won battle instead of an ordinary one.</summary>
    public sealed class AdditionalDropChest(IDataObject dataObject) : IAdditionalDropChest
    {
        public string pr_UniquId => dataObject.ForcedGetString("unique_id");
        public eChest pr_Item => ChestEnumConvert.ToEnum(dataObject.ForcedGetString("item"));
        public int pr_Loop => dataObject.ForcedGetInt("loop");

        public eAdditionaDropChestCondition pr_Condition =>
            AdditionaDropChestConditionEnumConvert.ToEnum(dataObject.ForcedGetString("condition"));
    }
}
