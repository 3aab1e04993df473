using OCardInit;
using ProfConfig;

namespace GameModel;

/// <summary>The size of a battle's field, and the rules for dealing cards onto it. Nothing of this changes during the battle.</summary>
public interface IFieldData
{
    int GetWidth();
    int GetHeight();
    /// <summary>How many cards of his deck a player can have on the field at once.</summary>
    int GetMaxCardOnFieldForPlayer();

    /// <summary>How many cards of his deck this player can have on the field at once. In a scripted battle, the two sides can differ.</summary>
    int GetMaxCardOnFieldForPlayer(ePlayer player);
    eCardIssuanceStrategy GetCardIssuanceStrategy();
    /// <summary>Returns false if no position is prescribed for the card with this index in the player's deck.</summary>
    bool TryToGetFixedCardPosition(ePlayer player, int cardIndex, out sPos pos);
    NetMessage Serialize();
}

/// <summary>The size of a battle's field, the maximum numbers of cards on it, and the positions prescribed for certain cards.</summary>
public sealed class FieldData : IFieldData
{
    public enum eKey
    {
        WIDTH,
        HEIGHT,
        MAX_PLAYER_CARDS_ON_FIELD,
        CARD_ISSUANCE_STRATEGY,
        PLAYER1_CARDS_FIXED_POSITIONS,
        PLAYER2_CARDS_FIXED_POSITIONS,
        PLAYER1_MAX_CARDS_ON_FIELD,
        PLAYER2_MAX_CARDS_ON_FIELD,
    }

    /// <summary>Keys of one prescribed position: the index of the card in the deck, and the coordinates.</summary>
    public enum ePos
    {
        INDEX,
        X,
        Y,
    }

    const int SIZE = 5;
    const int MAX_CARDS_PER_PLAYER = 4;
    /// <summary>Maximum width and height that are accepted from the network.</summary>
    const int MAX_RECEIVED_SIZE = 64;

    readonly int m_Width;
    readonly int m_Height;
    readonly int m_MaxPlayerCardsOnField;

    // In a tutorial, a side can have more cards on the field than usual: as many as there are prescribed positions for its cards.
    readonly int m_Player1MaxCardsOnField;
    readonly int m_Player2MaxCardsOnField;
    readonly eCardIssuanceStrategy m_CardIssuanceStrategy;
    readonly IOrderCard[]? m_Player1CardsFixedPositions;
    readonly IOrderCard[]? m_Player2CardsFixedPositions;

    public FieldData(eCardIssuanceStrategy cardIssuanceStrategy, IOrderCard[]? player1CardsFixedPositions, IOrderCard[]? player2CardsFixedPositions, ILocalPlayer? localPlayer = null)
    {
        localPlayer ??= ILocalPlayer.NEUTRAL;
        m_Width = SIZE;
        m_Height = SIZE;
        var isTutorialComplete = localPlayer.pr_IsTutorialComplete;
        m_MaxPlayerCardsOnField = isTutorialComplete ? MAX_CARDS_PER_PLAYER : localPlayer.pr_CardsAtMomentOnField;
        m_Player1MaxCardsOnField = Max(player1CardsFixedPositions);
        m_Player2MaxCardsOnField = Max(player2CardsFixedPositions);
        m_CardIssuanceStrategy = cardIssuanceStrategy;
        m_Player1CardsFixedPositions = player1CardsFixedPositions;
        m_Player2CardsFixedPositions = player2CardsFixedPositions;

        int Max(IOrderCard[]? places) => isTutorialComplete ? m_MaxPlayerCardsOnField : Math.Max(m_MaxPlayerCardsOnField, places?.Length ?? 0);
    }

    public FieldData(NetMessage netMessage)
    {
        var msg = netMessage.To<eKey>();
        m_Width = msg.GetInt(eKey.WIDTH);
        m_Height = msg.GetInt(eKey.HEIGHT);
        if (m_Width is < 1 or > MAX_RECEIVED_SIZE || m_Height is < 1 or > MAX_RECEIVED_SIZE)
            throw new InvalidDataException($"FieldData: a field of {m_Width} x {m_Height}");
        m_MaxPlayerCardsOnField = msg.GetInt(eKey.MAX_PLAYER_CARDS_ON_FIELD);
        m_Player1MaxCardsOnField = msg.TryGet(eKey.PLAYER1_MAX_CARDS_ON_FIELD, out int max1) ? max1 : m_MaxPlayerCardsOnField;
        m_Player2MaxCardsOnField = msg.TryGet(eKey.PLAYER2_MAX_CARDS_ON_FIELD, out int max2) ? max2 : m_MaxPlayerCardsOnField;
        m_CardIssuanceStrategy = msg.TryGet(eKey.CARD_ISSUANCE_STRATEGY, out eCardIssuanceStrategy strategy) ? strategy : eCardIssuanceStrategy.NORMAL;
        m_Player1CardsFixedPositions = Read(eKey.PLAYER1_CARDS_FIXED_POSITIONS);
        m_Player2CardsFixedPositions = Read(eKey.PLAYER2_CARDS_FIXED_POSITIONS);

        IOrderCard[]? Read(eKey key)
        {
            if (!msg.TryGet(key, out NetArray? positions))
                return null;
            var cards = new IOrderCard[positions.GetCount()];
            for (var i = 0; i < cards.Length; i++)
            {
                var pos = positions.GetMsg<ePos>(i) ?? throw new InvalidDataException("FieldData: a fixed position without data");
                cards[i] = new OrderCardInitPacker.OrderCard(pos.GetInt(ePos.INDEX), new(pos.GetInt(ePos.X), pos.GetInt(ePos.Y)), false);
            }
            return cards;
        }
    }

    public int GetWidth() => m_Width;
    public int GetHeight() => m_Height;
    public int GetMaxCardOnFieldForPlayer() => m_MaxPlayerCardsOnField;
    public int GetMaxCardOnFieldForPlayer(ePlayer player) => player == ePlayer.PLAYER_1 ? m_Player1MaxCardsOnField : m_Player2MaxCardsOnField;
    public eCardIssuanceStrategy GetCardIssuanceStrategy() => m_CardIssuanceStrategy;

    public bool TryToGetFixedCardPosition(ePlayer player, int cardIndex, out sPos pos)
    {
        Assert.Check(Player.IsPlayer(player), $"FieldData.TryToGetFixedCardPosition: incorrect player {player}");
        var cards = player switch
        {
            ePlayer.PLAYER_1 => m_Player1CardsFixedPositions,
            ePlayer.PLAYER_2 => m_Player2CardsFixedPositions,
            _ => null,
        };
        foreach (var card in cards ?? [])
        {
            if (card.pr_CardStackIndex != cardIndex)
                continue;
            pos = card.pr_Pos;
            return true;
        }
        pos = default;
        return false;
    }

    public NetMessage Serialize()
    {
        var msg = new Msg<eKey>();
        msg.Set(eKey.WIDTH, m_Width);
        msg.Set(eKey.HEIGHT, m_Height);
        msg.Set(eKey.MAX_PLAYER_CARDS_ON_FIELD, m_MaxPlayerCardsOnField);
        WriteMax(eKey.PLAYER1_MAX_CARDS_ON_FIELD, m_Player1MaxCardsOnField);
        WriteMax(eKey.PLAYER2_MAX_CARDS_ON_FIELD, m_Player2MaxCardsOnField);
        msg.Set<eCardIssuanceStrategy>(eKey.CARD_ISSUANCE_STRATEGY, m_CardIssuanceStrategy);
        Write(eKey.PLAYER1_CARDS_FIXED_POSITIONS, m_Player1CardsFixedPositions);
        Write(eKey.PLAYER2_CARDS_FIXED_POSITIONS, m_Player2CardsFixedPositions);
        return msg;

        void WriteMax(eKey key, int max)
        {
            if (max != m_MaxPlayerCardsOnField)
                msg.Set(key, max);
        }

        void Write(eKey key, IOrderCard[]? cards)
        {
            if (cards is null)
                return;
            var positions = msg.CreateNetArray(key);
            foreach (var card in cards)
            {
                var pos = new Msg<ePos>();
                pos.Set(ePos.INDEX, card.pr_CardStackIndex);
                pos.Set(ePos.X, card.pr_Pos.x);
                pos.Set(ePos.Y, card.pr_Pos.y);
                positions.Add(pos);
            }
        }
    }
}
