namespace GameModel;

/// <summary>What one side brings into a battle.</summary>
public interface IPlayerData
{
    int GetPlayerLvl();
    /// <summary>The deck, in the order of dealing.</summary>
    ICardInfo[] GetCardPack();
    /// <summary>How many cards must be killed before this side is beaten.</summary>
    int GetFixedDeckCardsCount();
    IUltimateInfo GetUltimateInfo();
    /// <summary>The most that one hit takes from a card of this side; -1 for no limit.</summary>
    float GetMaxCardDamage();
    float GetDamageCoef();
    float GetManaIncCoef();
    bool IsCanDecManaOnlyAfterFirstUseUlt();
    NetMessage Serialize();
    void SetEpicDamage();
    BattleRec.BattleDeck? GetBattleDeck();
    string GetPlayerName();
    int GetPlayerCups();
    eAvatar GetAvatar();
    string? GetClanName();
    Clans.ClanIcon? GetClanImg();
    float pr_CardLifeCoef { get; }
}
