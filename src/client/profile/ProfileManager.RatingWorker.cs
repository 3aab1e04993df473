using NetWork;
using Season;

namespace Prof;

partial class ProfileManager
{
    /// <summary>
    /// Keeps the player's public record of the day in step with the profile; it is saved whenever the profile is. Nobody who
    /// has no name or has never won anything has one.
    /// </summary>
    public sealed class RatingWorker
    {
        readonly IProfile m_Prof;
        readonly INet m_Net;
        readonly ISeasons m_Sesons;
        readonly string m_TableName;
        DataObjectLoader? m_Loader;

        public RatingWorker(IProfile prof, INet net, ISeasons sesons, string tableName)
        {
            (m_Prof, m_Net, m_Sesons, m_TableName) = (prof, net, sesons, tableName);
            prof.ev_OnSave += OnSave;
            OnSave();
        }

        bool pr_TestOnPossibleSaveData =>
            m_Prof.pr_User.pr_IsContainUserName && m_Prof.pr_UserRatingMax.pr_Value != 0 && m_Prof.pr_User.pr_UserArenaMax.pr_Value != 0;

        void OnSave()
        {
            if (!pr_TestOnPossibleSaveData)
                return;
            var loader = GetLoaderOfToday();
            loader.LoadDataObject(record =>
            {
                // The day may have ended while the record came.
                if (loader != GetLoaderOfToday())
                    OnSave();
                else if (new RatingProfile(record, m_Sesons, false, m_Prof).pr_IsModifyDataObject)
                    // On a failure, the stored record is another one by now. The next save takes it up.
                    loader.Save(() => m_Loader = m_Loader == loader ? null : m_Loader);
            });
        }

        DataObjectLoader GetLoaderOfToday()
        {
            var key = $"{m_Prof.pr_UserId}_{m_Sesons.pr_Day}";
            return m_Loader?.Key == key ? m_Loader : m_Loader = new(m_Net, m_TableName, key);
        }

        /// <summary>One record, loaded when it is first needed.</summary>
        sealed class DataObjectLoader(INet net, string tableName, string key)
        {
            readonly List<Action<IDataObject>> m_Clbk = [];
            IDataObject? m_DataObject;

            public string Key => key;

            public void LoadDataObject(Action<IDataObject> clbk)
            {
                if (m_DataObject is not null)
                {
                    clbk(m_DataObject);
                    return;
                }
                m_Clbk.Add(clbk);
                if (m_Clbk.Count > 1)
                    return;
                net.LoadOrCreateDataObject(tableName, key, true, dataObject =>
                {
                    m_DataObject = dataObject;
                    foreach (var waiting in m_Clbk)
                        waiting(dataObject);
                    m_Clbk.Clear();
                });
            }

            public void Save(Action onFail) => m_DataObject?.Save(isSuccess =>
            {
                if (!isSuccess)
                    onFail();
            }, false);
        }
    }
}
