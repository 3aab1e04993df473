using Deffered;

partial class RewardFlyObject
{
    /// <summary>Keeps one displayed value unchanged until <see cref="UnLock"/> is called. For quest points it does nothing, because the quest window shows new points only after their animation.</summary>
    sealed class LockObj : IRewardFlyObjLock
    {
        static int m_IdPostfix;

        readonly eRewardType m_RewardType;
        readonly string m_DefferedId = $"REWARD_FLY_OBJ_{m_IdPostfix++}";
        readonly IDefferedLocker? m_DefferedObjLocker;

        public LockObj(eRewardType rewardType, IDefferedLocker? displayed)
        {
            (m_RewardType, m_DefferedObjLocker) = (rewardType, displayed);
            displayed?.PushLocker(m_DefferedId);
        }

        public eRewardType GetRewardType() => m_RewardType;
        public void UnLock() => m_DefferedObjLocker?.PopOnlyLocker(m_DefferedId);
    }
}
