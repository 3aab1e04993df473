using Game;

namespace GameModel;

public sealed partial class Quillmark_cardsFactory
{
    partial void InitMoreCards()
    {
        Push<Card_PrinceOfSilence>(eCard.PRINCE_OF_SILENCE);
        Push<Card_Shaman>(eCard.SHAMAN);
        Push<Card_Ork>(eCard.ORK);
        Push<Card_Overlord>(eCard.OVERLORD);
        Push<Card_Paladin>(eCard.PALADIN);
        Push<Card_Prince>(eCard.PRINCE);
        Push<Card_Slug>(eCard.SLUG);
        Push<Card_Spider>(eCard.SPIDER);
        Push<Card_Skeleton>(eCard.SKELETON);
        Push<Card_Tornado>(eCard.TORNADO);
        Push<Card_Thief>(eCard.THIEF);
        Push<Card_Vampire>(eCard.VAMPIRE);
        Push<Card_Werewolf>(eCard.WEREWOLF);
        Push<Card_Warlord>(eCard.WARLORD);
        Push<Card_Warrior>(eCard.WARRIOR);
        Push<Card_Witcher>(eCard.WITCHER);
        Push<Card_Witch>(eCard.WITCH);
        Push<Card_WaterElemental>(eCard.WATER_ELEMENTAL);
        Push<Card_SysImp>(eCard.SYS_IMP);
        Push<Card_SysRay>(eCard.SYS_RAY);
        Push<Card_SysScarab>(eCard.SYS_SCARAB);
        Push<Card_SysStone>(eCard.SYS_STONE);
    }
}
