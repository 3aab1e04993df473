/// <summary>The two colours of a visual effect: light near its core, deep at its rim.</summary>
readonly record struct Tint(Colour Light, Colour Deep)
{
    Tint(string light, string deep) : this(Colour.Hex(light), Colour.Hex(deep)) { }

    public static Tint Steel { get; } = new("#FFFFFF", "#8FC8FF");
    public static Tint Gold { get; } = new("#FFF4B0", "#FFAE1F");
    public static Tint Fire { get; } = new("#FFE873", "#FF5A1F");
    public static Tint Water { get; } = new("#E0F8FF", "#2F9DF5");
    public static Tint Ice { get; } = new("#F4FDFF", "#6CCBFF");
    public static Tint Leaf { get; } = new("#E8FF9A", "#4FB93A");
    public static Tint Poison { get; } = new("#EAFF70", "#6FA80F");
    public static Tint Lightning { get; } = new("#FFFFC8", "#FFCE1F");
    public static Tint Shadow { get; } = new("#E3B0FF", "#6D22CC");
    public static Tint Blood { get; } = new("#FFB8A8", "#E21F45");
    public static Tint Love { get; } = new("#FFD9EA", "#FF3F8E");
    public static Tint Mana { get; } = new("#F5B8FF", "#B93CF5");
    public static Tint Sand { get; } = new("#F4DFB6", "#A6743C");
    public static Tint Stone { get; } = new("#ECEEF6", "#858CA8");
    public static Tint Wind { get; } = new("#F4FFFC", "#8FDCD0");

    /// <summary>The colour of the rim, but transparent. Particles fade to it.</summary>
    public Colour None => Deep with { A = 0 };
}
