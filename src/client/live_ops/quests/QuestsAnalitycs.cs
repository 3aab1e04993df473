using JXAnalitics;
using Prof;
using RTimeStamp;

/// <summary>Tells analytics of the quests. There are none yet.</summary>
public static class QuestsAnalitycs
{
    public static void Init(IProfileWrite prof, IQuestsManager questManager, IJX_AnaliticsWriter analitycWriter, ICloudTimeStamp cloudTimeStamp) { }
}
