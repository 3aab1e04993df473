using ProfConfig;

namespace GameModel;

/// <summary>
/// Strikes without a push. At the start of its player's turn, it heals the other cards of its side a little. When it dies, a wave
/// heals them completely.
/// </summary>
public sealed class Card_Shaman : WaveSender
{
    public enum eStateHealingOnStartTurn
    {
        HEALING,
        COMPLETE,
    }

    eStateHealingOnStartTurn m_StateHealingOnStartTurn;

    protected override IterResult StartPlayerTurnIteration_w()
    {
        if (GetModelContext().GetTurnContext()!.GetCurTurnPlayer() != GetPlayer() || m_StateHealingOnStartTurn != eStateHealingOnStartTurn.HEALING)
            return IterConst.DO_NOTHING;
        m_StateHealingOnStartTurn = eStateHealingOnStartTurn.COMPLETE;
        return IsCanUseIndividualAbility() && HealOthers() ? IterConst.SOME_WORK : IterConst.DO_NOTHING;
    }

    bool HealOthers() => TryToCreateBloodsuckerOnMe<BS_ShamanHealingOnStartTurn>(healing =>
        healing.Init(GetCardConfigModule<ShamanModule>().GetAdditionalHealthOnStartTurn(GetCardSoul().GetCardInfo().GetLevel())));

    protected override IterResult EndMainSimulationIteration_w()
    {
        m_StateHealingOnStartTurn = eStateHealingOnStartTurn.HEALING;
        return base.EndMainSimulationIteration_w();
    }

    protected override void SendWave_w() =>
        TryToCreateBloodsuckerOnMe<BS_ShamanHealth>(wave => wave.Init(GetCardConfigModule<ShamanModule>().pr_RegenerateHealth, RemoveSelf));
}
