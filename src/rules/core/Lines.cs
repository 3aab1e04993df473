/// <summary>Lines for whoever has started the program.</summary>
public static class Lines
{
    /// <summary>Where the disk is full or the terminal gone, the line is lost, and nothing else with it.</summary>
    public static void Write(TextWriter to, string text)
    {
        try
        {
            to.WriteLine(text);
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
        {
        }
    }
}
