namespace GameModel;

/// <summary>Lists the class of each type of card.</summary>
public sealed class Quillmark_cardsFactory : CardFacroty
{
    protected override void Init()
    {
        Push<Card_Dwarf>(eCard.DWARF);
        Push<Card_Goblin>(eCard.GOBLIN);
        Push<Card_Archer>(eCard.ARCHER);
        Push<Card_LightningMage>(eCard.LIGHTNING_MAGE);
        Push<Card_Mage>(eCard.MAGE);
        Push<Card_Warrior>(eCard.WARRIOR);
        Push<Card_OldKnight>(eCard.OLD_KNIGHT);
        Push<Card_Witch>(eCard.WITCH);
        Push<Card_Elf>(eCard.ELF);
        Push<Card_Illusionist>(eCard.ILLUSIONIST);
        Push<Card_Cyclop>(eCard.CYCLOP);
        Push<Card_Hunter>(eCard.HUNTER);
        Push<Card_Ork>(eCard.ORK);
        Push<Card_Vampire>(eCard.VAMPIRE);
        Push<Card_Skeleton>(eCard.SKELETON);
        Push<Card_Flame>(eCard.FLAME);
        Push<Card_Prince>(eCard.PRINCE);
        Push<Card_Thief>(eCard.THIEF);
        Push<Card_Overlord>(eCard.OVERLORD);
        Push<Card_Mistress>(eCard.MISTRESS);
        Push<Card_Tornado>(eCard.TORNADO);
        Push<Card_Witcher>(eCard.WITCHER);
        Push<Card_Necromancer>(eCard.NECROMANCER);
        Push<Card_Shaman>(eCard.SHAMAN);
        Push<Card_Werewolf>(eCard.WEREWOLF);
        Push<Card_Giant>(eCard.GIANT);
        Push<Card_Golem>(eCard.GOLEM);
        Push<Card_Imps>(eCard.IMPS);
        Push<Card_Monk>(eCard.MONK);
        Push<Card_Paladin>(eCard.PALADIN);
        Push<Card_DarkKnight>(eCard.DARK_KNIGHT);
        Push<Card_Warlord>(eCard.WARLORD);
        Push<Card_Genie>(eCard.GENIE);
        Push<Card_Dryad>(eCard.DRYAD);
        Push<Card_Druid>(eCard.DRUID);
        Push<Card_Mummy>(eCard.MUMMY);
        Push<Card_Assassin>(eCard.ASSASSIN);
        Push<Card_Ninja>(eCard.NINJA);
        Push<Card_Darkness>(eCard.DARKNESS);
        Push<Card_Succubus>(eCard.SUCCUBUS);
        Push<Card_WaterElemental>(eCard.WATER_ELEMENTAL);
        Push<Card_LightElemental>(eCard.LIGHT_ELEMENTAL);
        Push<Card_PrinceOfSilence>(eCard.PRINCE_OF_SILENCE);
        Push<Card_Slug>(eCard.SLUG);
        Push<Card_Spider>(eCard.SPIDER);
        Push<Card_SysScarab>(eCard.SYS_SCARAB);
        Push<Card_SysRay>(eCard.SYS_RAY);
        Push<Card_SysImp>(eCard.SYS_IMP);
        Push<Card_SysStone>(eCard.SYS_STONE);
    }
}
