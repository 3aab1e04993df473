/// <summary>Whether the result is settled, so that the player may leave the battle.</summary>
public interface IFinalFightWindowCloseState
{
    bool pr_IsCloseAvailable { get; }
}
