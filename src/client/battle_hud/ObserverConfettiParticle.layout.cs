partial class ObserverConfettiParticle
{
    [Template("BlueConfetti")]
    static SceneObject BlueLayout() => New("BlueConfetti", Colour.Hex("#3FB8FF"), Colour.Hex("#9BE7FF"), Colour.Hex("#FFF3B0"));

    [Template("RedConfetti")]
    static SceneObject RedLayout() => New("RedConfetti", Colour.Hex("#FF5468"), Colour.Hex("#FFB3A0"), Colour.Hex("#FFF3B0"));

    static SceneObject New(string name, params Colour[] colours)
    {
        var root = new SceneObject(name);
        ParticleEffect.New("Confetti", ParticleLooks.Confetti(colours), root);
        root.Add<ObserverConfettiParticle>();
        return root;
    }
}
