namespace GameModel;

/// <summary>The kinds of behaviour of this game.</summary>
public sealed partial class Quillmark_bloodSuckersFacroty : BloodsuckerFacroty
{
    protected override void Init()
    {
        Push<BS_Move>(eBloodsucker.MOVE, eCardActionType.MOVE, eBloodsuckerAttachType.ALL_CARDS, eBloodsuckerCreateMode.SINGLETON_LIVELY_LAST);
        Push<BS_Attack>(eBloodsucker.ATTACK, eCardActionType.ATTACK, eBloodsuckerAttachType.OTHER_CARD, eBloodsuckerCreateMode.MULTIPLE);
        Push<BS_WaitIterations>(eBloodsucker.WAIT_ITERATIONS, eCardActionType.MISC, eBloodsuckerAttachType.ALL_CARDS, eBloodsuckerCreateMode.MULTIPLE);
        Push<BS_retreatPerpendicularly>(eBloodsucker.RETREAT_PERPENDICULARLY, eCardActionType.MOVE, eBloodsuckerAttachType.ALL_CARDS, eBloodsuckerCreateMode.SINGLETON_LIVELY_LAST);
        InitActing();
        InitLasting();
    }

    partial void InitActing();
    partial void InitLasting();
}
