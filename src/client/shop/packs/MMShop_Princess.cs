/// <summary>The queen beside the uppermost of her packs, while there are any.</summary>
public sealed class MMShop_Princess : Component
{
    public const string BATTLE_PACK = "BattlePack";
    public const string HOLIDAY_PACK = "HolidayPack";
    public const string SUNDAY_PACK = "SundayPack";

    /// <summary>The room for her crown.</summary>
    public SceneObject m_Crown = null!;

    /// <summary>From top to bottom.</summary>
    public SceneObject[] m_Rows = [];

    readonly HashSet<string> m_Viewers = [];
    int m_TreeVersion;

    public void PushViewer(string id)
    {
        if (m_Viewers.Add(id))
            UpdateView();
    }

    public void PopViewer(string id)
    {
        if (m_Viewers.Remove(id))
            UpdateView();
    }

    protected override void OnCreated() => UpdateView();

    protected override void OnFrame()
    {
        if (m_TreeVersion == SceneObject.TreeVersion)
            return;
        m_TreeVersion = SceneObject.TreeVersion;
        var isFirst = true;
        foreach (var row in m_Rows)
            if (row.Active && row.GetBelow<PackGoods>() is { } goods)
            {
                goods.SetSpread(!isFirst);
                isFirst = false;
            }
    }

    void UpdateView() => Object.Active = m_Crown.Active = m_Viewers.Count > 0;
}
