using Clans;
using NetWork;

namespace Prof;

public sealed partial class ProfilerFriends
{
    /// <summary>The stored data of a friend.</summary>
    sealed class InternalFriend(string userId, IDataObject dataObject) : IInternalFriend
    {
        public event Action? ev_OnUpdateData;

        public string pr_UserId => userId;
        public IClanHeaderInfo? pr_Clan => dataObject.GetDataObj("clan") is { } clan ? new ProfClanHeaderInfo(clan) : null;
        public string pr_UserName => dataObject.ForcedGetString("user_name");
        public int pr_Rating => dataObject.ForcedGetInt("rating");
        public string pr_FbId => dataObject.ForcedGetString("fb_id");

        public void UpdateUserDataClan(string userName, int rating, string fbId, IClanHeaderInfo? clan)
        {
            dataObject.Add("user_name", userName);
            dataObject.Add("rating", rating);
            dataObject.Add("fb_id", fbId);
            if (clan is null)
                dataObject.Remove("clan");
            else
                _ = new ProfClanHeaderInfo(dataObject.GetDataObjOrCreate("clan"), clan);
            ev_OnUpdateData?.Invoke();
        }
    }
}
