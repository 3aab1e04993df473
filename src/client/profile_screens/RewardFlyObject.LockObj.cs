using Deffered;

partial class RewardFlyObject
{
    /// <summary>The lock of one displayed value. The lock for quest points does nothing, because they have no displayed value.</summary>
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
