using Quillmark.Engine;

namespace Quillmark.Tests.Client.Starting;

public sealed class LanguageTests
{
    [Theory]
    [InlineData("de", "", "de")]
    [InlineData("es", "", "en")]
    [InlineData("et", "", "en")]
    [InlineData("pt", "", "Português")]
    [InlineData("nb", "", "no")]
    [InlineData("de", "ru", "ru")]
    public void ThePlayersChoiceGoesBeforeTheDevicesLanguage(string device, string chosen, string language)
    {
        using var engine = new HeadlessHost();
        using var asserts = Assert.Capture();
        Device.Language = device;
        if (chosen.Length > 0)
            Preferences.SetText("JX_LANG", chosen);
        var mediator = new SceneObject("texts").Add<StringManagerMediator>();
        Expect.Equal(language, mediator.GetLanguageFromProfile());
        Expect.Equal(chosen, Preferences.GetText("JX_LANG"));
    }

    [Fact]
    public void EveryLanguageHasAName()
    {
        using var asserts = Assert.Capture();
        var names = StringManagerMediator.pr_Languages.Select(StringManagerMediator.GetLanguageName).ToArray();
        Expect.InRange(names.Length, 19, 100);
        Expect.Equal(names.Distinct(), names);
        Expect.Empty(asserts);
        Expect.Equal("English", StringManagerMediator.GetLanguageName("EN"));
        Expect.Equal(["StringsManagerMediator.GetLanguageName: unknown lang EN"], asserts);
    }
}
