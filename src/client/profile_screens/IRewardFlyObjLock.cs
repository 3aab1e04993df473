/// <summary>Holds a value of the profile as it is shown, until its reward has arrived.</summary>
public interface IRewardFlyObjLock
{
    RewardFlyObject.eRewardType GetRewardType();
    void UnLock();
}
