/// <summary>Finds the large image of a card.</summary>
public sealed class CardTeeToEnum : Component
{
    public JXAtlasTee m_Tee = new("cards");

    public Sprite? GetSpr(eCard card) => m_Tee.GetSprite(CardsTexts.GetBigImageName(card));

    protected override void OnCreated() => Assert.Check(m_Tee is not null, "m_Tee != null");
}
