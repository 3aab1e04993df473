using Game;
using static Game.eBloodsuckerAttachType;
using static Game.eBloodsuckerCreateMode;

namespace GameModel;

// Kinds that change what a card is or may do, for some turns or for good.
public sealed partial class Quillmark_bloodSuckersFacroty
{
    partial void InitLasting()
    {
        Push<BS_Ghost>(eBloodsucker.GHOST, eCardActionType.NET, OTHER_CARD, SINGLETON_LIVELY_FIRST);
    }
}
