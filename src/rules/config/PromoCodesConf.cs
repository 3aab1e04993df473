namespace ProfConfig;

/// <summary>The configuration record with the reward for promo codes.</summary>
public sealed class PromoCodesConf() : ConfBase(NAME), IPromoCodesConf
{
    public const string NAME = "promo_codes";

    public int pr_RewardCrystals => pr_MyDataObject.ForcedGetInt("reward_crystals");
}
