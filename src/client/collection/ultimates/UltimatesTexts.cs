/// <summary>Finds the names of an ultimate's icons, and the ids of its texts.</summary>
public static class UltimatesTexts
{
    public static string GetImgName(eUltimate ult, eAvatar avatar) => GetAvatarBase(avatar) + GetUltBase(ult);
    public static string GetSmallImgName(eUltimate ult, eAvatar avatar) => GetImgName(ult, avatar);
    public static string GetImgUncolorName(eUltimate ult, eAvatar avatar) => GetImgName(ult, avatar) + "Uncolor";

    public static string GetAvatarBase(eAvatar avatar)
    {
        Assert.Check(avatar is eAvatar.KING or eAvatar.QUEEN, $"UltimatesTexts.GetAvatarBase: unknown avatar {avatar}");
        return avatar == eAvatar.KING ? "Avatar1" : "Avatar2";
    }

    public static string GetUltBase(eUltimate ult) => ult switch
    {
        eUltimate.METEOR_RAIN => "MeteorRainIcon",
        eUltimate.POISON_SPIKES => "PoisonSpikesIcon",
        eUltimate.MINE => "MineIcon",
        eUltimate.HEAVEN_WRATH => "HeavenWrathIcon",
        _ => Unknown($"UltimatesTexts.GetUltbase: unknown ult {ult}"),
    };

    public static string GetNameId(eUltimate ult) => ult switch
    {
        eUltimate.METEOR_RAIN => "ABIL_NAME_METEOR_RAIN",
        eUltimate.POISON_SPIKES => "ABIL_NAME_POISION_SPIKES",
        eUltimate.MINE => "ABIL_NAME_MINE",
        eUltimate.HEAVEN_WRATH => "ABIL_NAME_HEAVEN_WRATH",
        _ => Unknown($"AbilitiesTexts.GetNameId: unknown ult {ult}"),
    };

    public static string GetDescriptionId(eUltimate ult) => ult switch
    {
        eUltimate.METEOR_RAIN => "ABIL_DESC_METEOR_RAIN",
        eUltimate.POISON_SPIKES => "ABIL_DESC_POISION_SPIKES",
        eUltimate.MINE => "ABIL_DESC_MINE",
        eUltimate.HEAVEN_WRATH => "ABIL_DESC_HEAVEN_WRATH",
        _ => Unknown($"AbilitiesTexts.GetDescriptionId: unknown ult {ult}"),
    };

    static string Unknown(string report)
    {
        Assert.Check(false, report);
        return "UNKNOWN";
    }
}
