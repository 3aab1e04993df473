// Parts that exist only in replays and for spectators, such as the cards that each side has played, and the exit button.
partial class BattleHud
{
    const int DECK_SIZE = 10;

    /// <summary>
    /// Vertical distance between the middle of the field and each row of played cards. A zoomed-in camera would not show these rows, but for
    /// spectators the camera doesn't zoom in.
    /// </summary>
    const float PLAYED_CARDS_Y = 1125;

    void AddWatched(SceneObject root, GameplayMediatorClient mediator)
    {
        m_CardStackView.m_BubbleBtn.Active = false;
        var own = m_CardStackView.Object;
        var name = UiParts.Text("Name", own, 68, 700).At(-147, -786);
        mediator.m_ReplayPlayerName = name.Object.Add<ReplaysPlayerName>(n => n.m_SelfText = name);
        var clan = UiParts.Text("ClanName", own, 40, 700).At(-147, -862);
        clan.Colour = Colour.Hex("#E6ECFF");
        mediator.m_PlayerNameTiny = clan.Object.Add<ClanNameTiny>();
        mediator.m_CardStackForWatch_player1 = WatchedCards(own, -PLAYED_CARDS_Y);

        var opponent = m_OpponentInfo_manipulator.Object;
        mediator.m_CardStackForWatch_player2 = WatchedCards(opponent, PLAYED_CARDS_Y);
        mediator.m_OpponentManaProgress = WatchedMana(opponent);

        var exit = UiParts.Drawing("Exit", "button_close", root, 116).At(172, 950);
        exit.Alpha = 0;
        var button = exit.Object.Add<JXButton>(static b => b.m_IsChangeColorOnDisableWithoutSprite = false);
        button.m_OnClick = exit.Object.Add<ReplayExitBtn>(e => e.m_GameplayMediator = mediator).OnClick;

        Cheer(isBlue: true, -640);
        Cheer(isBlue: false, 640);

        // The button is offset from its root, because WatchConfetti moves the root: to the origin to show the button, far away to hide it.
        void Cheer(bool isBlue, float y)
        {
            var cheer = UiRect.New(isBlue ? "CheerBlue" : "CheerRed", 0, 0, root);
            var cheers = cheer.Add<WatchConfetti>(c => (c.m_GameplayMediator, c.m_IsBlue) = (mediator, isBlue));
            var back = UiParts.Drawing("Button", isBlue ? "button_blue" : "button_red", cheer, 110, 110).At(-505, y);
            UiParts.Drawing("Icon", "heart", back.Object, 64).At(0, 6);
            back.Object.Add<JXButton>().m_OnClick = cheers.OnClick;
        }
    }

    static CardStackForWatch WatchedCards(SceneObject parent, float y)
    {
        const float size = 114;
        var row = UiRect.New("SeenCards", size * DECK_SIZE, size, parent);
        row.Rect!.AnchoredPosition = new(0, y);
        var cards = new CardStackForWatch_card[DECK_SIZE];
        for (var i = 0; i < DECK_SIZE; i++)
        {
            var root = UiRect.New("Card" + i, size, size, row);
            root.Rect!.AnchoredPosition = new(size * (i - (DECK_SIZE - 1) / 2f), 0);
            var empty = UiParts.Drawing("Empty", "card_slot", root, size);
            var seen = UiRect.New("Seen", size, size, root);
            UiParts.Drawing("Frame", "frame_common", seen, size);
            var picture = UiParts.Drawing("Picture", "card_slot", seen, size * 0.86f).At(0, -size * 0.05f);
            var drop = UiParts.Drawing("Drop", "icon_mana", seen, size * 0.4f).At(size * 0.34f, size * 0.3f);
            var mana = UiParts.Text("Mana", drop.Object, size * 0.27f, size * 0.4f).At(0, -size * 0.03f);
            seen.Active = false;
            cards[i] = root.Add<CardStackForWatch_card>(c =>
            {
                c.m_CardsTee = Drawings(root);
                (c.m_CardImg, c.m_ManaDropBack, c.m_ManaCount, c.m_EmptyBack) = (picture, seen, mana, empty.Object);
            });
        }
        return row.Add<CardStackForWatch>(c => c.m_Cards = cards);
    }

    static ManaProgress WatchedMana(SceneObject parent)
    {
        var root = UiRect.New("Mana", 400, 80, parent);
        root.Rect!.AnchoredPosition = new(-360, 848);
        UiParts.Drawing("BarBack", "bar_back", root, 270, 50).At(-30, 0);
        var fill = UiParts.Drawing("BarFill", "bar_fill_mana", root, 258, 38).At(-30, 0);
        UiParts.Drawing("Drop", "icon_mana", root, 62).At(-166, 2);
        var count = UiParts.Text("Count", root, 34, 200).At(-24, 0);
        var ready = ParticleEffect.New("Ready", ParticleLooks.Glow(Colour.Hex("#FFF6A8"), Colour.Hex("#FFB02E")), root, 0.5f);
        ready.Object.LocalPosition = new(146, 0, 0);
        ready.Object.Active = false;
        var icon = UiParts.Drawing("Ultimate", "ult_meteor_rain", root, 72).At(146, 4);
        UiParts.Drawing("Badge", "badge_enemy", root, 38).At(174, -18);
        var level = UiParts.Text("Level", root, 21, 34).At(174, -18);
        return root.Add<ManaProgress>(m =>
        {
            m.m_UltimatesTee = Drawings(root);
            (m.m_ProgressImage, m.m_ManaCountText, m.m_PossibleAppUltEff) = (fill, count, ready);
            (m.m_UltBtnImage, m.m_UltLvl) = (icon, level);
        });
    }
}
