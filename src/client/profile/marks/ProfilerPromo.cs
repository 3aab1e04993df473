namespace Prof;

/// <summary>Has no members, because the data about promo codes is only read from the player's own profile, through <see cref="IProfilerPromoWrite"/>.</summary>
public interface IProfilerPromo;

/// <summary>Remembers whether the player has received the reward for a promo code. Each player can get it once.</summary>
public interface IProfilerPromoWrite : IProfilerPromo
{
    bool pr_IsComputerbuildHasReceived { get; }
    void SetComputerbuildToReceiver();
}

/// <summary>The part of the profile that remembers whether the player has used a promo code.</summary>
public sealed class ProfilerPromo() : ProfilerBase("prof_promo"), IProfilerPromoWrite
{
    public bool pr_IsComputerbuildHasReceived => pr_MyDataObject.Get("is_computerbuild_has_received", false);
    public void SetComputerbuildToReceiver() => pr_MyDataObject.Add("is_computerbuild_has_received", true);
}
