namespace ProfConfig;

public sealed class CardOption(eCardOption cardOption, string value) : ICardOption
{
    public eCardOption pr_CardOption { get; } = cardOption;
    public string pr_Value { get; set; } = value;
}
