namespace Prof;

public sealed partial class ProfilerShop(ICounterTimeStamp counterTimeStamp, IProfileParams config) : ProfilerBase("prof_shop"), IProfilerShopWrite
{
    public IProfCardShopWrite pr_CardShop { get; private set; } = null!;
    public IProfBattlePacksShop pr_BattlePacks { get; private set; } = null!;

    protected override void OnInit()
    {
        pr_CardShop = new CardShop(pr_MyDataObject.GetDataObjOrCreate("card_shop"), counterTimeStamp, config);
        pr_BattlePacks = new ProfBattlePacksShop(pr_MyDataObject.GetDataObjOrCreate("battle_packs"), counterTimeStamp);
    }
}
