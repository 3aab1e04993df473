using static CardsDescriptionWindow;

/// <summary>What the window of a card is opened for.</summary>
public sealed class CardsDescriptionOpenType
{
    readonly eOpenType m_Type;
    readonly int m_Lvl;

    CardsDescriptionOpenType(eOpenType type, int lvl) => (m_Type, m_Lvl) = (type, lvl);

    public eOpenType pr_Type => m_Type;

    /// <summary>The level to show; with buttons it is that of the player's own card.</summary>
    public int pr_Lvl => m_Lvl;

    public static CardsDescriptionOpenType Create_NoBtns(int lvl) => new(eOpenType.NO_BTNS, lvl);
    public static CardsDescriptionOpenType Create_UpgradeBtn() => new(eOpenType.UPGRADE_BTN, 1);
    public static CardsDescriptionOpenType Create_UpgradeAndUseBtns() => new(eOpenType.UPGRADE_AND_USE_BTNS, 1);
}
