using NetWork;
using Season;

namespace ProfEvents;

/// <summary>Base class of the events in a player's mailbox.</summary>
public abstract class BaseEvent : IEventSystem, IUserEvent
{
    int m_Id;
    bool m_IsDeserialized;
    Action<IEventSystem>? m_OnDelete;

    public int pr_Id
    {
        get
        {
            Assert.Check(m_IsDeserialized, "IEventSystem.pr_Id Event Not Deserialized");
            return m_Id;
        }
    }

    public string pr_EvName => GetName();
    public override string ToString() => $"{GetName()} [{m_Id}]";

    protected abstract string GetName();
    protected abstract void Serialize(IDataObject dataObject);
    protected abstract void Deserialize(IDataObject dataObject, ISeasons seasons, Func<DateTime> onGetCurDt);

    void IEventSystem.Serialize(IDataObject dataObject)
    {
        Serialize(dataObject);
        var isNew = !dataObject.IsKeyExist("ev_name");
        Assert.Check(isNew, "IEventSystem.Serialize Parametr ev_name is already exist");
        if (isNew)
            dataObject.Add("ev_name", GetName());
    }

    void IEventSystem.Deserialize(int id, IDataObject dataObject, ISeasons seasons, Func<DateTime> onGetCurDt, Action<IEventSystem> onDelete)
    {
        (m_Id, m_IsDeserialized, m_OnDelete) = (id, true, onDelete);
        Deserialize(dataObject, seasons, onGetCurDt);
    }

    public void Delete()
    {
        Assert.Check(m_OnDelete is not null, "BaseEvent.DeleteMe Incorrect behaviour");
        m_OnDelete?.Invoke(this);
    }
}
