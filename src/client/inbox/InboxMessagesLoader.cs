using NetWork;
using Prof;
using RTimeStamp;

public interface IInboxMessagesLoader
{
    void Init(bool isNeedToLoadData, INet net, IProfileWrite profFull, IProfilerInboxWrite prof, ICloudTimeStamp cloudTimeStamp, Action clbk);
}

/// <summary>Loads what the game's makers write to the players. Nothing can be shown yet.</summary>
public sealed class InboxMessagesLoader : IInboxMessagesLoader
{
    public static IInboxMessagesLoader Inst { get; } = new InboxMessagesLoader();

    public void Init(bool isNeedToLoadData, INet net, IProfileWrite profFull, IProfilerInboxWrite prof, ICloudTimeStamp cloudTimeStamp, Action clbk) => clbk();
}
