namespace GameModel;

/// <summary>The position of an object on the field, and its index among the snapshot's objects of the same type.</summary>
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
