namespace JXAnalitics;

partial class JX_Analitics
{
    /// <summary>Not connected to its service yet.</summary>
    sealed class JXAppsFlyer : IConcreteAnalitic
    {
        public eJXAnaliticSystem pr_System => eJXAnaliticSystem.APPS_FLYER;
    }
}
