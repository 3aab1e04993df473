namespace Prof;

public interface IProfilerPromo;

public interface IProfilerPromoWrite : IProfilerPromo
{
    bool pr_IsComputerbuildHasReceived { get; }
    void SetComputerbuildToReceiver();
}

public sealed class ProfilerPromo() : ProfilerBase("prof_promo"), IProfilerPromoWrite
{
    public bool pr_IsComputerbuildHasReceived => pr_MyDataObject.Get("is_computerbuild_has_received", false);
    public void SetComputerbuildToReceiver() => pr_MyDataObject.Add("is_computerbuild_has_received", true);
}
