/// <summary>Hint card that points at the player's mana bar.</summary>
public sealed class TutorialMana() : TutorialTapCard("TUTORIAL_MANA", 0.5f)
{
    public ParticleEffect m_Particle = null!;
}
