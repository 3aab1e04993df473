/// <summary>Whether the player wants to see the opponent's smiles. Kept on the device.</summary>
public interface ISmileChatActiveState
{
    bool pr_IsActive { get; set; }

    /// <summary>Raised by each setting, also of the same value.</summary>
    event Action<bool>? ev_OnChangeState;
}
