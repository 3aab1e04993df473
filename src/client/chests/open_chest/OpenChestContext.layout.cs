using Quillmark.Engine;

namespace OChest;

partial class OpenChestContext
{
    const float CHEST_Y = -470;
    const float CARD_Y = 130;
    const float FRAME_SIZE = 400;
    const float PICTURE_SIZE = 330;

    /// <summary>From the card's place down into the chest.</summary>
    const float OUT_OF_CHEST = CHEST_Y - CARD_Y;

    public static OpenChest New(SceneObject parent)
    {
        var root = UiRect.New("Chest", 0, 0, parent);
        var group = root.Add<OpacityGroup>();

        var mover = UiRect.New("Base", 0, 0, root);
        mover.Rect!.AnchoredPosition = new(0, CHEST_Y);
        var glow = UiParts.Drawing("Glow", "fx_glow", mover, 900);
        glow.Colour = Colour.Hex("#FFD95AB0");
        glow.Object.Add<Lively>(static l => (l.m_Life, l.m_Strength, l.m_Period) = (Lively.eLife.PULSE, 0.07f, 1.7f));
        var body = UiRect.New("Body", 0, 0, mover);
        var chest = UiRect.New("Lid", 0, 0, body);
        Picture("Closed");
        Picture("Opened").Active = false;
        var flash = UiParts.Drawing("Flash", "fx_glow", chest, 620).At(0, 90);
        flash.Colour = Colour.Hex("#FFF6C8");
        flash.IsAdditive = true;
        flash.Object.Active = false;
        ClipsOfChest(body.Add<KeyframePlayer>());

        var plate = UiRect.New("Count", 0, 0, mover);
        plate.Rect!.AnchoredPosition = new(250, -130);
        UiParts.Drawing("Plate", "badge_player", plate, 150);
        var count = UiParts.Text("Number", plate, 78, 110).At(0, 4);

        var place = UiRect.New("CardPlace", 0, 0, root);
        place.Rect!.AnchoredPosition = new(0, CARD_Y);
        var card = UiRect.New("Shown", 0, 0, place);
        var rays = UiParts.Drawing("Rays", "TitleRays", card, 1000);
        rays.Object.Add<Lively>(static l => (l.m_Life, l.m_Strength) = (Lively.eLife.TURN, 14));
        var legendary = ParticleEffect.New("Legendary", s_Legendary, card);
        legendary.PlaysWhenActivated = false;
        var frame = UiParts.Drawing("Frame", "frame_common", card, FRAME_SIZE);
        var picture = UiParts.Drawing("Picture", "icon_gold", card, PICTURE_SIZE, PICTURE_SIZE).At(0, 4);
        var sparkle = ParticleEffect.New("Sparkle", s_Sparkle, card);
        sparkle.PlaysWhenActivated = false;
        var text = UiParts.Text("Amount", card, 104, 460).At(0, -252);
        (text.Colour, text.LowerColour) = (Colour.Hex("#FFF7C0"), Colour.Hex("#FFC63A"));
        var player = place.Add<KeyframePlayer>();
        ClipsOfCard(player);
        place.Active = false;

        var context = root.Add<OpenChestContext>(c =>
        {
            (c.m_ChestAnim, c.m_ChestBaseTransform, c.m_CanvasGroup) = (body.Get<KeyframePlayer>()!, mover, group);
            (c.m_CardNumBase, c.m_ChestItemsCount) = (plate, count);
            (c.m_Card, c.m_Frame, c.m_CardImg, c.m_Rays, c.m_CardText) = (player, frame, picture, rays, text);
            (c.m_LegendaryEff, c.m_CardParticle) = (legendary, sparkle);
        });
        return root.Add<OpenChest>(c => c.m_Context = context);

        SceneObject Picture(string name)
        {
            var drawing = UiParts.Drawing(name, "WoodenChestCloseIcon", chest, 520, 520);
            // Squeezed against the floor.
            drawing.Rect!.Pivot = new(0.5f, 0.1f);
            return drawing.Object;
        }
    }

    static void ClipsOfChest(KeyframePlayer player) => player
        .Add(new KeyframeClip("chest_show", 1.15f)
            .Place("Lid", Ease.In, (0, 0, 1500), (0.32f, 0, 0))
            .Scale("Lid", Ease.Smooth, (0, 0.9f, 1.12f), (0.32f, 0.95f, 1.05f), (0.4f, 1.18f, 0.8f), (0.52f, 0.95f, 1.07f), (0.62f, 1, 1), (0.84f, 1, 1),
                (0.96f, 1.14f, 0.84f), (1.02f, 0.92f, 1.14f), (1.15f, 1, 1))
            .Turn("Lid", Ease.Smooth, (0.62f, 0), (0.67f, 5), (0.73f, -5), (0.79f, 4), (0.84f, 0))
            .Active("Closed", (0, true), (1, false)).Active("Opened", (0, false), (1, true))
            .Active("Flash", (0, false), (0.98f, true)).Opacity("Flash", Ease.Out, (0.98f, 0), (1.02f, 1), (1.15f, 0)))
        .Add(Open("chest_idle", 1.6f).Scale("Lid", Ease.Smooth, (0, 1, 1), (0.8f, 1.015f, 0.975f), (1.6f, 1, 1)))
        .Add(Open("chest_tap", 0.12f).Scale("Lid", Ease.Out, (0, 1, 1), (0.12f, 1.16f, 0.82f)))
        .Add(Open("chest_action", 0.5f)
            .Scale("Lid", Ease.Smooth, (0, 1.16f, 0.82f), (0.1f, 0.9f, 1.16f), (0.24f, 1.07f, 0.94f), (0.36f, 0.98f, 1.02f), (0.5f, 1, 1))
            .Place("Lid", Ease.Smooth, (0, 0, 0), (0.12f, 0, 46), (0.24f, 0, 0))
            .Active("Flash", (0, true), (0.36f, false)).Opacity("Flash", Ease.Out, (0, 0), (0.06f, 1), (0.36f, 0)))
        .Add(Open("chest_hide", 0.3f).Scale("Lid", Ease.Smooth, (0, 1, 1), (0.14f, 1.05f, 0.93f), (0.3f, 1, 1)));

    static KeyframeClip Open(string name, float duration) => new KeyframeClip(name, duration).Active("Closed", (0, false)).Active("Opened", (0, true));

    static void ClipsOfCard(KeyframePlayer player) => player
        .Add(new KeyframeClip("card_show", 0.45f)
            .Place("Shown", Ease.Out, (0, 0, OUT_OF_CHEST), (0.24f, 0, 60), (0.45f, 0, 0))
            .Scale("Shown", Ease.Smooth, (0, 0.15f), (0.24f, 1.12f), (0.45f, 1))
            .Turn("Shown", Ease.Out, (0, -30), (0.3f, 4), (0.45f, 0)))
        .Add(new KeyframeClip("card_show_precious", 0.75f)
            .Place("Shown", Ease.Out, (0, 0, OUT_OF_CHEST), (0.4f, 0, 110), (0.75f, 0, 0))
            .Scale("Shown", Ease.Smooth, (0, 0.15f), (0.4f, 1.3f), (0.6f, 0.94f), (0.75f, 1))
            .Turn("Shown", Ease.Out, (0, -360), (0.55f, 5), (0.75f, 0)))
        .Add(new KeyframeClip("card_idle", 2).Place("Shown", Ease.Smooth, (0, 0, 0), (1, 0, 12), (2, 0, 0)))
        .Add(new KeyframeClip("card_hide", 0.2f).Scale("Shown", Ease.In, (0, 1), (0.2f, 0)));

    static readonly ParticleLook[] s_Sparkle =
    [
        new()
        {
            Sprite = "fx_spark", Rate = 9, Loops = true, Shape = EmitShape.Box, ShapeSize = new(430, 430), Life = (0.5f, 1.1f),
            Size = (40, 90), Sizes = [0, 1, 0], Speed = (30, 120), Spread = 360, Spin = (-90, 90), Colours = [Colour.White, Colour.Hex("#FFE97A")], Follows = true,
        },
    ];

    static readonly ParticleLook[] s_Legendary =
    [
        new()
        {
            Sprite = "fx_spark", Delay = 0.35f, Count = 44, Shape = EmitShape.Ring, ShapeSize = new(160, 160), Life = (0.7f, 1.5f), Drag = 2.2f,
            Size = (60, 150), Sizes = [1, 0.8f, 0], Speed = (500, 1300), Spin = (-180, 180), Colours = [Colour.White, Colour.Hex("#FFE97A"), Colour.Hex("#FF9E2A")], Follows = true,
        },
    ];
}
