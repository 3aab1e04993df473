using NetWork;

namespace InboxMessages;

/// <summary>The host's list of its inbox messages.</summary>
public interface IInboxConfig
{
    /// <summary>Ids of the messages.</summary>
    string[] pr_Messages { get; }

    /// <summary>Returns the message's revision number. The client loads a message again when this number has changed.</summary>
    int GetRevision(string messageId);
}

/// <summary>Reads the host's list of its inbox messages from the host's database.</summary>
public sealed class InboxConfig(IDataObject dataObject) : IInboxConfig
{
    /// <summary>Maximum number of messages that the client reads. Otherwise a hostile host could fill the inbox with any number of entries.</summary>
    const int MAX_MESSAGES = 1000;

    public string[] pr_Messages => [.. Messages.GetAllKeys().Take(MAX_MESSAGES)];
    public int GetRevision(string messageId) => Messages.ForcedGetInt(messageId);

    IDataObject Messages => dataObject.ForcedGetDataObjectOrReturnEmpty("messages");
}
