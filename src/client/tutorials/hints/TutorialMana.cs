/// <summary>Shows where mana gathers.</summary>
public sealed class TutorialMana() : TutorialTapCard("TUTORIAL_MANA", 0.5f)
{
    public ParticleEffect m_Particle = null!;
}
