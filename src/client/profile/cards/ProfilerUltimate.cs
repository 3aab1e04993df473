using NetWork;

namespace Prof;

/// <summary>Read access to the ultimates that the player owns.</summary>
public interface IProfilerUltimateRead
{
    eUltimate[] pr_AvailableUlts { get; }
    bool IsUltExist(eUltimate ult);

    /// <summary>Returns true if the player has not looked at the ultimate yet.</summary>
    bool IsUltNew(eUltimate ult);

    event Action<eUltimate>? ev_OnUltimateAdded;
    event Action<eUltimate>? ev_OnUltimateClearNew;
}

/// <summary>Write access to the ultimates that the player owns.</summary>
public interface IProfilerUltimateWrite : IProfilerUltimateRead
{
    void AddUlt(eUltimate ult);
    void ClearNew(eUltimate ult);
}

/// <summary>The part of the profile with the ultimates that the player owns.</summary>
public sealed class ProfilerUltimate() : ProfilerBase("prof_ultimate"), IProfilerUltimateWrite
{
    public event Action<eUltimate>? ev_OnUltimateAdded;
    public event Action<eUltimate>? ev_OnUltimateClearNew;

    public eUltimate[] pr_AvailableUlts => Read(Ults);

    IDataArray Ults => pr_MyDataObject.GetDataArrayOrCreate("ults");
    IDataArray NewUlts => pr_MyDataObject.GetDataArrayOrCreate("new_ults");

    static eUltimate[] Read(IDataArray ults) => Array.ConvertAll(ults.Strings(), UltimateEnumConvert.ToEnum);

    public bool IsUltExist(eUltimate ult) => Read(Ults).Contains(ult);
    public bool IsUltNew(eUltimate ult) => Read(NewUlts).Contains(ult);

    public void AddUlt(eUltimate ult)
    {
        var name = UltimateEnumConvert.ToString(ult);
        if (!Ults.TryAddNew(name))
            return;
        NewUlts.TryAddNew(name);
        ev_OnUltimateAdded?.Invoke(ult);
    }

    public void ClearNew(eUltimate ult)
    {
        var index = Array.IndexOf(Read(NewUlts), ult);
        if (index < 0)
            return;
        NewUlts.RemoveAt(index);
        ev_OnUltimateClearNew?.Invoke(ult);
    }
}
