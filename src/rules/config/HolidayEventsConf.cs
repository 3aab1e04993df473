using Game;
using NetWork;

namespace ProfConfig;

public sealed class HolidayEventsConf() : ConfBase(NAME), IHolidayEventsConf
{
    public const string NAME = "holiday_events";

    /// <summary>In schedule order; entries of unknown kind are left out.</summary>
    public IHolidayEventConf[] pr_Events { get; private set; } = [];

    protected override void OnReInit() =>
        pr_Events = [.. pr_MyDataObject.Array("shedule").Views(CreateHolidayEvent).OfType<IHolidayEventConf>()];

    static BaseHolidayEventConf? CreateHolidayEvent(IDataObject data)
    {
        var type = data.ForcedGetString("type");
        switch (HolidayEventsConvert.FromStr(type))
        {
            case eHolidayEvents.HALLOWEEN:
                return new HelloweenEventConf(data);
            case eHolidayEvents.MAGIC_STONES:
                return new MagicStonesEventConf(data);
            case eHolidayEvents.NEW_YEAR:
                return new NewYearEventConf(data);
            case eHolidayEvents.CHRISTMAS:
                return new ChristmasEventConf(data);
            default:
                Assert.Check(false, $"HolidayEventsConf.CreateHolidayEvent: unknown type {type}");
                return null;
        }
    }

    static int FindCurrent(IHolidayEventConf[] events, DateTime now) =>
        System.Array.FindIndex(events, e => e.pr_Start.Ticks < now.Ticks && now.Ticks <= e.pr_End.Ticks);

    public IHolidayEventConf? GetCur(DateTime now)
    {
        var events = pr_Events;
        return FindCurrent(events, now) is var index and >= 0 ? events[index] : null;
    }

    public IHolidayEventConf? GetNext(DateTime now)
    {
        var events = pr_Events;
        return FindCurrent(events, now) is var index and >= 0
            ? events.ElementAtOrDefault(index + 1)
            : System.Array.Find(events, e => e.pr_Start.Ticks > now.Ticks);
    }

    public IHolidayEventConf? GetEventById(long id) => System.Array.Find(pr_Events, e => e.pr_Id == id);

    public abstract class BaseHolidayEventConf(IDataObject dataObj) : IHolidayEventConf
    {
        public long pr_Id { get; } = dataObj.ForcedGetDateTime("start").Ticks;
        public DateTime pr_Start => dataObj.ForcedGetDateTime("start");
        public DateTime pr_End => dataObj.ForcedGetDateTime("end");
        public eHolidayEvents pr_Type => GetEventType();
        public T? To<T>() where T : class => this as T;
        public bool Compare(IHolidayEventConf other) => other.pr_Id == pr_Id;
        public string pr_SpecialOffer => dataObj.Get("special_offer", "");

        protected abstract eHolidayEvents GetEventType();

        /// <summary>The settings of the event's kind.</summary>
        public IDataObject pr_MyDataObject => dataObj.Obj("internal");
    }

    /// <summary>An event in which things are collected; each stage has a total to reach and a reward.</summary>
    public abstract class StagesEventConf(IDataObject dataObj, string countKey) : BaseHolidayEventConf(dataObj)
    {
        IDataArray Stages => pr_MyDataObject.Array("stages");

        public int pr_StagesCount => Stages.GetCount();

        protected int LastCount => Count(pr_StagesCount - 1);
        protected int Count(int index) => Stages.ForcedGetDataObjectOrReturnEmpty(index).ForcedGetInt(countKey);
        protected StageReward Reward(int index) => new(Stages.ForcedGetDataObjectOrReturnEmpty(index).Obj("reward"));
    }

    public sealed class StageReward(IDataObject dataObj)
        : IHelloweenEventRewardConf, INewYearEventRewardConf, IChristmasEventRewardConf
    {
        public int? pr_Gold => dataObj.IsKeyExist("gold") ? dataObj.ForcedGetInt("gold") : null;

        public eChest? pr_Chest =>
            dataObj.IsKeyExist("chest") ? ChestEnumConvert.ToEnum(dataObj.ForcedGetString("chest")) : null;
    }

    public sealed class HelloweenEventConf(IDataObject dataObj)
        : StagesEventConf(dataObj, "pumpkins_count"), IHelloweenEventConf
    {
        protected override eHolidayEvents GetEventType() => eHolidayEvents.HALLOWEEN;
        public int pr_MaxPumplinsCount => LastCount;
        public int GetPumpkinsForStage(int index) => Count(index);
        public IHelloweenEventRewardConf GetRewardForStage(int index) => Reward(index);
    }

    public sealed class NewYearEventConf(IDataObject dataObj) : StagesEventConf(dataObj, "items_count"), INewYearEventConf
    {
        protected override eHolidayEvents GetEventType() => eHolidayEvents.NEW_YEAR;
        public int pr_MaxItemsCount => LastCount;
        public int GetItemsForStage(int index) => Count(index);
        public INewYearEventRewardConf GetRewardForStage(int index) => Reward(index);
    }

    public sealed class ChristmasEventConf(IDataObject dataObj)
        : StagesEventConf(dataObj, "items_count"), IChristmasEventConf
    {
        protected override eHolidayEvents GetEventType() => eHolidayEvents.CHRISTMAS;
        public int pr_MaxItemsCount => LastCount;
        public int GetItemsForStage(int index) => Count(index);
        public IChristmasEventRewardConf GetRewardForStage(int index) => Reward(index);
    }

    public sealed class MagicStonesEventConf(IDataObject dataObj) : BaseHolidayEventConf(dataObj), IMagicStonesConf
    {
        protected override eHolidayEvents GetEventType() => eHolidayEvents.MAGIC_STONES;

        public int GetStonesCount(eMagicStones stone)
        {
            if (stone is >= eMagicStones.RED and < eMagicStones._END)
                return pr_MyDataObject.ForcedGetInt(stone.ToString().ToLowerInvariant());
            Assert.Check(false, $"MagicStonesConf.GetStonesCount: unknown type {stone}");
            return 10000;
        }
    }
}
