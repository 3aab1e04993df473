using Deffered;
using NetWork;

namespace Prof;

public sealed partial class ProfilerCards
{
    /// <summary>A card that the player owns, with its level and the number of its spare copies.</summary>
    public sealed class ProfCardInfo(eCard card, int maxLevel, IDataObject dataObject) : IProfCardInfoWrite
    {
        readonly IntValue m_Count = dataObject.Number("count");
        readonly IntValue m_Level = new(() => Math.Min(dataObject.Get("level", 1), maxLevel), level => dataObject.Add("level", level), 0, int.MaxValue);

        public event Action? ev_OnClearNew;
        internal event Action? ev_OnUpdateCardNew;

        public eCard pr_CardType => card;
        public bool pr_IsNew => dataObject.Get("is_new", true);
        public bool pr_IsMaxLevel => m_Level.pr_Value >= maxLevel;
        public IValueWrite<int> pr_Count => m_Count;
        public IValueWrite<int> pr_Level => m_Level;

        public void SetCount(int count) => m_Count.pr_Value = count;
        public void SetLevel(int level) => m_Level.pr_Value = level;

        public void ClearNew()
        {
            dataObject.Add("is_new", false);
            ev_OnClearNew?.Invoke();
            ev_OnUpdateCardNew?.Invoke();
        }

        public void PushDefferedLocker(string id)
        {
            m_Count.PushLocker(id);
            m_Level.PushLocker(id);
        }

        public void PopDefferedLocker(string id)
        {
            m_Count.PopLocker(id);
            m_Level.PopLocker(id);
        }
    }
}
