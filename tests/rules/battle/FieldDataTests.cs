using Game;
using GameModel;
using OCardInit;
using ProfConfig;

namespace Quillmark.Tests.Rules.Battles;

public class FieldDataTests
{
    [Fact]
    public void OrderedPlacesKeepToTheirSide()
    {
        IOrderCard[] places = [new OrderCardInitPacker.OrderCard(2, new(1, 3), true), new OrderCardInitPacker.OrderCard(2, new(4, 4), true)];
        var data = new FieldData(eCardIssuanceStrategy.UNDER_ATTACK, places, null);
        foreach (var field in new[] { data, new FieldData(data.Serialize()) })
        {
            Expect.Equal((5, 5, 4, eCardIssuanceStrategy.UNDER_ATTACK), (field.GetWidth(), field.GetHeight(), field.GetMaxCardOnFieldForPlayer(), field.GetCardIssuanceStrategy()));
            Expect.True(field.TryToGetFixedCardPosition(ePlayer.PLAYER_1, 2, out var pos));
            Expect.Equal(new(1, 3), pos);
            Expect.False(field.TryToGetFixedCardPosition(ePlayer.PLAYER_1, 1, out _));
            Expect.False(field.TryToGetFixedCardPosition(ePlayer.PLAYER_2, 2, out _));
        }
    }

    sealed class Beginner : ILocalPlayer
    {
        public bool pr_IsTutorialComplete => false;
        public int pr_CardsAtMomentOnField => 3;
    }

    [Fact]
    public void ATutorialMayWantFewerCards() =>
        Expect.Equal(3, new FieldData(eCardIssuanceStrategy.NORMAL, null, null, new Beginner()).GetMaxCardOnFieldForPlayer());

    [Fact]
    public void AHugeFieldIsRefused()
    {
        var msg = new FieldData(eCardIssuanceStrategy.NORMAL, null, null).Serialize();
        msg.To<FieldData.eKey>().Set(FieldData.eKey.WIDTH, int.MaxValue);
        Expect.Throws<InvalidDataException>(() => new FieldData(msg));
    }
}
