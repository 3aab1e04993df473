using NetWork;

namespace ProfConfig;

/// <summary>A group of cards of similar strength, from which bots choose cards for their decks.</summary>
public sealed class BotConfCards(IDataArray dataObj) : IBotConfCards
{
    public eCard[] pr_Cards
    {
        get
        {
            var cards = new eCard[dataObj.GetCount()];
            for (var i = 0; i < cards.Length; i++)
                cards[i] = CardEnumConvert.ToEnum(dataObj.Get(i, ""));
            return cards;
        }
    }
}
