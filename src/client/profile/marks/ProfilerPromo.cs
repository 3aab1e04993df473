namespace Prof;

/// <summary>Read access to a profile's data about promo codes. Empty, because the game never reads this data of other players. For the player on this device, see <see cref="IProfilerPromoWrite"/>.</summary>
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
