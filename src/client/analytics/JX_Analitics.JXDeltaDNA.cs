namespace JXAnalitics;

partial class JX_Analitics
{
    /// <summary>Not connected to its service yet.</summary>
    sealed class JXDeltaDNA : IConcreteAnalitic
    {
        public eJXAnaliticSystem pr_System => eJXAnaliticSystem.DELTA_DNA;
    }
}
