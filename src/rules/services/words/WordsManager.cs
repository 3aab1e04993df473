using System.Text.RegularExpressions;

/// <summary>The lists of one colour, by the way they compare and by language.</summary>
public sealed class WordsManager
{
    public interface IWordsComparator
    {
        bool IsContains(string word);
    }

    public sealed class FullWordsComparator(HashSet<string> words) : IWordsComparator
    {
        readonly HashSet<string> m_Words = words;

        public bool IsContains(string word) => m_Words.Contains(word);
    }

    public sealed class PartWordsComparator(HashSet<string> words) : IWordsComparator
    {
        readonly HashSet<string> m_Words = words;

        public bool IsContains(string word) => m_Words.Any(part => word.Contains(part, StringComparison.Ordinal));
    }

    /// <summary>Each dot stands for one letter, so an entry is as long as the names it means.</summary>
    public sealed class FullWordsRegExComparator(HashSet<string> words) : IWordsComparator
    {
        readonly Regex[] m_Words = Compile(words);

        public bool IsContains(string word) => m_Words.Any(entry => entry.ToString().Length == word.Length && entry.IsMatch(word));
    }

    public sealed class PartWordsRegExComparator(HashSet<string> words) : IWordsComparator
    {
        readonly Regex[] m_Words = Compile(words);

        public bool IsContains(string word) => m_Words.Any(entry => entry.IsMatch(word));
    }

    readonly OrderedDictionary<string, IWordsComparator> m_FullWords = [];
    readonly OrderedDictionary<string, IWordsComparator> m_PartWords = [];
    readonly OrderedDictionary<string, IWordsComparator> m_FullRegExWords = [];
    readonly OrderedDictionary<string, IWordsComparator> m_PartRegExWords = [];

    OrderedDictionary<string, IWordsComparator>[] Kinds => [m_FullWords, m_PartWords, m_FullRegExWords, m_PartRegExWords];

    public void Push(string type, string language, HashSet<string> words)
    {
        switch (type)
        {
            case "full": m_FullWords[language] = new FullWordsComparator(words); break;
            case "part": m_PartWords[language] = new PartWordsComparator(words); break;
            case "fullReg": m_FullRegExWords[language] = new FullWordsRegExComparator(words); break;
            case "partReg": m_PartRegExWords[language] = new PartWordsRegExComparator(words); break;
            default: Assert.Check(false, "BlackList.WordsManager.Push: unkown type " + type); break;
        }
    }

    /// <summary>The language of the first list that holds the word.</summary>
    public string? Find(string word) =>
        Kinds.SelectMany(static kind => kind).Where(list => list.Value.IsContains(word)).Select(static list => list.Key).FirstOrDefault();

    public bool IsContains(string word, string language) =>
        Kinds.Any(kind => kind.TryGetValue(language, out var list) && list.IsContains(word));

    /// <summary>An entry that can't be read must not cost the others.</summary>
    static Regex[] Compile(HashSet<string> entries)
    {
        List<Regex> words = [];
        foreach (var entry in entries)
        {
            try
            {
                words.Add(new(entry));
            }
            catch (ArgumentException fault)
            {
                Assert.Check(false, $"BlackList: '{entry}' is skipped. {fault.Message}");
            }
        }
        return [.. words];
    }
}
