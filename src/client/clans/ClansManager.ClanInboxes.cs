using Clans;
using NetWork;
using Prof;
using ProfConfig;
using Season;

partial class ClansManager
{
    /// <summary>Keeps the notices in the profile. Whoever changes them saves it.</summary>
    public sealed class ClanInboxes : IClanInbox
    {
        readonly IProfilerClansWrite m_Prof;
        readonly IClansConf m_Conf;
        readonly List<IInbox> m_History = [];
        readonly List<IInbox> m_Latest = [];

        public ClanInboxes(IProfilerClansWrite prof, IClansConf conf, ISeasons seasons, Func<DateTime> onGetCurDt)
        {
            (m_Prof, m_Conf) = (prof, conf);
            foreach (var inbox in prof.GetInboxes(new InboxFactory(OnInboxRemove, seasons, onGetCurDt)))
                (inbox.pr_Id > prof.pr_InboxLatestIndex ? m_Latest : m_History).Add(inbox);
        }

        public IInbox[] pr_InboxesHistory => [.. m_History];
        public IInbox[] pr_InboxesLatest => [.. m_Latest];
        public event Action? ev_OnUpdateInbox;

        public void MoveLatestInboxesToHistory_profModify()
        {
            if (m_Latest.Count == 0)
                return;
            m_History.AddRange(m_Latest);
            m_Latest.Clear();
            m_Prof.pr_InboxLatestIndex = m_History[^1].pr_Id;
        }

        public void PushAcceptDeepLinkInvite(string userName, DateTime dt) =>
            Push(new InboxAcceptDeepLinkInvite(userName, m_Prof.GenerateInboxId(), dt, OnInboxRemove));

        void Push(IInbox inbox)
        {
            m_Prof.AddInbox(inbox);
            m_Latest.Add(inbox);
            if (m_History.Count + m_Latest.Count > m_Conf.pr_InboxMessagesCountLimit)
            {
                var list = m_History.Count > 0 ? m_History : m_Latest;
                m_Prof.RemoveInbox(list[0].pr_Id);
                list.RemoveAt(0);
            }
            ev_OnUpdateInbox?.Invoke();
        }

        void OnInboxRemove(IInbox inbox)
        {
            m_Prof.RemoveInbox(inbox.pr_Id);
            m_History.RemoveAll(other => other.pr_Id == inbox.pr_Id);
            m_Latest.RemoveAll(other => other.pr_Id == inbox.pr_Id);
            ev_OnUpdateInbox?.Invoke();
        }
    }
}
