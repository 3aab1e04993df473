/// <summary>Keeps a displayed value of the profile, such as the gold, unchanged until <see cref="UnLock"/> is called.</summary>
public interface IRewardFlyObjLock
{
    RewardFlyObject.eRewardType GetRewardType();
    void UnLock();
}
