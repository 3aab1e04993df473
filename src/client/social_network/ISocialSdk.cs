/// <summary>What the social network said: whether the player backed out, what failed, and its JSON as it came.</summary>
public sealed record SocialAnswer(string? RawResult, string Error = "", bool Cancelled = false);

public enum eGraphMethod { GET, POST, DELETE }

/// <param name="Action">"send" or "askfor" for a request about an object, else none.</param>
public sealed record SocialAppRequest(string Message, string[]? To = null, string[]? Filters = null, string? Action = null, string ObjectId = "");

public sealed record SocialPost(string Link, string Name, string Caption, string Description, string Picture);

/// <summary>The social network's own side. Answers come on later frames.</summary>
public interface ISocialSdk
{
    bool IsInitialized { get; }
    bool IsLoggedIn { get; }

    /// <summary>What the player has allowed.</summary>
    IReadOnlyCollection<string> Permissions { get; }

    void Init(Action done);
    void LogIn(string[] permissions, Action<SocialAnswer> answered);
    void LogOut();
    void Graph(string path, eGraphMethod method, Action<SocialAnswer>? answered, IReadOnlyDictionary<string, string>? form = null);
    void Request(SocialAppRequest request, Action<SocialAnswer> answered);
    void Share(SocialPost post, Action<SocialAnswer> answered);
}
