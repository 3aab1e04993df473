partial class TutorialHintCard
{
    const float WIDTH = 1101;
    const float HEIGHT = 368;
    const float CARD_Y = -418;

    /// <summary>Position of the end of the fuse, at which the card's tail points.</summary>
    const float FUSE_X = 200;

    /// <summary>Position of the drop-shaped icon beside the mana bar, at which the card's tail points.</summary>
    const float MANA_X = -504;

    [Template("TutorialFuse")]
    static SceneObject FuseLayout() => New<TutorialFuse>("TutorialFuse", "hint_fuse", FUSE_X);

    [Template("TutorialFuse2")]
    static SceneObject Fuse2Layout() => New<TutorialFuse2>("TutorialFuse2", "hint_boom", FUSE_X);

    [Template("TutorialMana")]
    static SceneObject ManaLayout()
    {
        var root = New<TutorialMana>("TutorialMana", "hint_mana", MANA_X);
        root.Get<TutorialMana>()!.m_Particle = ParticleEffect.New("Light", s_ManaLight, root);
        return root;
    }

    [Template("TutorialMana2")]
    static SceneObject Mana2Layout() => New<TutorialMana2>("TutorialMana2", "hint_mana", MANA_X);

    static SceneObject New<T>(string name, string picture, float tailX) where T : TutorialHintCard, new()
    {
        var root = UiRect.New(name, WIDTH, HEIGHT);
        root.Rect!.AnchoredPosition = new(0, CARD_Y);
        root.Add<OpacityGroup>();
        UiParts.Drawing("Back", "tooltip", root, WIDTH, HEIGHT).CornerScale = 1.28f;
        UiParts.Drawing("Tail", "tooltip_tail", root, 112).At(tailX, -24, 0.5f, 0);
        UiParts.Drawing("Picture", picture, root, 992).At(0, 20);
        var text = UiParts.Text("TapToContinue", root, 43, 600, "TUTORIAL_TAP_TO_CONTINUE").At(77, 48, 0.5f, 0);
        text.Colour = Colour.Hex("#FFF3A8");
        return root.Add<T>(card => card.m_TapToContinue = text.Object.Add<TapToContinueAlpha>()).Object;
    }

    static readonly ParticleLook[] s_ManaLight =
    [
        new()
        {
            Sprite = "fx_spark", Rate = 16, Loops = true, Shape = EmitShape.Ring, ShapeSize = new(900, 240), Life = (0.6f, 1), Size = (24, 48), Sizes = [0, 1, 0],
            Speed = (10, 50), Turn = (0, 90), Follows = true, Colours = [Colour.White, Colour.Hex("#F5B8FF")],
        },
    ];
}
