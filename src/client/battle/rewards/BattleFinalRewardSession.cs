public interface IBattleFinalRewardSession
{
    /// <summary>Null when there is none.</summary>
    IBattleFinalReward? Get();
    void Push(IBattleFinalReward reward);
    void Clear();
}

/// <summary>Carries the last battle's reward to the main menu.</summary>
public sealed class BattleFinalRewardSession : IBattleFinalRewardSession
{
    IBattleFinalReward? m_BattleFinalReward;

    public static IBattleFinalRewardSession Inst { get; } = new BattleFinalRewardSession();

    public IBattleFinalReward? Get() => m_BattleFinalReward;
    public void Push(IBattleFinalReward reward) => m_BattleFinalReward = reward;
    public void Clear() => m_BattleFinalReward = null;
}
