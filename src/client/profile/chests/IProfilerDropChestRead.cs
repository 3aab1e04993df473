namespace Prof;

public interface IProfilerDropChestRead
{
    int pr_MainDropIndex { get; }
    int GetAdditionalDropIndex(string uniqueId);
}

public interface IProfilerDropChestWrite : IProfilerDropChestRead
{
    new int pr_MainDropIndex { get; set; }
    int IProfilerDropChestRead.pr_MainDropIndex => pr_MainDropIndex;
    void SetAdditionalDropIndex(string uniqueId, int index);
}
