using InboxMessages;
using NetWork;
using Season;

namespace ProfEvents;

/// <summary>Mailbox event: a reward for the owner of the mailbox.</summary>
public interface IInboxRewardEvent : IUserEvent
{
    /// <summary>Name of the template that describes the reward's window.</summary>
    string pr_InboxTemplate { get; }

    IInboxMessageReward pr_Reward { get; }
}

/// <summary>Mailbox event: a reward for the owner of the mailbox.</summary>
public sealed class InboxRewardEvent(string inboxTemplate, IInboxMessageReward reward) : BaseEvent, IInboxRewardEvent
{
    public const string NAME = "inbox_reward";

    public InboxRewardEvent() : this("", new InboxMessageReward(null, null, null)) { }

    public string pr_InboxTemplate { get; private set; } = inboxTemplate;
    public IInboxMessageReward pr_Reward { get; private set; } = reward;

    protected override string GetName() => NAME;

    protected override void Serialize(IDataObject dataObject)
    {
        dataObject.Add("template", pr_InboxTemplate);
        pr_Reward.SerializeToDataObject(dataObject.GetDataObjOrCreate("reward"));
    }

    protected override void Deserialize(IDataObject dataObject, ISeasons seasons, Func<DateTime> onGetCurDt)
    {
        pr_InboxTemplate = dataObject.ForcedGetString("template");
        pr_Reward = new InboxMessageReward(dataObject.ForcedGetDataObjectOrReturnEmpty("reward"));
    }
}
