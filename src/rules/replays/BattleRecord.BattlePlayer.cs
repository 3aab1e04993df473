using Clans;
using NetWork;

namespace BattleArhive;

public sealed partial class BattleRecord
{
    public sealed class BattlePlayer : IBattlePlayer
    {
        public enum eKey
        {
            PLAYER,
            LVL,
            PLAYER_NAME,
            CUPS,
            DECK,
            CLAN_NAME,
            CLAN_ICON,
        }

        public BattlePlayer(IDataObject stored)
        {
            pr_Player = Player.ToEnum(stored.ForcedGetString("player"));
            pr_Lvl = stored.ForcedGetInt("lvl");
            pr_PlayerName = stored.ForcedGetString("player_name");
            pr_Cups = stored.ForcedGetInt("cups");
            pr_ClanName = stored.Get("clan_name", "");
            pr_ClanIcon = stored.TryGet("clan_img", out int icon) ? new(icon) : null;
            pr_Deck = new BattleDeck(stored.ForcedGetDataObjectOrReturnEmpty("deck"));
        }

        public BattlePlayer(NetMessage message)
        {
            var msg = message.To<eKey>();
            pr_Player = msg.GetEnum<ePlayer>(eKey.PLAYER);
            pr_Lvl = msg.GetInt(eKey.LVL);
            pr_PlayerName = ForeignRow.Cut("name", msg.GetString(eKey.PLAYER_NAME));
            pr_Cups = msg.GetInt(eKey.CUPS);
            pr_ClanName = ForeignRow.Cut("name", msg.Get(eKey.CLAN_NAME, ""));
            pr_ClanIcon = msg.TryGet(eKey.CLAN_ICON, out int icon) ? new(icon) : null;
            pr_Deck = new BattleDeck(Part(msg, eKey.DECK));
        }

        public ePlayer pr_Player { get; }
        public int pr_Lvl { get; }
        public string pr_PlayerName { get; }
        public int pr_Cups { get; }
        public string? pr_ClanName { get; }
        public ClanIcon? pr_ClanIcon { get; }
        public IBattleDeck pr_Deck { get; }

        public static void Serialize(IDataObject to, IBattlePlayer player)
        {
            to.Add("player", Player.ToString(player.pr_Player));
            to.Add("lvl", player.pr_Lvl);
            to.Add("player_name", player.pr_PlayerName);
            to.Add("cups", player.pr_Cups);
            if (!string.IsNullOrEmpty(player.pr_ClanName))
                to.Add("clan_name", player.pr_ClanName);
            if (player.pr_ClanIcon is { } icon)
                to.Add("clan_img", icon.pr_Index);
            BattleDeck.Serialize(to.GetDataObjOrCreate("deck"), player.pr_Deck);
        }

        public static NetMessage Serialize(IBattlePlayer player)
        {
            var msg = new Msg<eKey>();
            msg.Set(eKey.PLAYER, player.pr_Player);
            msg.Set(eKey.LVL, player.pr_Lvl);
            msg.Set(eKey.PLAYER_NAME, player.pr_PlayerName);
            msg.Set(eKey.CUPS, player.pr_Cups);
            if (!string.IsNullOrEmpty(player.pr_ClanName))
                msg.Set(eKey.CLAN_NAME, player.pr_ClanName);
            if (player.pr_ClanIcon is { } icon)
                msg.Set(eKey.CLAN_ICON, icon.pr_Index);
            msg.Set(eKey.DECK, BattleDeck.Serialize(player.pr_Deck));
            return msg;
        }
    }
}
