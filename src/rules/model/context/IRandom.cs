namespace GameModel;

/// <summary>The only source of chance in a battle: equal models draw equal numbers.</summary>
public interface IRandom
{
    int GetInt();
    /// <summary>0 to <paramref name="max"/> - 1.</summary>
    int GetInt(int max);
    /// <summary><paramref name="min"/> to <paramref name="max"/> - 1.</summary>
    int GetInt(int min, int max);
    uint GetU();
    uint GetV();
    IRandom CloneMe(int revisionNum);
    bool IsCorrectRevision(int revisionNum);
    NetMessage Serialize();
}
