using NetWork;

namespace Prof;

public delegate void dOnProfileManagerInitComplate(bool isError_dataNoExist);
public delegate void dOnProfileManagerLoadProfileComplate(bool isSuccess, IProfile? profile);
public delegate void dOnProfileManagerLoadRatingProfileComplate(bool isSuccess, IRatingProfile? profile);
public delegate void dOnProfileManagerLoadProfileByFbIdComplate(IRatingProfile[] profiles);
public delegate void dOnProfileManagerLoadProfileByRatingTopComplate(IRatingProfile[] profiles);

public interface IProfileManager
{
    /// <summary>The own profile. Null, with a report, until it is loaded.</summary>
    IProfileWrite MyProf { get; }

    bool pr_IsInit { get; }

    /// <summary>Loads the own profile; a player without one is answered with true.</summary>
    void Init(INet net, ICounterTimeStamp counterTimeStamp, IQM_Config config, IClientIp? clientIp, dOnProfileManagerInitComplate? clbk);

    void LoadOtherProfile(string userId, dOnProfileManagerLoadProfileComplate? clbk);
    void LoadOtherRatingProfile(string userId, dOnProfileManagerLoadRatingProfileComplate? clbk);

    /// <summary>Players that are not found are left out.</summary>
    void LoadRatingProfileByFbId(string[] fbId, dOnProfileManagerLoadProfileByFbIdComplate? clbk);

    void LoadOtherProfileByPublicId(string publicId, dOnProfileManagerLoadProfileComplate clbk);

    /// <param name="country">Empty for the whole world.</param>
    /// <param name="season">One that has ended; else the last.</param>
    void LoadLastSeasonTop(string country, dOnProfileManagerLoadProfileByRatingTopComplate clbk, int? season = null);

    /// <summary>With the places that each player has won since yesterday.</summary>
    void LoadCurrentSeasonTop(string country, dOnProfileManagerLoadProfileByRatingTopComplate clbk);

    int pr_TimeToNextSeason_sec { get; }
}
