using System.Runtime.InteropServices;

/// <summary>The system's library of languages and regions.</summary>
public static class Icu
{
    /// <summary>
    /// Called before anything else: where the library is missing, .NET would end the program at the first text that it
    /// compares, unless it has been told that plain rules will do.
    /// </summary>
    public static void DoWithoutIfMissing()
    {
        if (!OperatingSystem.IsLinux() || GlobalizationNative_LoadICU() != 0)
            return;
        AppContext.SetSwitch("System.Globalization.Invariant", true);
        AppContext.SetSwitch("System.Globalization.PredefinedCulturesOnly", false);
    }

    [DllImport("libSystem.Globalization.Native")]
    static extern int GlobalizationNative_LoadICU();
}
