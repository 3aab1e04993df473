using NetWork;

namespace BattleArhive;

public sealed partial class BattleRecord
{
    public sealed class BattleDeck : IBattleDeck
    {
        public enum eKey
        {
            ULT,
            AVATAR,
            CARDS,
        }

        public BattleDeck(IDataObject stored)
        {
            pr_Ult = UltimateEnumConvert.ToEnum(stored.ForcedGetString("ult"));
            pr_Avatar = AvatarEnumConvert.ToEnum(stored.ForcedGetString("avatar"));
            var cards = stored.ForcedGetDataArrayOrReturnEmpty("cards");
            pr_Cards = new IBattleCard[cards.GetCount()];
            for (var i = 0; i < pr_Cards.Length; i++)
                pr_Cards[i] = new BattleCard(cards.ForcedGetDataObjectOrReturnEmpty(i));
        }

        public BattleDeck(NetMessage message)
        {
            var msg = message.To<eKey>();
            pr_Ult = msg.GetEnum<eUltimate>(eKey.ULT);
            pr_Avatar = msg.GetEnum<eAvatar>(eKey.AVATAR);
            pr_Cards = [.. (msg.GetNetArray(eKey.CARDS) ?? []).Select(card => card.ToNetMessage()).OfType<NetMessage>().Select(card => new BattleCard(card))];
        }

        public eUltimate pr_Ult { get; }
        public eAvatar pr_Avatar { get; }
        public IBattleCard[] pr_Cards { get; }

        public static void Serialize(IDataObject to, IBattleDeck deck)
        {
            to.Add("ult", UltimateEnumConvert.ToString(deck.pr_Ult));
            to.Add("avatar", AvatarEnumConvert.ToString(deck.pr_Avatar));
            var cards = to.CreateDataArray("cards");
            foreach (var card in deck.pr_Cards)
                BattleCard.Serialize(cards.AddDataObject(), card);
        }

        public static NetMessage Serialize(IBattleDeck deck)
        {
            var msg = new Msg<eKey>();
            msg.Set(eKey.ULT, deck.pr_Ult);
            msg.Set(eKey.AVATAR, deck.pr_Avatar);
            var cards = msg.CreateNetArray(eKey.CARDS);
            foreach (var card in deck.pr_Cards)
                cards.Add(BattleCard.Serialize(card));
            return msg;
        }
    }

    public sealed class BattleCard : IBattleCard
    {
        public enum eKey
        {
            CARD,
            LVL,
        }

        public BattleCard(IDataObject stored) =>
            (pr_Card, pr_Lvl) = (CardEnumConvert.ToEnum(stored.ForcedGetString("card")), stored.ForcedGetInt("lvl"));

        public BattleCard(NetMessage message) =>
            (pr_Card, pr_Lvl) = (message.To<eKey>().GetEnum<eCard>(eKey.CARD), message.To<eKey>().GetInt(eKey.LVL));

        public eCard pr_Card { get; }
        public int pr_Lvl { get; }

        public static void Serialize(IDataObject to, IBattleCard card)
        {
            to.Add("card", CardEnumConvert.ToString(card.pr_Card));
            to.Add("lvl", card.pr_Lvl);
        }

        public static NetMessage Serialize(IBattleCard card)
        {
            var msg = new Msg<eKey>();
            msg.Set(eKey.CARD, card.pr_Card);
            msg.Set(eKey.LVL, card.pr_Lvl);
            return msg;
        }
    }
}
