using System.Globalization;
using NetWork;

namespace Prof;

/// <summary>Base class of the stored progress in events whose stages are reached by collecting items.</summary>
public abstract class ProfStagesEvent(IDataObject dataObject, string itemsKey) : ProfHolidayEvent(dataObject)
{
    /// <summary>Number of collected items.</summary>
    public int pr_Count
    {
        get => Internal.Get(itemsKey, 0);
        set => Internal.Add(itemsKey, value);
    }

    IDataObject Stages => Internal.GetDataObjOrCreate("stages");

    public bool IsStageComplete(int index) => Stages.Get(Key(index), false);
    public void MarkStageAsComplete(int index) => Stages.Add(Key(index), true);

    static string Key(int index) => index.ToString(CultureInfo.InvariantCulture);
}
