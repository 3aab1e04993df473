using BattleRec;
using Clans;

namespace Quillmark.Tests.Rules.Battles;

/// <summary>One player of a test battle: his deck, in the order of dealing, and default values for everything else.</summary>
public sealed class BattleSide : IPlayerData
{
    public readonly List<ICardInfo> m_Deck = [];
    public int m_Level = 1;
    public IUltimateInfo m_Ultimate = new UltimateInfo(eUltimate._END, 30);

    public int GetPlayerLvl() => m_Level;
    public ICardInfo[] GetCardPack() => [.. m_Deck];
    public int GetFixedDeckCardsCount() => 8;
    public IUltimateInfo GetUltimateInfo() => m_Ultimate;
    public float GetMaxCardDamage() => -1;
    public float GetDamageCoef() => 1;
    public float GetManaIncCoef() => 1;
    public bool IsCanDecManaOnlyAfterFirstUseUlt() => false;
    public NetMessage Serialize() => throw new NotSupportedException();
    public void SetEpicDamage() => throw new NotSupportedException();
    public BattleDeck? GetBattleDeck() => null;
    public string GetPlayerName() => "test";
    public int GetPlayerCups() => 0;
    public eAvatar GetAvatar() => eAvatar.KING;
    public string? GetClanName() => null;
    public ClanIcon? GetClanImg() => null;
    public float pr_CardLifeCoef => 1;
}
