using System.Text.Json.Nodes;

namespace InboxMessages;

/// <summary>What the game's makers write to the players: news, or a gift.</summary>
public interface IMessage
{
    /// <summary>It is shown now, by the server's clock.</summary>
    bool pr_IsActive { get; }

    string pr_Id { get; }
    int pr_Revision { get; }
    DateTime pr_DateShow { get; }
    DateTime pr_DateHide { get; }
    IText? pr_InboxCaption { get; }
    IText? pr_InboxText { get; }
    eMessageType pr_MessageType { get; }

    /// <summary>How long after it was read it counts as unread again; below 1 it stays read.</summary>
    int pr_TimeToNextAlert_s { get; }

    /// <summary>Only its buttons close the window.</summary>
    bool pr_IsDisableSubstrateButton { get; }

    IInboxMessageReward? pr_Reward { get; }
    IString pr_String { get; }
    IWindow pr_Window { get; }
    bool pr_IsShowPopup { get; }
    bool pr_IsShowInbox { get; }
    JsonObject Serialize();
}
