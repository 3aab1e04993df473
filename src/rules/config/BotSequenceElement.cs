using NetWork;

namespace ProfConfig;

public sealed class BotSequenceElement(IDataObject dataObject) : IBotSequenceElement
{
    public string pr_BotId => dataObject.ForcedGetString("bot_id");
    public int pr_MinArena => dataObject.ForcedGetInt("min_arena");
}
