/// <summary>Keeps a displayed value of the profile, such as the gold, unchanged until the reward has flown to it.</summary>
public interface IRewardFlyObjLock
{
    RewardFlyObject.eRewardType GetRewardType();
    void UnLock();
}
