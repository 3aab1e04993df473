/// <summary>Whose profile the window shows, and where it comes from.</summary>
public interface IPlayerProfileWindow_handler
{
    bool pr_IsMyProfile { get; }

    /// <summary>True once it is known what the clan is: null when there is none or it could not be loaded.</summary>
    bool TryToGetClan(out IClanInfoBase? clan);

    bool TryToGetProfile(out IProfile? prof);
}
