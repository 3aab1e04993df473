using Deffered;

partial class RewardFlyObject
{
    sealed class LockObj : IRewardFlyObjLock
    {
        static int m_IdPostfix;

        readonly eRewardType m_RewardType;
        readonly string m_DefferedId = $"REWARD_FLY_OBJ_{m_IdPostfix++}";
        readonly IDefferedLocker? m_DefferedObjLocker;

        public LockObj(eRewardType rewardType, IDefferedLocker? shown)
        {
            (m_RewardType, m_DefferedObjLocker) = (rewardType, shown);
            shown?.PushLocker(m_DefferedId);
        }

        public eRewardType GetRewardType() => m_RewardType;
        public void UnLock() => m_DefferedObjLocker?.PopOnlyLocker(m_DefferedId);
    }
}
