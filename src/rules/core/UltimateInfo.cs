namespace Game;

public sealed class UltimateInfo(eUltimate type, float neededMana) : IUltimateInfo
{
    public enum eKey
    {
        TYPE,
        NEEDED_MANA,
    }

    readonly eUltimate m_Type = type;
    readonly float m_NeededMana = neededMana;

    public UltimateInfo(NetMessage netMessage) : this(netMessage.To<eKey>()) { }

    UltimateInfo(Msg<eKey> message) : this(message.GetEnum<eUltimate>(eKey.TYPE), message.GetFloat(eKey.NEEDED_MANA)) { }

    public eUltimate GetUltimateType() => m_Type;
    public float GetNeededMana() => m_NeededMana;

    public NetMessage Serialize()
    {
        var message = new Msg<eKey>();
        message.Set(eKey.TYPE, m_Type);
        message.Set(eKey.NEEDED_MANA, m_NeededMana);
        return message;
    }
}
