namespace Game;

/// <summary>A player's ultimate and the mana that it needs.</summary>
public interface IUltimateInfo
{
    eUltimate GetUltimateType();
    float GetNeededMana();
    NetMessage Serialize();
}
