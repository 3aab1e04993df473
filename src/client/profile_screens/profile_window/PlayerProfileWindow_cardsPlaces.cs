using System.Numerics;

/// <summary>The places for the cards of the shown deck.</summary>
public sealed class PlayerProfileWindow_cardsPlaces : Component
{
    public Image[] m_Slots = [];

    int m_NextSlotIndex;

    /// <summary>Adds a card in the next free place.</summary>
    public void PushCard(eCard card, int lvl, bool isMaxLvl, PlayerProfileWindow_card template)
    {
        if (m_NextSlotIndex >= m_Slots.Length)
        {
            Assert.Check(false, "PlayerProfileWindow_cardsPlaces.PushCard: all slots used");
            return;
        }
        var slot = m_Slots[m_NextSlotIndex++];
        var view = template.Copy();
        view.Init(card, lvl, isMaxLvl, slot.Object);
        slot.Enabled = false;
        view.Object.LocalScale = Vector2.One;
    }
}
