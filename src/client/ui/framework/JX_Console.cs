/// <summary>Shows the log over the game. Removes itself unless a developer has switched it on.</summary>
public sealed class JX_Console : DebugPanel
{
    /// <summary>Maximum height of the log, in percent of the screen's height.</summary>
    public enum eSize { SIZE_25 = 0, SIZE_50 = 1, SIZE_75 = 2, SIZE_100 = 3, SIZE_END = 4 }

    const int MAX_LINES_IN_CONSOLE = 500;

    static readonly Colour[] s_RowColours = [Colour.Hex("#323232C8"), Colour.Hex("#191919C8")];

    readonly List<string> m_Lines = [];
    readonly List<string> m_LinesStackTrace = [];
    eSize m_Size = eSize.SIZE_100;
    bool m_IsShow;
    bool m_IsShowStack;

    public static bool IsSwitchedOn { get; set; }

    public IReadOnlyList<string> Lines => m_Lines;

    public void Init() => Log.Message += HandleLog;

    public void HandleLog(string condition, string stackTrace, LogType type)
    {
        var colour = type switch
        {
            LogType.Error or LogType.Exception => "red",
            LogType.Assert => "purple",
            LogType.Warning => "orange",
            _ => "gray",
        };
        Push(m_Lines, FormattableString.Invariant($"<color=yellow>{m_Lines.Count + 1} : </color><color={colour}>{condition}</color>"));
        Push(m_LinesStackTrace, $"<i><color=silver>{stackTrace}</color></i>");
    }

    protected override void OnCreated()
    {
        if (!IsSwitchedOn)
            Object.Destroy();
    }

    protected override void OnDestroyed() => Log.Message -= HandleLog;

    protected override void OnPanel()
    {
        MaxHeightFraction = (Math.Min((int)m_Size, 3) + 1) / 4f;
        DrawCloseOpenButton();
        if (!m_IsShow)
            return;
        for (var i = 0; i < m_Lines.Count; i++)
        {
            var ground = s_RowColours[i % 2];
            Label(ReplaceMarkup(m_Lines[i]), hasMarkup: true, background: ground);
            if (m_IsShowStack)
                Label(ReplaceMarkup(m_LinesStackTrace[i]), 24, hasMarkup: true, background: ground);
        }
    }

    void DrawCloseOpenButton()
    {
        if (m_IsShow && Button($"{25 * ((int)m_Size + 1)}%"))
            m_Size = m_Size == eSize.SIZE_100 ? eSize.SIZE_25 : m_Size + 1;
        if (m_IsShow && Button(m_IsShowStack ? "Disable stack" : "Enable stack"))
            m_IsShowStack = !m_IsShowStack;
        if (Button((m_IsShow ? "SHOW [" : "HIDE [") + m_Lines.Count + "]"))
            m_IsShow = !m_IsShow;
    }

    /// <summary>Removes the markup for italics, and replaces the names of colours by the console's own colours.</summary>
    static string ReplaceMarkup(string line) => line.Replace("<i>", "").Replace("</i>", "")
        .Replace("=yellow>", "=#FFEB3B>").Replace("=red>", "=#FF5252>").Replace("=purple>", "=#CE93D8>")
        .Replace("=orange>", "=#FFB74D>").Replace("=gray>", "=#BDBDBD>").Replace("=silver>", "=#CFD8DC>");

    static void Push(List<string> lines, string line)
    {
        lines.Add(line);
        if (lines.Count > MAX_LINES_IN_CONSOLE)
            lines.RemoveAt(0);
    }
}
