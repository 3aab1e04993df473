namespace GameModel;

/// <summary>The part of <see cref="IPlayerData"/> that the rules need during the battle.</summary>
public interface IPlayerDataTiny
{
    int GetPlayerLvl();
    IUltimateInfo GetUltimateInfo();
    float pr_CardLifeCoef { get; }
    NetMessage Serialize();
}

/// <summary>A side's level, ultimate and health factor, as stored in snapshots of the battle.</summary>
public sealed class PlayerDataTiny(int playerLvl, IUltimateInfo ultimateInfo, float cardLifeCoef) : IPlayerDataTiny
{
    public enum eMsg
    {
        PLAYER_LVL,
        ULTIMATE_INFO,
        CARD_LIFE_COEF,
    }

    public PlayerDataTiny(IPlayerData playerData) : this(playerData.GetPlayerLvl(), playerData.GetUltimateInfo(), playerData.pr_CardLifeCoef) { }

    public PlayerDataTiny(NetMessage msgBase) : this(msgBase.To<eMsg>()) { }

    PlayerDataTiny(Msg<eMsg> msg)
        : this(msg.GetInt(eMsg.PLAYER_LVL), new UltimateInfo(msg.GetNetMessage(eMsg.ULTIMATE_INFO) ?? throw new InvalidDataException("PlayerDataTiny: no ultimate")), msg.GetFloat(eMsg.CARD_LIFE_COEF)) { }

    public int GetPlayerLvl() => playerLvl;
    public IUltimateInfo GetUltimateInfo() => ultimateInfo;
    public float pr_CardLifeCoef => cardLifeCoef;

    public NetMessage Serialize()
    {
        var msg = new Msg<eMsg>();
        msg.Set(eMsg.PLAYER_LVL, playerLvl);
        msg.Set(eMsg.ULTIMATE_INFO, ultimateInfo.Serialize());
        msg.Set(eMsg.CARD_LIFE_COEF, cardLifeCoef);
        return msg;
    }
}
