/// <summary>Base class for a section of the shop. It has one tile for each offer.</summary>
public abstract class ShopSection<TTile, TSlot> : Component where TTile : ShopTile<TSlot> where TSlot : class
{
    public SceneObject m_Container = null!;
    public TTile m_SlotPrefab = null!;

    protected readonly List<TTile> m_Slots = [];

    protected abstract IEnumerable<TSlot> GetOffers();

    public void UpdateSlots()
    {
        foreach (IShopTile tile in m_Slots)
            tile.Destroy();
        m_Slots.Clear();
        foreach (var offer in GetOffers())
        {
            var tile = m_SlotPrefab.Copy(m_Container);
            tile.Init(offer);
            m_Slots.Add(tile);
        }
    }

    protected override void OnStart() => UpdateSlots();
}
