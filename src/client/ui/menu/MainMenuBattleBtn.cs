using Prof;
using Quillmark.Engine;
using ZORIZ;

/// <summary>Starts a battle of its kind.</summary>
public sealed class MainMenuBattleBtn : Component
{
    const string CANT_BATTLE = "TUTORIAL_MM_CANT_BATTLE";

    public bool m_IsTraining;

    public void OnClickBtn()
    {
        var prof = ProfileManager.Inst!.MyProf;
        if (prof.pr_Tutorial.pr_State.pr_State != eTutorialState.COMPLETE && !prof.pr_ChestStack.pr_IsHasEmptySlot)
        {
            TextHintsManager.Inst?.Create(0, CANT_BATTLE, StringManager.GetInst().GetString(CANT_BATTLE));
            return;
        }
        ComingSoon.Tell();
    }
}
