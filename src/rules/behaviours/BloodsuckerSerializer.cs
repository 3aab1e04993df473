using Game;

namespace GameModel;

public sealed class BloodsuckerSerializer : IBloodsuckerSerializer
{
    public enum eMsg
    {
        DATA,
    }

    readonly List<IBloodsucker?> m_Bloodsuckers = [];

    public BloodsuckerSerializer()
    {
    }

    /// <summary>Makes the behaviours; each reads its data when its card does. An unknown kind keeps its place, empty.</summary>
    public BloodsuckerSerializer(NetMessage msgBase, IBloodsuckerFactory factory)
    {
        foreach (var value in msgBase.To<eMsg>().GetNetArray(eMsg.DATA) ?? NetMessage.CreateArray())
            m_Bloodsuckers.Add(value.ToNetMessage() is { } msg ? factory.Create(msg) : null);
    }

    public void PushBloodsucker(IBloodsucker bloodsucker)
    {
        if (GetBloodsuckerIndex(bloodsucker) < 0)
            m_Bloodsuckers.Add(bloodsucker);
    }

    public int GetBloodsuckerIndex(IBloodsucker? bloodsucker) =>
        bloodsucker is null ? -1 : m_Bloodsuckers.FindIndex(other => ReferenceEquals(other, bloodsucker));

    public IBloodsucker? GetBloodsuckerByIndex(int index)
    {
        if (index == -1)
            return null;
        var isKnown = (uint)index < (uint)m_Bloodsuckers.Count;
        Assert.Check(isKnown, $"BloodsuckerSerializer.GetBloodsuckerByIndex: incorrect index {index}");
        return isKnown ? m_Bloodsuckers[index] : null;
    }

    public NetMessage Serialize(ICardsSerializer cardsSerializer, ICellsSerializer cellsSerializer, ICardInfoContainer cardInfoContainer)
    {
        var msg = NetMessage.CreateMessage<eMsg>();
        var data = msg.CreateNetArray(eMsg.DATA);
        // Writing a behaviour may add those it refers to.
        for (var i = 0; i < m_Bloodsuckers.Count; i++)
            data.Add(m_Bloodsuckers[i]!.Serialize(cardsSerializer, this, cellsSerializer, cardInfoContainer));
        return msg;
    }
}
