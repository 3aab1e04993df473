using Quillmark.Documents;

namespace Quillmark.Backend;

/// <summary>How writes that must not get lost outlast a failing disk.</summary>
static class Retry
{
    /// <summary>Only the disk may be better next time; a refusal stays one.</summary>
    public static bool IsUseful(BackendError error) => error.Code == BackendErrorCode.DiskFailed;

    /// <summary>Longer and longer: all who wait would keep the store from everybody else.</summary>
    public static TimeSpan PauseAfter(int failures) => TimeSpan.FromSeconds(Math.Min(0.3 * Math.Pow(2, failures - 1), 30));
}
