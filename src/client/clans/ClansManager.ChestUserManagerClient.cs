using Clans;

partial class ClansManager
{
    /// <summary>The skulls that members have won for the clan's chest, as last sent by the clan's room. Past seasons may be missing.</summary>
    sealed class ChestUserManagerClient : IChestUserManager
    {
        readonly Dictionary<(string UserId, int Season), ISeasonChestUser> m_Users = [];

        public void SetUsers(ISeasonChestUser[] users)
        {
            m_Users.Clear();
            UpdateUsers(users);
        }

        public void UpdateUsers(ISeasonChestUser[] users)
        {
            foreach (var user in users)
                m_Users[(user.pr_UserId, user.pr_Season)] = user;
        }

        public void AddUserSculls(string userId, int season, int scullsCount) => Assert.Check(false, "ChestUserManager.AddUserSculls Not implementation");

        public ISeasonChestUser GetSeasonChestUser(string userId, int season) => Find(userId, season) ?? new SeasonChestUser(userId, 0, season);
        public ISeasonChestUser[] GetSeasonChestAllUsers(int season) => [.. m_Users.Values.Where(user => user.pr_Season == season)];
        public ISeasonChestUser[] GetSeasonChestUsers(string[] userIds, int season) => [.. userIds.Select(userId => Find(userId, season)).OfType<ISeasonChestUser>()];

        ISeasonChestUser? Find(string userId, int season) => m_Users.GetValueOrDefault((userId, season));

        /// <summary>The known seasons in which the member has won skulls, in ascending order.</summary>
        public IEnumerable<int> GetSeasons(string userId) => m_Users.Values.Where(user => user.pr_UserId == userId && user.pr_Sculls > 0).Select(static user => user.pr_Season).Order();
    }
}
