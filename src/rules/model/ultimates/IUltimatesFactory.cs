namespace GameModel;

public interface IUltimatesFactory
{
    IUltimate? Create(IUltimateInfo ultimateInfo, ePlayer player, int playerLvl);
}
