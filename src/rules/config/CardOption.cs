namespace ProfConfig;

/// <summary>One line of the information panel of a card or an ultimate.</summary>
public sealed class CardOption(eCardOption cardOption, string value) : ICardOption
{
    public eCardOption pr_CardOption { get; } = cardOption;
    public string pr_Value { get; set; } = value;
}
