/// <summary>List of countries and regions from which the player chooses one. Its items are their codes.</summary>
public sealed class ClanRegionsList : RecyclingList<string>
{
    const float HEIGHT = 124;

    public Action<string> m_Clbk = null!;

    protected override float CollectItemSize(string item) => HEIGHT;

    protected override ItemHolder CreateViewsHolder(int itemIndex)
    {
        var row = UiParts.Drawing("Region", "row", ViewsParent, 0, HEIGHT).Across();
        row.CatchesPointer = true;
        UiParts.Text("Name", row.Object, 48, 0).Across(40, 40).Object.Add<LanguageStr>();
        ItemHolder holder = new();
        holder.Init(row.Rect!);
        row.Object.Add<JXButton>(b => (b.m_IsScaleAnimActive, b.m_OnClick) = (false, () => m_Clbk(Items[holder.ItemIndex])));
        return holder;
    }

    protected override void UpdateViewsHolder(ItemHolder holder) =>
        holder.Root.Object.Find("Name")!.Get<LanguageStr>()!.SetNewTextId(Countries.GetNameInStrings(Items[holder.ItemIndex]));
}
