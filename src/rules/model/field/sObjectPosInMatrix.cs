namespace GameModel;

/// <summary>Where an object of a snapshot stands, and its index among the objects of its kind.</summary>
public readonly record struct sObjectPosInMatrix(int m_X, int m_Y, int m_ObjId)
{
    public enum eMsg
    {
        X,
        Y,
        OBJ_ID,
    }

    public sObjectPosInMatrix(NetMessage msgBase) : this(msgBase.To<eMsg>()) { }

    sObjectPosInMatrix(Msg<eMsg> msg) : this(msg.GetInt(eMsg.X), msg.GetInt(eMsg.Y), msg.GetInt(eMsg.OBJ_ID)) { }

    public NetMessage Serialize()
    {
        var msg = NetMessage.CreateMessage<eMsg>();
        msg.Set(eMsg.X, m_X);
        msg.Set(eMsg.Y, m_Y);
        msg.Set(eMsg.OBJ_ID, m_ObjId);
        return msg;
    }
}
