using NetWork;

namespace Prof;

public sealed partial class ProfilerShop
{
    /// <summary>The cards that the shop offers in the current period, and the Sunday pack. The pack is on offer on Sundays, and for a limited time after the tutorial.</summary>
    public sealed class CardShop : IProfCardShopWrite
    {
        /// <summary>The time from which the periods are counted.</summary>
        static readonly DateTime PERIODS_START = new(2001, 1, 1);

        readonly IDataObject m_DataObject;
        readonly ICounterTimeStamp m_CounterTimeStamp;
        readonly IProfileParams m_Config;

        public CardShop(IDataObject dataObject, ICounterTimeStamp counterTimeStamp, IProfileParams config)
        {
            (m_DataObject, m_CounterTimeStamp, m_Config) = (dataObject, counterTimeStamp, config);
            counterTimeStamp.ev_OnUpdate_sec += OnUpdate_sec;
        }

        public event Action<int>? ev_OnTimeToNextItemsTicks;
        public event Action? ev_OnNextItemsAvailable;
        public event Action? ev_OnInitNewItems;
        public event Action? ev_OnUpdateCount;
        public event Action? ev_OnNewItemUpdate;
        public event Action? ev_OnSundapPackUpdate;
        public event Action<int>? ev_OnTimeToEndFloatSundayPack;

        public int pr_TimeToNextItems
        {
            get
            {
                var interval = m_Config.pr_ShopCardShopLoopInterval;
                var period = pr_ItemSaleId;
                return interval == 0 ? -1 : StoredPeriod != period ? 0 : (int)(interval - ShopTime % interval);
            }
        }

        public bool pr_IsAvailableNewLot => StoredPeriod != pr_ItemSaleId;
        public bool pr_IsEpicSunday => ((long)pr_ItemSaleId + m_Config.pr_ShopCardShopEpicSundeyOffset) % 7 == 0;

        public int pr_ItemSaleId
        {
            get
            {
                var interval = m_Config.pr_ShopCardShopLoopInterval;
                Assert.Check(interval != 0, "ProfilerShop.CardShop.pr_CurrentIteration interval == 0");
                return interval == 0 ? -1 : (int)(ShopTime / interval);
            }
        }

        public IProfCardShopSlotWrite[] pr_Slots
        {
            get
            {
                var slots = m_DataObject.GetDataArrayOrCreate("slots");
                return [.. Enumerable.Range(0, slots.GetCount()).Select(i => new CardShopSlot(slots.ForcedGetDataObjectOrReturnEmpty(i), () => ev_OnUpdateCount?.Invoke()))];
            }
        }

        public bool pr_IsNewItems => m_DataObject.Get("is_new", true);
        public bool pr_IsSundayPack => m_DataObject.Get("is_sunday_pack", false);
        public bool pr_IsFloatSundayPack => pr_FloatSundayPackTime_s > 0;

        public int pr_FloatSundayPackTime_s =>
            Countdown.SecondsLeft(m_DataObject.Get("float_sunday_pack_timestamp", default(DateTime)), m_Config.pr_FloatSundayPackTime_s, m_CounterTimeStamp.pr_TimeStamp);

        long ShopTime => Countdown.SecondsSince(PERIODS_START, m_CounterTimeStamp.pr_TimeStamp) + m_Config.pr_ShopCardShopLoopOffset;
        int StoredPeriod => m_DataObject.Get("current_iteration", -1);

        public void InitNewSlots(eCard[] cards)
        {
            var slots = m_DataObject.GetDataArrayOrCreate("slots");
            slots.Clear();
            foreach (var card in cards)
            {
                var slot = slots.AddDataObject();
                slot.Add("buy_count", 0);
                slot.Add("card", CardEnumConvert.ToString(card));
            }
            m_DataObject.Add("current_iteration", pr_ItemSaleId);
            m_DataObject.Add("is_new", true);
            ev_OnInitNewItems?.Invoke();
            ev_OnNewItemUpdate?.Invoke();
            OnUpdate_sec();
        }

        public void ClearNewItems()
        {
            if (!pr_IsNewItems)
                return;
            m_DataObject.Add("is_new", false);
            ev_OnNewItemUpdate?.Invoke();
        }

        public void InitSundayPack(bool isEpicSunday)
        {
            if (isEpicSunday == pr_IsSundayPack)
                return;
            m_DataObject.Add("is_sunday_pack", isEpicSunday);
            ev_OnSundapPackUpdate?.Invoke();
        }

        public void InitSundayFloatPack()
        {
            m_DataObject.Add("float_sunday_pack_timestamp", m_CounterTimeStamp.pr_TimeStamp);
            ev_OnSundapPackUpdate?.Invoke();
        }

        public void BuySundayPack()
        {
            m_DataObject.Add("is_sunday_pack", false);
            m_DataObject.Remove("float_sunday_pack_timestamp");
            ev_OnSundapPackUpdate?.Invoke();
        }

        void OnUpdate_sec()
        {
            if (ev_OnTimeToNextItemsTicks is null && ev_OnNextItemsAvailable is null)
                return;
            ev_OnTimeToNextItemsTicks?.Invoke(pr_TimeToNextItems);
            if (pr_IsAvailableNewLot)
                ev_OnNextItemsAvailable?.Invoke();
            if (!m_DataObject.IsKeyExist("float_sunday_pack_timestamp"))
                return;
            var time = pr_FloatSundayPackTime_s;
            ev_OnTimeToEndFloatSundayPack?.Invoke(time);
            if (time > 0)
                return;
            m_DataObject.Remove("float_sunday_pack_timestamp");
            ev_OnSundapPackUpdate?.Invoke();
        }

        /// <summary>An offered card, and the number of copies that the player has bought.</summary>
        public sealed class CardShopSlot(IDataObject dataObject, Action onUpdateCount) : IProfCardShopSlotWrite
        {
            public eCard pr_Card => CardEnumConvert.ToEnum(dataObject.Get("card", ""));

            public int pr_BuyCount
            {
                get => dataObject.Get("buy_count", 0);
                set
                {
                    dataObject.Add("buy_count", value);
                    onUpdateCount();
                }
            }
        }
    }
}
