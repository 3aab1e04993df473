public interface IFBMyInfo
{
    string GetId();
}

public interface IFBInitializer
{
    bool IsInitComplete();

    /// <summary>Null when the player is not logged in.</summary>
    IFBMyInfo? GetMyInfo();
}

/// <summary>Logs in to the social network. There is none yet.</summary>
public static class FBinitializer
{
    /// <summary>Null until it has started.</summary>
    public static IFBInitializer? GetInst() => null;
}
