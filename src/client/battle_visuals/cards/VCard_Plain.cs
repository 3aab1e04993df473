using Game;
using Quillmark.Engine;

/// <summary>A card that does only what all cards do.</summary>
public sealed class VCard_Plain : VCardBase
{
    [TemplateFamily]
    static IEnumerable<(string, Func<SceneObject>)> Family()
    {
        for (var card = eCard.DWARF; card < eCard._END; card++)
        {
            var kind = card;
            yield return ("ConcreteCard/VCard_" + CardEnumConvert.ToString(kind), () => New<VCard_Plain>(kind, kind == eCard.SYS_STONE ? "CellGolemStone" : CardsTexts.GetBigImageName(kind)).Object);
        }
    }
}
