namespace ProfConfig;

/// <summary>Loads the configuration for a room.</summary>
public interface IProfileConfigManager_server
{
    IQM_Config? pr_Conf { get; }
    void Init(IConfDataObject room, IProfileConfigRemoteModifier? profileConfigRemoteModifier,
        dOnProfileConfigInitComplate clbk);
}

/// <summary>
/// Loads the configuration for a room. If a record is missing, this is reported to the caller, and the record is not requested
/// again.
/// </summary>
public sealed class ProfileConfigManager_server : IProfileConfigManager_server, INextIterCall
{
    QM_Config? m_Conf;

    public IQM_Config? pr_Conf => m_Conf;

    public void Init(IConfDataObject room, IProfileConfigRemoteModifier? profileConfigRemoteModifier,
        dOnProfileConfigInitComplate clbk)
    {
        var conf = m_Conf = new QM_Config();
        conf.Init(false, room, this,
            name => profileConfigRemoteModifier?.GetDataObjectModifierForConfig(name, conf.pr_RemoteConfig), clbk);
    }

    void INextIterCall.Call(Action callback) => callback();
}
