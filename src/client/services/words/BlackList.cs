using Quillmark.Engine;

/// <summary>Keeps bad words out of names. A language's white lists save the innocent words that its black lists hit.</summary>
public sealed partial class BlackList : Component, IBlackList
{
    /// <summary>The name is "black" or "white", the way to compare, and a language, joined by "_"; the text has a word on each line.</summary>
    public (string Name, string Text)[] m_Files = [];

    readonly WordsManager m_BlackWordsManager = new();
    readonly WordsManager m_WhiteWordsManager = new();
    bool m_IsDestroyed;

    /// <summary>For as long as names are asked for; then dispose it.</summary>
    public static IBlackList Create() => Templates.Copy<BlackList>("BlackList")!;

    public bool IsCorrectName(string name)
    {
        var word = name.ToLowerInvariant();
        return m_BlackWordsManager.Find(word) is not { } language || m_WhiteWordsManager.IsContains(word, language);
    }

    public void Dispose()
    {
        if (!m_IsDestroyed)
            Object.Destroy();
    }

    protected override void OnCreated()
    {
        foreach (var (name, text) in m_Files)
            Load(name, text);
    }

    protected override void OnDestroyed() => m_IsDestroyed = true;

    void Load(string fileName, string text)
    {
        var nameParts = fileName.Split('_');
        if (nameParts.Length != 3)
        {
            Assert.Check(false, $"BlackList.Load: nameParts != 3, {fileName}");
            return;
        }
        var words = text.Split(["\r\n", "\n", "\r"], StringSplitOptions.RemoveEmptyEntries).ToHashSet();
        var manager = nameParts[0] switch { "black" => m_BlackWordsManager, "white" => m_WhiteWordsManager, _ => null };
        Assert.Check(manager is not null, $"BlackList.Load: unknown words type {fileName}");
        manager?.Push(nameParts[1], nameParts[2], words);
    }

    [Template("BlackList")]
    static SceneObject Layout()
    {
        var root = new SceneObject("BlackList");
        root.Add<BlackList>(static list => list.m_Files =
        [
            .. Directory.GetFiles(Path.Combine(Folders.Content, "words"), "*.txt").Order(StringComparer.Ordinal)
                .Select(static path => (Path.GetFileNameWithoutExtension(path), File.ReadAllText(path))),
        ]);
        return root;
    }
}
