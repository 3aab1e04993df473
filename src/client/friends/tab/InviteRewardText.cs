/// <summary>Text about the gold that the player gets for each friend who starts to play.</summary>
public sealed class InviteRewardText : LanguageStr
{
    protected override void OnChangeLanguage(string language)
    {
        base.OnChangeLanguage(language);
        if (GetLabel() is { } label && ProfileConfigManager.Inst?.pr_Conf is { } config)
            label.Text = label.Text.Replace("[COINS]", $"{config.pr_User.pr_RewardForFriend.Text()} <sprite=0>");
    }
}
