using Game;

namespace GameModel;

public sealed partial class Quillmark_cardsFactory
{
    partial void InitDeckCards()
    {
        Push<Card_Archer>(eCard.ARCHER);
        Push<Card_LightningMage>(eCard.LIGHTNING_MAGE);
        Push<Card_Mage>(eCard.MAGE);
        Push<Card_OldKnight>(eCard.OLD_KNIGHT);
        Push<Card_Elf>(eCard.ELF);
        Push<Card_Illusionist>(eCard.ILLUSIONIST);
        Push<Card_Cyclop>(eCard.CYCLOP);
        Push<Card_Hunter>(eCard.HUNTER);
        Push<Card_Flame>(eCard.FLAME);
        Push<Card_Mistress>(eCard.MISTRESS);
        Push<Card_Golem>(eCard.GOLEM);
        Push<Card_Necromancer>(eCard.NECROMANCER);
        Push<Card_Giant>(eCard.GIANT);
        Push<Card_Imps>(eCard.IMPS);
        Push<Card_Monk>(eCard.MONK);
        Push<Card_DarkKnight>(eCard.DARK_KNIGHT);
        Push<Card_Genie>(eCard.GENIE);
        Push<Card_Dryad>(eCard.DRYAD);
        Push<Card_Druid>(eCard.DRUID);
        Push<Card_Mummy>(eCard.MUMMY);
        Push<Card_Assassin>(eCard.ASSASSIN);
        Push<Card_Ninja>(eCard.NINJA);
        Push<Card_Darkness>(eCard.DARKNESS);
        Push<Card_LightElemental>(eCard.LIGHT_ELEMENTAL);
    }
}
