/// <summary>A shot on its way.</summary>
public interface IConcreteFxArcherAttack
{
    void StopImmediatelly();
}
