namespace Clans;

/// <summary>A clan's emblem.</summary>
public sealed class ClanIcon(int index = ClanIcon.MIN_INDEX) : IEquatable<ClanIcon>
{
    public const int MIN_INDEX = 1;
    public const int MAX_INDEX = 71;

    /// <summary>The stored index. It is read and written without the range check of <see cref="pr_Index"/>.</summary>
    internal int m_Index = index;

    public ClanIcon(ClanIcon other) : this(other.m_Index) { }

    public int pr_Index
    {
        get => m_Index;
        set => m_Index = Math.Clamp(value, MIN_INDEX, MAX_INDEX);
    }

    public string pr_ClanImageName => ClanIconNames.GetImageName(m_Index);

    public static bool operator ==(ClanIcon? one, ClanIcon? other) => one?.m_Index == other?.m_Index;
    public static bool operator !=(ClanIcon? one, ClanIcon? other) => !(one == other);
    public bool Equals(ClanIcon? other) => this == other;
    public override bool Equals(object? obj) => obj is ClanIcon other && this == other;
    public override int GetHashCode() => 0;
}
