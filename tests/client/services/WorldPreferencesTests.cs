namespace Quillmark.Tests.Client.Services;

public sealed class WorldPreferencesTests
{
    const string REMINDER = "FREE_CHEST_NOTIF_ID", BATTLE = "PLAY_WITH_BOT", LANGUAGE = "JX_LANG", DEVICE = "DEVICE_ID", LETTER = "INBOX_MESSAGE_ID_0";

    /// <summary>Earlier versions knew a world by its secret, and the first ones not at all.</summary>
    [Theory]
    [InlineData("")]
    [InlineData("home's secret")]
    public void EachWorldHasItsOwnBesideThoseOfTheDevice(string former)
    {
        using HeadlessHost engine = new();
        Preferences.SetText(REMINDER, "of home");
        Preferences.SetInt(BATTLE, 1);
        Preferences.SetText(LANGUAGE, "de");
        Preferences.SetText(DEVICE, "mine");
        if (former.Length > 0)
        {
            Preferences.SetText("WORLD", NameOf(former));
            Preferences.SetText(NameOf("friend's secret") + "/" + REMINDER, "of the friend");
        }
        Enter("home", "of home", 1);
        Enter("home", "of home", 1);
        // With the first versions he may have been anywhere.
        Expect.Equal((true, true, former.Length == 0), (IsKnown("home"), IsKnown("friend"), IsKnown("false friend")));
        Enter("friend", former.Length > 0 ? "of the friend" : "", 0);
        Preferences.SetText(REMINDER, "another");
        // What nobody has thought of, and what would slow down everything else.
        Preferences.SetText("NEW", "of the friend");
        Preferences.SetText(LETTER, "of the friend");
        string half = new('x', 2001);
        Preferences.SetText(half, half);
        // He passes his world off as the player's own.
        Enter("false friend", "", 0, "home's secret");
        Expect.Equal("", Preferences.GetText("NEW"));
        Enter("home", "of home", 1);
        Preferences.Delete(BATTLE);
        Enter("friend", "another", 0);
        Expect.Equal(("of the friend", "", ""), (Preferences.GetText("NEW"), Preferences.GetText(LETTER), Preferences.GetText(half)));
        Enter("home", "of home", 0);
        Expect.True(IsKnown("friend"));

        static void Enter(string world, string reminder, int battle, string? secret = null)
        {
            WorldPreferences.Enter(world, secret ?? world + "'s secret");
            Expect.Equal((reminder, battle, "de", "mine"), (Preferences.GetText(REMINDER), Preferences.GetInt(BATTLE), Preferences.GetText(LANGUAGE), Preferences.GetText(DEVICE)));
        }

        static string NameOf(string world) => Convert.ToHexStringLower(System.Security.Cryptography.SHA256.HashData(System.Text.Encoding.UTF8.GetBytes(world)))[..16];
    }

    /// <summary>Else he would get what a stranger has begun in his name, who has met him elsewhere.</summary>
    [Fact]
    public void ANewcomerWasNowhereElse()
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
