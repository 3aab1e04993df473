/// <summary>One item in the list of what the player has won in a battle.</summary>
public interface IFinalFightReward
{
    void Disable();
    void SetValueText(string text);
}

/// <summary>The chest in the list of what the player has won in a battle.</summary>
public interface IFinalFightRewardChest : IFinalFightReward
{
    void SetChest(eChest chest);
}

/// <summary>Shows a reward as an icon with a text, such as the number of gold coins.</summary>
public sealed class FinalFightReward : Component, IFinalFightReward
{
    public Label m_TextValue = null!;

    public void Disable() => Object.Active = false;
    public void SetValueText(string text) => m_TextValue.Text = text;

    protected override void OnCreated() => Assert.Check(m_TextValue is not null, "FinalFightReward.Awake m_TextValue != null");
}
