namespace Quillmark.Tests.Client.Services;

public sealed class WorldPreferencesTests
{
    const string REMINDER = "FREE_CHEST_NOTIF_ID", BATTLE = "PLAY_WITH_BOT", LANGUAGE = "JX_LANG", DEVICE = "DEVICE_ID", INBOX_MESSAGE = "INBOX_MESSAGE_ID_0";

    /// <summary>Earlier versions have stored an id of the world that was made from its registration secret. The first versions have stored none.</summary>
    [Theory]
    [InlineData("")]
    [InlineData("home's secret")]
    public void EachWorldKeepsItsOwnPreferences(string oldId)
    {
        using HeadlessHost engine = new();
        Preferences.SetText(REMINDER, "of home");
        Preferences.SetInt(BATTLE, 1);
        Preferences.SetText(LANGUAGE, "de");
        Preferences.SetText(DEVICE, "mine");
        if (oldId.Length > 0)
        {
            Preferences.SetText("WORLD", NameOf(oldId));
            Preferences.SetText(NameOf("friend's secret") + "/" + REMINDER, "of the friend");
        }
        Enter("home", "of home", 1);
        Enter("home", "of home", 1);
        // The first versions have not stored in which worlds the player was. So he could have been in any world.
        Expect.Equal((true, true, oldId.Length == 0), (IsKnown("home"), IsKnown("friend"), IsKnown("false friend")));
        Enter("friend", oldId.Length > 0 ? "of the friend" : "", 0);
        Preferences.SetText(REMINDER, "another");
        // Each world also keeps all other preferences, such as this one. Only inbox messages and very long texts are deleted.
        Preferences.SetText("NEW", "of the friend");
        Preferences.SetText(INBOX_MESSAGE, "of the friend");
        string half = new('x', 2001);
        Preferences.SetText(half, half);
        // The host of this world knows the registration secret of the player's own world, and pretends to be that world.
        Enter("false friend", "", 0, "home's secret");
        Expect.Equal("", Preferences.GetText("NEW"));
        Enter("home", "of home", 1);
        Preferences.Delete(BATTLE);
        Enter("friend", "another", 0);
        Expect.Equal(("of the friend", "", ""), (Preferences.GetText("NEW"), Preferences.GetText(INBOX_MESSAGE), Preferences.GetText(half)));
        Enter("home", "of home", 0);
        Expect.True(IsKnown("friend"));

        static void Enter(string world, string reminder, int battle, string? secret = null)
        {
            WorldPreferences.Enter(world, secret ?? world + "'s secret");
            Expect.Equal((reminder, battle, "de", "mine"), (Preferences.GetText(REMINDER), Preferences.GetInt(BATTLE), Preferences.GetText(LANGUAGE), Preferences.GetText(DEVICE)));
        }

        static string NameOf(string world) => Convert.ToHexStringLower(System.Security.Cryptography.SHA256.HashData(System.Text.Encoding.UTF8.GetBytes(world)))[..16];
    }

    /// <summary>
    /// A stranger may have learned the device's id in another world, and register it in this world before the player comes here. If the world
    /// already counted as known, the player would then share an account with the stranger.
    /// </summary>
    [Fact]
    public void WorldIsUnknownBeforeFirstVisit()
    {
        using HeadlessHost engine = new();
        Preferences.SetText(DEVICE, "mine");
        Expect.False(IsKnown("friend"));
        WorldPreferences.Enter("home", "home's secret");
        Preferences.SetInt(BATTLE, 1);
        Expect.Equal((true, false), (IsKnown("home"), IsKnown("friend")));
    }

    static bool IsKnown(string world) => WorldPreferences.IsKnown(world, world + "'s secret");
}
