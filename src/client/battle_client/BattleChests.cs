using System.Numerics;
using Prof;
using Quillmark.Engine;

/// <summary>The row of chests won in battles.</summary>
public sealed class BattleChests : Component
{
    static BattleChests? m_Inst;

    public BattleChest_slot[] m_Slots = [];

    public static bool TryToGetPosition(int slotIndex, out Vector2 pos)
    {
        pos = m_Inst?.m_Slots[slotIndex].Object.World.Translation ?? default;
        return m_Inst is not null;
    }

    public void OnSlotClick(int index)
    {
        var state = ProfileManager.Inst!.MyProf.pr_ChestStack.GetSlot(index)!.pr_Deffered.pr_State;
        if (state != eChestSlotState.EMPTY)
            ComingSoon.Tell();
    }

    protected override void OnCreated() => m_Inst = this;

    protected override void OnDestroyed()
    {
        Assert.Check(m_Inst == this, "BattleChests.OnDestroy m_Inst != this");
        if (m_Inst == this)
            m_Inst = null;
    }
}
