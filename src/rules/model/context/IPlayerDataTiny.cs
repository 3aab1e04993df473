namespace GameModel;

/// <summary>What the rules keep of a side's data during the battle.</summary>
public interface IPlayerDataTiny
{
    int GetPlayerLvl();
    IUltimateInfo GetUltimateInfo();
    float pr_CardLifeCoef { get; }
    NetMessage Serialize();
}
