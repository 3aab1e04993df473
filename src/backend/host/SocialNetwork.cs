using System.Globalization;
using System.Security.Cryptography;
using System.Text.Json.Nodes;
using System.Web;
using NetWork;
using Quillmark.Documents;

namespace Quillmark.Backend;

/// <summary>The simulated social network of this world, in which all members are friends of each other.</summary>
sealed class SocialNetwork(Host host)
{
    public const string TABLE = "socialAccounts";
    public const string PATH_PREFIX = "social/";
    public const string MEMBER_INDEX = "Members";

    const int MAX_FRIENDS = 100, MAX_NAME_LENGTH = 40, MINUTES_PER_DAY = 24 * 60;

    /// <summary>Cards whose images are used as portraits of the members.</summary>
    static readonly string[] s_Portraits = ["Archer", "Assassin", "Cyclop", "Druid", "Dryad", "Dwarf", "Elf", "Genie", "Goblin", "Hunter", "Mage", "Monk"];

    public void Serve(Account caller, string path, IReadOnlyDictionary<string, string> form, Action<WebAnswer> answer)
    {
        switch (path)
        {
            case PATH_PREFIX + "session": Load(caller.UserId, me => answer(new(me is null ? 404 : 200, ""))); break;
            case PATH_PREFIX + "login": Login(caller, form.GetValueOrDefault("name", ""), answer); break;
            case PATH_PREFIX + "logout": Logout(caller, answer); break;
            case PATH_PREFIX + "graph": ServeGraph(caller.UserId, form.GetValueOrDefault("path", ""), answer); break;
            default: answer(new WebAnswer(404, "")); break;
        }
    }

    void Login(Account caller, string name, Action<WebAnswer> answer)
    {
        var id = "";
        host.Store.Change(TABLE, caller.UserId, account =>
        {
            id = account.Get("id", "");
            if (id.Length == 0)
            {
                account["id"] = id = RandomNumberGenerator.GetString("0123456789", 15);
                account["picture"] = "portrait:Card" + s_Portraits[RandomNumberGenerator.GetInt32(s_Portraits.Length)];
            }
            account["first_name"] = name.Cut(MAX_NAME_LENGTH);
            account["is_member"] = 1;
            UpdateRank(account, caller.BattleDays);
            return account;
        }, error =>
        {
            // No further proof is needed that the player owns the account, because it belongs to the user who is logged in to this host.
            if (error is null)
                host.SetSocialId(caller.UserId, id);
            answer(new(error is null ? 200 : 500, ""));
        });
    }

    /// <summary>
    /// Sets an account's place in other members' lists of friends. Players who have fought on this host come first: the more
    /// recently and the more often, the higher. Other players follow in the order of their first login, so that
    /// many accounts created at once can't push older ones down.
    /// </summary>
    void UpdateRank(DocumentObject account, int days)
    {
        var now = (host.Loop.UtcNow - DateTime.UnixEpoch).TotalMinutes;
        if (days > 0)
            account["since"] = now + days * MINUTES_PER_DAY;
        else if (!account.Contains("since"))
            account["since"] = -now;
    }

    /// <summary>Called when a player has fought on one more day. Updates the player's place in other members' lists of friends.</summary>
    public void UpdateRank(StoreFile file, string userId, int days)
    {
        if (file.Read(TABLE, userId) is not { } account)
            return;
        UpdateRank(account, days);
        file.Put(TABLE, userId, account);
    }

    /// <summary>Removes a banned player from other members' lists of friends.</summary>
    public static void RemoveMember(StoreFile file, string userId)
    {
        if (file.Read(TABLE, userId) is not { } account)
            return;
        account["is_member"] = 0;
        file.Put(TABLE, userId, account);
    }

    void Logout(Account caller, Action<WebAnswer> answer) => host.Store.Change(TABLE, caller.UserId, account =>
    {
        account["is_member"] = 0;
        return account;
    }, error => answer(new(error is null ? 200 : 500, "")));

    /// <summary>Loads a user's account in the social network; null if the user is not logged in there.</summary>
    void Load(string userId, Action<DocumentObject?> done) => host.Store.Load(TABLE, userId, (stored, _) =>
        done(stored?.Read() is { } account && account.Get("is_member", 0) == 1 ? account : null));

    void ServeGraph(string userId, string path, Action<WebAnswer> answer)
    {
        var queryStart = path.IndexOf('?', StringComparison.Ordinal);
        var query = HttpUtility.ParseQueryString(queryStart < 0 ? "" : path[queryStart..]);
        _ = int.TryParse(query["limit"], CultureInfo.InvariantCulture, out var limit);
        Load(userId, me =>
        {
            if (me is null)
            {
                Answer(new() { ["error"] = "not logged in" });
                return;
            }
            switch (queryStart < 0 ? path : path[..queryStart])
            {
                case "/me":
                    Answer(Describe(me));
                    break;
                case "/me/friends":
                    host.Store.LoadRange(TABLE, MEMBER_INDEX, [1], default, default, MAX_FRIENDS + 1, (found, error) => Answer(error is not null
                        ? new() { ["error"] = error.Message }
                        : new() { ["data"] = new JsonArray([.. found!.Where(friend => friend.Key != userId).Take(limit).Select(static friend => Describe(friend.Read()))]) }));
                    break;
                // There is nobody to invite, because all members of this network already play the game.
                case "/me/invitable_friends" or "/me/apprequests":
                    Answer(new() { ["data"] = new JsonArray() });
                    break;
                default:
                    Answer(new() { ["error"] = "there is no such path" });
                    break;
            }
        });

        void Answer(JsonObject content) => answer(new(200, content.ToJsonString()));
    }

    static JsonObject Describe(DocumentObject account) => new()
    {
        ["id"] = account.Get("id", ""),
        ["first_name"] = account.Get("first_name", ""),
        ["picture"] = new JsonObject { ["data"] = new JsonObject { ["url"] = account.Get("picture", "") } },
    };
}
