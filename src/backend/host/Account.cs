using Quillmark.Documents;

namespace Quillmark.Backend;

/// <summary>Who is logged in. A public login is a device that has no account yet.</summary>
public sealed class Account
{
    public required string UserId { get; init; }

    /// <summary>The name under which his device is known here.</summary>
    public required string Udid { get; init; }

    public string PublicId { get; init; } = "";
    public bool IsPublic { get; init; }
    public bool IsBanned { get; set; }

    /// <summary>When he first came to this host; long ago for accounts of earlier versions.</summary>
    public DateTime Since { get; init; }

    /// <summary>On how many days he has fought here. Names are invented in a moment, but nobody hurries a day.</summary>
    public int Days { get; set; }

    /// <summary>Where he is; empty for whoever plays in the host's own process.</summary>
    public string House { get; set; } = "";

    /// <summary>His account in the social network, once he has proved that it is his.</summary>
    public string SocialId { get; set; } = "";

    /// <summary>His account for all games of the platform, once he has proved that it is his; else empty.</summary>
    public string GamesId { get; set; } = "";

    /// <summary>
    /// Every way into the host asks here; null lets him pass. A device without an account gets one, and nothing else. Who is
    /// banned learns of it, keeps what he has reached and may ask why.
    /// </summary>
    public string? Refuse(bool isForDevices = false, bool isForBanned = false) =>
        IsPublic && !isForDevices ? "log in first" : IsBanned && !isForBanned ? "the user is banned" : null;

    public void Check(bool isForDevices = false, bool isForBanned = false)
    {
        if (Refuse(isForDevices, isForBanned) is { } refusal)
            throw new BackendException(BackendErrorCode.Denied, refusal);
    }
}
