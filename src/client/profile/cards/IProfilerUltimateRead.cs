namespace Prof;

public interface IProfilerUltimateRead
{
    eUltimate[] pr_AvailableUlts { get; }
    bool IsUltExist(eUltimate ult);

    /// <summary>The player has not looked at it yet.</summary>
    bool IsUltNew(eUltimate ult);

    event Action<eUltimate>? ev_OnUltimateAdded;
    event Action<eUltimate>? ev_OnUltimateClearNew;
}

public interface IProfilerUltimateWrite : IProfilerUltimateRead
{
    void AddUlt(eUltimate ult);
    void ClearNew(eUltimate ult);
}
