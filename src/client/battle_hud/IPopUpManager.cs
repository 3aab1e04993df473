/// <summary>Says what the battle is at: whose turn it is, and what counts double from now on.</summary>
public interface IPopUpManager
{
    void ShowYouTurnMessage();
    void ManaX2Message();
    void DamageX2Message();
    void ShowOpponentTurnMessage();
    void ShowOvertimeMessage();

    /// <summary>The battle is over: no further turn is announced.</summary>
    void End();
}
