using System.Runtime.InteropServices;

/// <summary>Lets the program run on systems without ICU, a library for languages and regions.</summary>
public static class Icu
{
    /// <summary>
    /// Makes .NET use culture-independent rules if ICU is missing. Otherwise the program would end at the first comparison of
    /// texts. Must therefore be called at the start of the program.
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
