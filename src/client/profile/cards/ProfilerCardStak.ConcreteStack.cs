using NetWork;

namespace Prof;

public sealed partial class ProfilerCardStak
{
    /// <summary>One of the player's decks, with its cards and its ultimate.</summary>
    public sealed class ConcreteStack(IDataObject dataObject) : IProfConcreteStackWrite
    {
        /// <summary>Maximum number of stored cards, far more than a deck has. Without this limit, a hostile host could send a deck of any size.</summary>
        const int MAX_CARDS = 100;

        readonly IDataArray m_Cards = Truncate(dataObject.GetDataArrayOrCreate("cards"));

        public event Action? ev_OnUpdateUltimate;
        public event Action? ev_OnUpdateCards;

        public int pr_Count => m_Cards.GetCount();
        public eCard[] pr_Cards => Array.ConvertAll(m_Cards.Strings(), CardEnumConvert.ToEnum);
        eUltimate IProfConcreteStackRead.pr_Ultimate => GetUltimate(eUltimate.METEOR_RAIN);

        public eUltimate pr_Ultimate
        {
            get => GetUltimate(eUltimate._END);
            set
            {
                dataObject.Add("ultimate", UltimateEnumConvert.ToString(value));
                ev_OnUpdateUltimate?.Invoke();
            }
        }

        public eCard this[int index]
        {
            get => CardEnumConvert.ToEnum(m_Cards.Get(index, ""));
            set
            {
                m_Cards.Set(index, CardEnumConvert.ToString(value));
                ev_OnUpdateCards?.Invoke();
            }
        }

        static IDataArray Truncate(IDataArray cards)
        {
            for (var last = cards.GetCount() - 1; last >= MAX_CARDS; last--)
                cards.RemoveAt(last);
            return cards;
        }

        public void Add(eCard card)
        {
            m_Cards.Add(CardEnumConvert.ToString(card));
            ev_OnUpdateCards?.Invoke();
        }

        public void RemoveAt(int index)
        {
            if ((uint)index >= pr_Count)
            {
                Assert.Check(false, $"IProfConcreteStackWrite.RemoveAt Out of range {index}");
                return;
            }
            m_Cards.RemoveAt(index);
            ev_OnUpdateCards?.Invoke();
        }

        eUltimate GetUltimate(eUltimate none) =>
            dataObject.IsKeyExist("ultimate") ? UltimateEnumConvert.ToEnum(dataObject.Get("ultimate", "")) : none;
    }
}
