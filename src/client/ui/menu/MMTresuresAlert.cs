/// <summary>Shows a number on the chests button: the chests that can be opened, plus one if the player could start to unlock another.</summary>
public sealed class MMTresuresAlert : Component
{
    public Label m_Text = null!;
    public SceneObject m_Icon = null!;
    public SceneObject m_ActiveButton = null!;
    public SceneObject m_NotActiveButton = null!;

    IProfileWrite m_Prof = null!;

    protected override void OnCreated()
    {
        m_Prof = MyProf;
        var skullChest = m_Prof.pr_ChestKing.pr_Deffered;
        Subscriptions.Add(() => skullChest.ev_OnUpdateState += OnSkullChest, () => skullChest.ev_OnUpdateState -= OnSkullChest);
        for (var i = 0; i < m_Prof.pr_ChestStack.pr_SlotCount; i++)
        {
            var slot = m_Prof.pr_ChestStack.GetSlot(i)!.pr_Deffered;
            Subscriptions.Add(() => slot.ev_OnChangeState += OnSlot, () => slot.ev_OnChangeState -= OnSlot);
        }
        Refresh();
    }

    void OnSkullChest(eChestKingState state) => Refresh();
    void OnSlot(int index, eChestSlotState state) => Refresh();

    void Refresh()
    {
        var count = m_Prof.pr_ChestKing.pr_Deffered.pr_State == eChestKingState.FULL_CROWNS ? 1 : 0;
        var (isUnlocking, isWaiting) = (false, false);
        for (var i = 0; i < m_Prof.pr_ChestStack.pr_SlotCount; i++)
        {
            var state = m_Prof.pr_ChestStack.GetSlot(i)!.pr_State;
            count += state == eChestSlotState.CHEST_OPENED ? 1 : 0;
            isUnlocking |= state == eChestSlotState.CHEST_OPEN_PROC;
            isWaiting |= state == eChestSlotState.CHEST_CLOSED;
        }
        count += isWaiting && !isUnlocking ? 1 : 0;
        m_Text.Text = count.Text();
        m_Icon.Active = m_ActiveButton.Active = count > 0;
        m_NotActiveButton.Active = count == 0;
    }
}
