using System.Globalization;
using NetWork;

namespace Clans;

public interface IChestUserManager
{
    void AddUserSculls(string userId, int season, int scullsCount);

    /// <summary>Without skulls for who has won none.</summary>
    ISeasonChestUser GetSeasonChestUser(string userId, int season);

    ISeasonChestUser[] GetSeasonChestAllUsers(int season);
    ISeasonChestUser[] GetSeasonChestUsers(string[] userIds, int season);
}

/// <summary>The members' skulls as they are stored: of the latest seasons, some of which only a wrong clock may have brought.</summary>
public sealed class ChestUserManager(IDataObject dataObject) : IChestUserManager
{
    const int SEASONS = 6;

    public void AddUserSculls(string userId, int season, int scullsCount)
    {
        var name = Name(season);
        var users = dataObject.GetDataObjOrCreate(name);
        foreach (var oldest in dataObject.GetAllKeys().Where(key => key != name).OrderByDescending(static key => int.Parse(key, CultureInfo.InvariantCulture)).Skip(SEASONS - 1).ToArray())
            dataObject.Remove(oldest);
        users.Add(userId, users.Get(userId, 0) + scullsCount);
    }

    public ISeasonChestUser GetSeasonChestUser(string userId, int season) => new SeasonChestUser(userId, Find(season)?.Get(userId, 0) ?? 0, season);

    public ISeasonChestUser[] GetSeasonChestAllUsers(int season) =>
        [.. (Find(season)?.GetAllKeys() ?? []).Select(userId => GetSeasonChestUser(userId, season))];

    public ISeasonChestUser[] GetSeasonChestUsers(string[] userIds, int season) =>
        Find(season)?.GetAllKeys().ToHashSet() is { } known ? [.. userIds.Where(known.Contains).Select(userId => GetSeasonChestUser(userId, season))] : [];

    IDataObject? Find(int season) => dataObject.GetDataObj(Name(season));

    static string Name(int season) => season.ToString(CultureInfo.InvariantCulture);
}
