using Game;
using Prof;
using ProfConfig;
using Quillmark.Engine;

static class MainMenuDeckPage
{
    const int COLUMNS = 5;
    const float SIZE = MainMenuCard.SIZE;

    [Template("MainMenuDeckPage")]
    static SceneObject Layout()
    {
        var page = MainMenuPage.New("DeckPage", "MenuDeck");
        var list = MainMenuPage.NewList(page);
        list.Add<MainMenuDeck>();
        return page;
    }

    /// <summary>Shows the current deck, then the other cards, and those still to be found.</summary>
    sealed class MainMenuDeck : Component
    {
        protected override void OnCreated()
        {
            var prof = (IProfile)ProfileManager.Inst!.MyProf;
            var deck = prof.pr_CardStack.GetCur()?.pr_Cards ?? [];
            var all = ProfileConfigManager.Inst!.pr_Conf!.pr_Card.pr_Cards.Select(static c => c.pr_CardType).ToArray();
            Show("DECK_BATTLE", deck);
            Show("DECK_COLLECTION", [.. all.Where(c => prof.pr_Card.IsExist(c) && !deck.Contains(c))]);
            Show("DECK_TO_FIND", [.. all.Where(c => !prof.pr_Card.IsExist(c))]);
        }

        void Show(string titleId, eCard[] cards)
        {
            if (cards.Length == 0)
                return;
            MainMenuPage.NewTitle(Object, titleId);
            MainMenuPage.Fill(Object, cards, COLUMNS, SIZE, static (card, place) => NewTile(card, place));
        }

        static UiRect NewTile(eCard card, SceneObject place)
        {
            if (ProfileManager.Inst!.MyProf.pr_Card.IsExist(card))
            {
                MainMenuCard.Original.Create(card, null, place, isButton: false);
                return place.Rect!;
            }
            var face = CardFace.New("Missing", place, SIZE);
            face.Show(card);
            face.IsGrey = true;
            return face.Rect!;
        }
    }
}
