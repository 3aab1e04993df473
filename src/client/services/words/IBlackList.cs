/// <summary>Judges the names that players choose for themselves and for their clans.</summary>
public interface IBlackList
{
    bool IsCorrectName(string name);
    void Dispose();
}
