using static Game.eBloodsuckerAttachType;
using static Game.eBloodsuckerCreateMode;

namespace GameModel;

// Kinds that strike, withdraw, heal or bring cards onto the field, and are gone when that is done.
public sealed partial class Quillmark_bloodSuckersFacroty
{
    partial void InitActing()
    {
        Push<BS_CellAttack>(eBloodsucker.CELL_ATTACK, eCardActionType.ATTACK, OTHER_CARD, MULTIPLE);
        Push<BS_Health>(eBloodsucker.HEALTH, eCardActionType.HEALTH, ALL_CARDS, MULTIPLE);
        Push<BS_ChainAttack>(eBloodsucker.CHAIN_ATTACK, eCardActionType.ATTACK, SELF_CARD_INTERACT_WITH_OTHER, MULTIPLE, StrikesOthers);
        Push<BS_ChainAttack_moveAll>(eBloodsucker.CHAIN_ATTACK_MOVE_ALL, eCardActionType.ATTACK, SELF_CARD_INTERACT_WITH_OTHER, MULTIPLE, StrikesOthers);
        Push<BS_CircleAttack>(eBloodsucker.CIRCLE_ATTACK, eCardActionType.ATTACK, SELF_CARD_INTERACT_WITH_OTHER, MULTIPLE, StrikesOthers);
        Push<BS_retreatBack>(eBloodsucker.RETREAT_BACK, eCardActionType.MOVE, ALL_CARDS, SINGLETON_LIVELY_LAST);
        Push<BS_retreatToPos>(eBloodsucker.RETREAT_TO_POS, eCardActionType.MOVE, ALL_CARDS, SINGLETON_LIVELY_LAST);
        Push<BS_TeleportToRandomPlace>(eBloodsucker.TELEPORT_TO_RANDOM_PLACE, eCardActionType.MOVE, ALL_CARDS, SINGLETON_LIVELY_FIRST);
        Push<BS_WitcherBlow>(eBloodsucker.WITCHER_BLOW, eCardActionType.INDIVIDUAL_ABILITY, SELF_CARD, SINGLETON_LIVELY_FIRST);
        Push<BS_NecromancerCreateGhost>(eBloodsucker.NECROMANCER_CREATE_GHOST, eCardActionType.INDIVIDUAL_ABILITY, SELF_CARD, SINGLETON_LIVELY_FIRST);
        Push<BS_ShamanHealth>(eBloodsucker.SHAMAN_HEALTH, eCardActionType.INDIVIDUAL_ABILITY, SELF_CARD, SINGLETON_LIVELY_FIRST);
        Push<BS_ImpsCloning>(eBloodsucker.IMPS_CLONING, eCardActionType.INDIVIDUAL_ABILITY, SELF_CARD, SINGLETON_LIVELY_FIRST);
    }

    static eBloodsucker[] StrikesOthers() => [eBloodsucker.ATTACK];
}
