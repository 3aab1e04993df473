/// <summary>One thing that a battle has brought.</summary>
public interface IFinalFightReward
{
    void Disable();
    void SetValueText(string text);
}

public interface IFinalFightRewardChest : IFinalFightReward
{
    void SetChest(eChest chest);
}
