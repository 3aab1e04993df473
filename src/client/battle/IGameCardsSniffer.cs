/// <summary>Learns from the first picture of a battle which scenes it needs.</summary>
public interface IGameCardsSniffer
{
    void ProcGameMessage(NetMessage netMessage);
    string[] GetResourcesNames(bool isTraining, int customArenaNum);
}
