using Clans;
using NetWork;
using Season;

namespace ProfEvents;

/// <summary>Mailbox event: an invitation to a clan.</summary>
public interface IInviteToClanEvent : IClanEvent
{
    /// <summary>Secret text that proves the invitation. The player sends it to the clan's room when he joins.</summary>
    string pr_InviteContract { get; }
}

/// <summary>Mailbox event: an invitation to a clan.</summary>
public sealed class InviteToClanEvent : ClanEvent, IInviteToClanEvent
{
    public const string NAME = "invite_to_clan";

    public InviteToClanEvent() { }

    public InviteToClanEvent(IClanHeaderResponse clanHeader, IClanUser clanUser, string inviteContract, DateTime createTime)
        : base(clanHeader, clanUser, createTime) => pr_InviteContract = inviteContract;

    public string pr_InviteContract { get; private set; } = "";

    protected override string GetName() => NAME;

    protected override void Serialize(IDataObject dataObject)
    {
        base.Serialize(dataObject);
        dataObject.Add("inv_contract", pr_InviteContract);
    }

    protected override void Deserialize(IDataObject dataObject, ISeasons seasons, Func<DateTime> onGetCurDt)
    {
        base.Deserialize(dataObject, seasons, onGetCurDt);
        pr_InviteContract = dataObject.ForcedGetString("inv_contract");
    }
}
