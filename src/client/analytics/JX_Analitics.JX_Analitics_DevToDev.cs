namespace JXAnalitics;

partial class JX_Analitics
{
    /// <summary>Not connected to its service yet.</summary>
    sealed class JX_Analitics_DevToDev : IConcreteAnalitic
    {
        public eJXAnaliticSystem pr_System => eJXAnaliticSystem.DEV_TO_DEV;
    }
}
