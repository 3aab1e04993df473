using Clans;
using NetWork;
using Season;

namespace ProfEvents;

/// <summary>Mailbox event: the answer to a request to join a clan.</summary>
public interface IJoinToClanResultEvent : IClanEvent
{
    bool pr_IsAccepted { get; }
}

/// <summary>Mailbox event: the answer to a request to join a clan.</summary>
public sealed class JoinToClanResultEvent : ClanEvent, IJoinToClanResultEvent
{
    public const string NAME = "join_to_clan_result";

    public JoinToClanResultEvent() { }

    public JoinToClanResultEvent(IClanHeaderResponse clanHeader, IClanUser clanUser, bool isAccepted, DateTime createTime)
        : base(clanHeader, clanUser, createTime) => pr_IsAccepted = isAccepted;

    public bool pr_IsAccepted { get; private set; }

    protected override string GetName() => NAME;

    protected override void Serialize(IDataObject dataObject)
    {
        base.Serialize(dataObject);
        dataObject.Add("is_accepted", pr_IsAccepted);
    }

    protected override void Deserialize(IDataObject dataObject, ISeasons seasons, Func<DateTime> onGetCurDt)
    {
        base.Deserialize(dataObject, seasons, onGetCurDt);
        pr_IsAccepted = dataObject.ForcedGetBool("is_accepted");
    }
}
