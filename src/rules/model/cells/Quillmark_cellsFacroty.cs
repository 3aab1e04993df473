namespace GameModel;

/// <summary>Registers all types of special cell.</summary>
public sealed class Quillmark_cellsFacroty : CellFacroty
{
    protected override void Init()
    {
        Push<Cell_HunterTrap>(eCell.HUNTER_TRAP);
        Push<Cell_SkeletonGrave>(eCell.SCELETON_GRAVE);
        Push<Cell_FlameFireSimple>(eCell.FLAME_FIRE_SIMPLE);
        Push<Cell_FlameFireDeth>(eCell.FLAME_FIRE_DETH);
        Push<Cell_GolemStone>(eCell.GOLEM_STONE);
        Push<Cell_DruidThorns>(eCell.DRUID_THORNS);
        Push<Cell_SlugSlime>(eCell.SLUG_SLIME);
        Push<Cell_SpiderNet>(eCell.SPIDER_NET);
        Push<Cell_PoisonSpikesThorns>(eCell.POISON_SPIKES_THORNS);
        Push<Cell_Mine>(eCell.MINE);
    }
}
