using NetWork;

namespace ProfConfig;

/// <summary>
/// A record reads its values from its data object each time: what it keeps itself, it rebuilds in <see cref="OnReInit"/>
/// or never changes.
/// </summary>
public abstract class ConfBase(string name) : IConf
{
    IDataObject? m_DataObject;

    public string pr_Name { get; } = name;

    /// <summary>Empty until the record is loaded.</summary>
    public IDataObject pr_MyDataObject => m_DataObject ?? new PIODataObject();

    public virtual void Init(IConfDataObject confDataObject, dOnConfInitComplate clbk) =>
        confDataObject.Load(pr_Name, (isSuccess, dataObject) =>
        {
            if (isSuccess)
            {
                m_DataObject = dataObject;
                OnReInit();
            }
            clbk(isSuccess);
        });

    public virtual void ApplyDataObjectModifierToConfig(IDataObjectModifier dataObjectModifier)
    {
        if (m_DataObject is null)
            return;
        m_DataObject = m_DataObject.ApplyDataObjectModifier(dataObjectModifier);
        OnReInit();
    }

    /// <summary>Runs after the load and again when an overlay was laid.</summary>
    protected virtual void OnReInit() { }
}
