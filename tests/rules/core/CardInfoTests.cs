using ProfConfig;

namespace Quillmark.Tests.Rules;

public class CardInfoTests
{
    /// <summary>A player whose elf has reached level 7.</summary>
    sealed class Collector : ILocalPlayer
    {
        public int GetCardLevel(eCard card) => card == eCard.ELF ? 7 : 1;
    }

    static CardInfo Elf(float health, int level = 1) => new(10, eCard.ELF, health, level, 5, eCardRarity.COMMON);

    [Fact]
    public void NearlyEqualCardsAreStoredOnlyOnce()
    {
        var container = new CardInfoContainer();
        Expect.Equal([0, 0, 1, 2], new[] { Elf(30), Elf(30.005f), Elf(30.02f), Elf(30, 2) }.Select(container.TryToPushAndGetNum));

        var bytes = container.Serialize().ToByteArray();
        var copy = new CardInfoContainer(NetMessage.CreateBaseMessage(bytes)!);
        Expect.Equal(bytes, copy.Serialize().ToByteArray());
        Expect.True(copy.GetCardInfo(2)!.IsIdentical(Elf(30, 2)));
    }

    [Fact]
    public void CardLevelZeroMeansTheLevelInThePlayersCollection()
    {
        Expect.Equal(7, new CardInfo(1, eCard.ELF, 1, 0, 1, eCardRarity.COMMON, new Collector()).GetLevel());
        Expect.Equal(3, new CardInfo(1, eCard.ELF, 1, 3, 1, eCardRarity.COMMON, new Collector()).GetLevel());
        Expect.Equal(1, Elf(1, 0).GetLevel());
    }

    [Fact]
    public void OneDamagedCardInfoMakesTheWholeListInvalid()
    {
        var container = new CardInfoContainer();
        container.TryToPushAndGetNum(Elf(30));
        Action<NetArray>[] faults =
        [
            list => list.Add(5),
            list => list.Add(new CardInfo(1, eCard._END, 1, 1, 1, eCardRarity.COMMON).Serialize()),
            list => list.Add(Elf(float.NaN).Serialize()),
        ];
        Expect.All(faults, fault =>
        {
            var message = container.Serialize().To<CardInfoContainer.eMsg>();
            fault(message.GetNetArray(CardInfoContainer.eMsg.CARD_INFO_LIST)!);
            using var caught = Assert.Capture();
            Expect.Null(new CardInfoContainer(message).GetCardInfo(0));
            Expect.Equal(["CardInfoContainer: damaged card infos", "CardInfoContainer.GetCardInfo: no card info 0"], caught);
        });
        using var reports = Assert.Capture();
        Expect.Null(new CardInfoContainer(new Msg<CardInfoContainer.eMsg>()).GetCardInfo(0));
        Expect.Null(container.GetCardInfo(1));
        Expect.Null(container.GetCardInfo(-1));
        Expect.Equal(4, reports.Count);
    }

    [Fact]
    public void UltimatesAndQuestCountsSurviveSerialization()
    {
        var ultimate = new UltimateInfo(new UltimateInfo(eUltimate.MINE, 20.5f).Serialize());
        Expect.Equal((eUltimate.MINE, 20.5f), (ultimate.GetUltimateType(), ultimate.GetNeededMana()));

        KeyValuePair<eQuest, int>[] counts = [new(eQuest.Q_ARCHMAGE, 1), new(eQuest.Q_BIG_HUNT, 2), new(eQuest.Q_ARCHMAGE, 3)];
        Expect.Equal(
            new Dictionary<eQuest, int> { [eQuest.Q_ARCHMAGE] = 3, [eQuest.Q_BIG_HUNT] = 2 },
            Quest.DeSerialize(NetMessage.CreateArray(Quest.Serialize(counts).ToByteArray())!));
    }
}
