using Deffered;

namespace Prof;

public interface IProfilerUserRead
{
    IValueRead<int> pr_UserLevel { get; }
    IValueRead<int> pr_UserXp { get; }
    IValueRead<int> pr_UserArena { get; }
    IValueRead<int> pr_UserArenaMax { get; }
    IValueRead<int> pr_WinsCount { get; }
    IValueRead<int> pr_TotalAnnihilationWinsCount { get; }

    /// <summary>The player has chosen a name.</summary>
    bool pr_IsContainUserName { get; }

    string pr_UserName { get; }
    event Action<string>? ev_OnChangeName;
    eAvatar pr_Avatar { get; }
    event Action<eAvatar>? ev_OnChangeAvatar;
    bool pr_IsUserNameAlreadyChanged { get; }
}

public interface IProfilerUserWrite : IProfilerUserRead
{
    new IValueWrite<int> pr_UserLevel { get; }
    new IValueWrite<int> pr_UserXp { get; }
    new IValueWrite<int> pr_UserArena { get; }
    new IValueWrite<int> pr_UserArenaMax { get; }
    new IValueWrite<int> pr_WinsCount { get; }
    new IValueWrite<int> pr_TotalAnnihilationWinsCount { get; }
    IValueRead<int> IProfilerUserRead.pr_UserLevel => pr_UserLevel;
    IValueRead<int> IProfilerUserRead.pr_UserXp => pr_UserXp;
    IValueRead<int> IProfilerUserRead.pr_UserArena => pr_UserArena;
    IValueRead<int> IProfilerUserRead.pr_UserArenaMax => pr_UserArenaMax;
    IValueRead<int> IProfilerUserRead.pr_WinsCount => pr_WinsCount;
    IValueRead<int> IProfilerUserRead.pr_TotalAnnihilationWinsCount => pr_TotalAnnihilationWinsCount;

    new string pr_UserName { get; set; }
    new eAvatar pr_Avatar { get; set; }
    new bool pr_IsUserNameAlreadyChanged { get; set; }
    string IProfilerUserRead.pr_UserName => pr_UserName;
    eAvatar IProfilerUserRead.pr_Avatar => pr_Avatar;
    bool IProfilerUserRead.pr_IsUserNameAlreadyChanged => pr_IsUserNameAlreadyChanged;

    bool pr_IsSocialUnlockByLevel { get; }
    void SetSocialUnlockByLevel();
}
