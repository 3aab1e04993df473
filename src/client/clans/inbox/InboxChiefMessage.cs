using NetWork;
using Season;

namespace Clans;

/// <summary>A word from the leader to all members.</summary>
public sealed class InboxChiefMessage(IClanUser user, string caption, string message, int id, DateTime dtCreate, Inbox.dOnRemove? onRemove)
    : Inbox(eInbox.CHIEF_MESSAGE, id, dtCreate, onRemove)
{
    public InboxChiefMessage(IDataObject dataObject, int id, DateTime dtCreate, dOnRemove? onRemove, ISeasons seasons, Func<DateTime> onGetCurDt)
        : this(ClanNotice.ReadUser(dataObject, seasons, onGetCurDt), dataObject.ForcedGetString("caption"), dataObject.ForcedGetString("message"), id, dtCreate, onRemove) { }

    public IClanUser pr_User => user;
    public string pr_Caption => caption;
    public string pr_Message => message;

    protected override void SerializeToDataObject(IDataObject dataObject)
    {
        user.SerializeToDataObject(dataObject.GetDataObjOrCreate("user"));
        dataObject.Add("caption", caption);
        dataObject.Add("message", message);
    }
}
