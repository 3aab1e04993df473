/// <summary>Names the player whose side is shown as the own one.</summary>
public interface IReplaysPlayerName
{
    void Init(string playerName);
}
