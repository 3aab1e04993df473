using Deffered;
using NetWork;

namespace Prof;

public sealed partial class ChestSlot
{
    /// <summary>The stored and the displayed state of a slot. The displayed state can be kept unchanged until an animation ends.</summary>
    public sealed class DefferedChestSlot : IDefferedChestSlot
    {
        readonly EnumState<eChestSlotState> m_State;

        public DefferedChestSlot(int index, IDataObject dataObject)
        {
            pr_Index = index;
            m_State = dataObject.State<eChestSlotState>("state");
            m_State.pr_Deffered.ev_Change += state => ev_OnChangeState?.Invoke(index, state);
        }

        public event dOnUpdateChestSlotState? ev_OnChangeState;

        public int pr_Index { get; }
        public eChestSlotState pr_State => m_State.pr_Deffered.pr_State;

        public eChestSlotState pr_RealState
        {
            get => m_State.pr_State;
            set => m_State.pr_State = value;
        }

        public void PushDefferedLocker(string id) => m_State.PushLocker(id);
        public void PopDefferedLocker(string id) => m_State.PopLocker(id);
    }
}
