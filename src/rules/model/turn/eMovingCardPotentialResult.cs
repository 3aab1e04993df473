namespace GameModel;

public enum eMovingCardPotentialResult
{
    INTERACT_WITH_SELF_CARD = 0,
    ENEMY_CARD = 1,
    SIMPLE_MOVE = 2,
    ANOTHER = 3,
    _END = 4,
}
