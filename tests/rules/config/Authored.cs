using ProfConfig;

namespace Quillmark.Tests.Rules.Config;

/// <summary>The game's own configuration, as it is played.</summary>
public static class Authored
{
    static readonly ConfFolder s_Folder = new(Path.Combine(TextTests.ContentFolder(), "config"));

    public static IQM_Config Config { get; } = Load();

    public static IQM_Config Load(ILocalPlayer? localPlayer = null) => s_Folder.LoadAll(localPlayer);
}
