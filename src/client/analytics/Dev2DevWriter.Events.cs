using JXAnalitics;

partial class Dev2DevWriter
{
    public void LevelUp() => Send("Level up", new JX_AnaliticParam("Battles", RoundDown(m_Prof?.pr_Battle.pr_TrueBattleIndex ?? 0, 10)));
    public void SpecialOfferDisplay(string offerId, double price) => Send("Special offer display", new("Offer_id", offerId), new("Price", price));
    public void SpecialOfferTap(string offerId, double price, string source) =>
        Send("Special offer tap", new("Offer_id", offerId), new("Price", price), new("Source", source));
    public void SpecialOfferPurchase(string offerId, double price) => Send("Special offer purchase", new("Offer_id", offerId), new("Price", price));
    public void ShopOpen(string source) => Send("Shop open", new JX_AnaliticParam("Source", source));
    public void ProductSelect(string section, string item) => Send("Product select", new("Section", section), new("Item", item));
    public void ProductPurchaseTap(string section, string item) => Send("Product purchase tap", new("Section", section), new("Item", item));
    public void ProductPurchase(string section, string item) => Send("Product purchase", new("Section", section), new("Item", item));
    public void TilesOpen() => Send("Tiles open");
    public void TilesUpgradeTap(string tileId, int price, string type) => Send("Tiles upgrade tap", new("Tile_id", tileId), new("Price", price), new("Type", type));
    public void TilesUpgrade(string tileId, int price, string type) => Send("Tiles upgrade", new("Tile_id", tileId), new("Price", price), new("Type", type));
    public void DeckSettingsTap() => Send("Deck settings tap");
    public void DeckSettingsChange(bool isRandom) => Send("Deck settings change", new JX_AnaliticParam("Random", isRandom));
    public void TrainingCampTap() => Send("Training camp tap");
    public void TrainingBattle(string outcome, bool isManaUsed, int moves, int skippedMoves, int time, int youScore, int opponentScore) =>
        Send("Training battle", Result(outcome, isManaUsed, moves, skippedMoves, time, youScore, opponentScore));
    public void ProfileTap(bool isMyProfile) => Send("Profile tap", new JX_AnaliticParam("IsMyProfile", isMyProfile));
    public void QuestOpen(bool isReward) => Send("Quests open", new JX_AnaliticParam("Reward", isReward));
    public void CollectRewardTap() => Send("Collect reward tap");
    public void ReplaceQuestTap() => Send("Replace quest tap");
    public void ReplaceQuest(string questId) => Send("Replace quest", new JX_AnaliticParam("Quest_id", questId));
    public void FreeChestUse(int chestNumber) => Send("Free chest use", new JX_AnaliticParam("Chest_number", chestNumber));
    public void TreasuresOpen() => Send("Treasures open");
    public void BattleChestOpen(string chestId, int price) => Send("Battle chest open", new("Chest_id", chestId), new("Price", RoundDown(price, 10)));
    public void EventChestTap(string chestId) => Send("Event chest tap", new JX_AnaliticParam("Chest_id", chestId));
    public void BattleTap() => Send("Battle tap");
    public void BattleCancel() => Send("Battle cancel");
    public void Battle(string outcome, bool isManaUsed, int moves, int skippedMoves, int time, int youScore, int opponentScore) =>
        Send("Battle", Result(outcome, isManaUsed, moves, skippedMoves, time, youScore, opponentScore));
    public void LeaderboardOpen() => Send("Leaderboard open");
    public void QuillerTVOpen() => Send("Quiller TV open");
    public void ShareBattleTap() => Send("Share battle tap");
    public void ShareBattle() => Send("Share battle");
    public void WatchBattle() => Send("Watch battle");
    public void ActivityLogOpen() => Send("Activity log open");
    public void WatchOwnBattle() => Send("Watch own battle");
    public void SocialOpen() => Send("Social open");
    public void ClanChestOpen() => Send("Clan chest open");
    public void FriendlyBattleTap(string source) => Send("Friendly battle tap", new JX_AnaliticParam("Source", source));
    public void FriendlyBattleStart(string source) => Send("Friendly battle start", new JX_AnaliticParam("Source", source));
    public void FriendlyBattle(string source, string outcome, bool isManaUsed, int moves, int skippedMoves, int time, int youScore, int opponentScore) =>
        Send("Friendly battle", [new("Source", source), .. Result(outcome, isManaUsed, moves, skippedMoves, time, youScore, opponentScore)]);
    public void FriendlyBattleCancel(string source) => Send("Friendly battle cancel", new JX_AnaliticParam("Source", source));
    public void RequestTileTap() => Send("Request tile tap");
    public void RequestTile(string tileId) => Send("Request tile", new JX_AnaliticParam("Tile_id", tileId));
    public void DonateTile(string tileId) => Send("Donate tile", new JX_AnaliticParam("Tile_id", tileId));
    public void MessageSent() => Send("Message sent");
    public void ClanCreate(string type, int requiredTrophies, string location, int price) =>
        Send("Clan create", new("Type", type), new("Required_trophies", RoundDown(requiredTrophies, 500)), new("Location", location), new("Price", price));
    public void InviteFriendsTap() => Send("Invite friends tap");
    public void InvitationSent() => Send("Invitation sent");
    public void TournamentOpen() => Send("Tournament open");
    public void CompetitionDisplay() => Send("Competition display");
    public void AwesomeTap() => Send("Awesome tap");
    public void FeedbackDisplay() => Send("Feedback display");
    public void FeedbackSent(int points) => Send("Feedback sent", new JX_AnaliticParam("Points", points));
    public void RateUsAlert(string decision) => Send("Rate us alert", new JX_AnaliticParam("Decision", decision));
    public void TelegramOfferDisplay() => Send("Telegram offer display");
    public void TelegramOfferTap() => Send("Telegram offer tap");
    public void SettingsOpen() => Send("Settings open");
    public void DiscordTap() => Send("Discord tap");
    public void GooglePlayTap() => Send("Google Play tap");
    public void GooglePlayConnect() => Send("Google Play connect");
    public void ChangeCharacterTap() => Send("Change character tap");
    public void ChangeCharacter(string character) => Send("Change character", new JX_AnaliticParam("Character", character));
}
