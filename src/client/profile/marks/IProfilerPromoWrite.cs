namespace Prof;

public interface IProfilerPromo;

public interface IProfilerPromoWrite : IProfilerPromo
{
    bool pr_IsComputerbuildHasReceived { get; }
    void SetComputerbuildToReceiver();
}
