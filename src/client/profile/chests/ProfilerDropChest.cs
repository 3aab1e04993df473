using NetWork;

namespace Prof;

/// <summary>Read access to the counters of the chests that the player has won in battles.</summary>
public interface IProfilerDropChestRead
{
    /// <summary>Number of ordinary chests that the player has won so far. It is also his position in the configured sequence of these chests.</summary>
    int pr_MainDropIndex { get; }

    /// <summary>Returns how many rare chests of this kind the player has won so far.</summary>
    int GetAdditionalDropIndex(string uniqueId);
}

/// <summary>Write access to the counters of the chests that the player has won in battles.</summary>
public interface IProfilerDropChestWrite : IProfilerDropChestRead
{
    new int pr_MainDropIndex { get; set; }
    int IProfilerDropChestRead.pr_MainDropIndex => pr_MainDropIndex;
    void SetAdditionalDropIndex(string uniqueId, int index);
}

/// <summary>The part of the profile that counts the chests that the player has won in battles. These counters determine which chest he wins next.</summary>
public sealed class ProfilerDropChest() : ProfilerBase("prof_drop_chest"), IProfilerDropChestWrite
{
    public int pr_MainDropIndex
    {
        get => pr_MyDataObject.Get("main_drop_inedx", 0);
        set => pr_MyDataObject.Add("main_drop_inedx", value);
    }

    public int GetAdditionalDropIndex(string uniqueId) => AdditionalDrop(uniqueId).Get("index", 0);
    public void SetAdditionalDropIndex(string uniqueId, int index) => AdditionalDrop(uniqueId).Add("index", index);

    IDataObject AdditionalDrop(string uniqueId) => pr_MyDataObject.GetDataObjOrCreate("additional_drop").GetDataObjOrCreate(uniqueId);
}
