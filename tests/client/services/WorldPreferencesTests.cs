namespace Quillmark.Tests.Client.Services;

public sealed class WorldPreferencesTests
{
    const string LETTER = "INBOX_MESSAGE_ID_0", BATTLE = "PLAY_WITH_BOT", LANGUAGE = "JX_LANG";

    /// <summary>Those of the world that was left last are found by an earlier version too, and were perhaps written by one.</summary>
    [Fact]
    public void EachWorldHasItsOwnBesideThoseOfTheDevice()
    {
        using HeadlessHost engine = new();
        Preferences.SetText(LETTER, "of home");
        Preferences.SetInt(BATTLE, 1);
        Preferences.SetText(LANGUAGE, "de");
        Enter("home", "of home", 1);
        Enter("home", "of home", 1);
        Enter("friend", "", 0);
        Preferences.SetText(LETTER, "of the friend");
        Enter("another friend", "", 0);
        Enter("home", "of home", 1);
        Preferences.Delete(BATTLE);
        Enter("friend", "of the friend", 0);
        Enter("home", "of home", 0);

        static void Enter(string world, string letter, int battle)
        {
            WorldPreferences.Enter(world);
            Expect.Equal((letter, battle, "de"), (Preferences.GetText(LETTER), Preferences.GetInt(BATTLE), Preferences.GetText(LANGUAGE)));
        }
    }
}
