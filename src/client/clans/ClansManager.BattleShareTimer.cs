partial class ClansManager
{
    /// <summary>The rest between two shared battles.</summary>
    sealed class BattleShareTimer(int freezTime)
    {
        /// <summary>Seconds.</summary>
        public int pr_GetFreezTime_s { get; private set; }

        public bool pr_IsPossibleShare => pr_GetFreezTime_s == 0;
        public event Action<bool>? ev_OnUpdateShareState;

        public void ShareBattle() => Rest(freezTime);

        public void Rest(int seconds)
        {
            if (seconds == 0)
                return;
            pr_GetFreezTime_s = seconds;
            ev_OnUpdateShareState?.Invoke(false);
        }

        public void Update_1s()
        {
            if (pr_GetFreezTime_s > 0 && --pr_GetFreezTime_s == 0)
                ev_OnUpdateShareState?.Invoke(true);
        }
    }
}
