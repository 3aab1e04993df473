using Game;
using Prof;
using ProfConfig;
using Quillmark.Engine;
using ZORIZ;

/// <summary>A card in its frame, with what it earns and the player's level of it; grey while it is still to be found.</summary>
static class CardPicture
{
    public static SceneObject New(eCard card, float size, SceneObject parent)
    {
        var config = ProfileConfigManager.Inst!.pr_Conf!.pr_Card;
        var type = config.GetCard(card)!;
        var own = (ProfileManager.Inst!.MyProf as IProfile).pr_Card.GetCard(card);
        var root = UiRect.New(CardEnumConvert.ToString(card), size, size, parent);
        var frame = UiParts.Drawing("Frame", RarityFrame.GetImageName(type.pr_Rarity), root, size);
        var figure = UiParts.Drawing("Figure", CardsTexts.GetBigImageName(card), root, size * 0.86f, size * 0.86f).At(0, -size * 0.053f);
        frame.IsGrey = figure.IsGrey = own is null;
        if (own is null)
            return root;
        UiParts.Drawing("Mana", "icon_mana", root, size * 0.3f).At(-size * 0.13f, -size * 0.15f, 1, 1);
        UiParts.Text("ManaCount", root, size * 0.17f, size * 0.26f).At(-size * 0.13f, -size * 0.16f, 1, 1).Text = type.pr_Mana.Text();
        UiParts.Drawing("Level", "badge_player", root, size * 0.3f).At(size * 0.14f, size * 0.13f, 0, 0);
        UiParts.Text("LevelNumber", root, size * 0.16f, size * 0.26f).At(size * 0.14f, size * 0.135f, 0, 0).Text =
            (config.CalcViewLevelOffset(card, own.pr_Level.pr_Value)).Text();
        return root;
    }

}
