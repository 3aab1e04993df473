using JXGameServices;

namespace Achievements;

/// <summary>The achievements that the platform shows to a player.</summary>
public interface IAchievements
{
    bool pr_IsInitSuccess { get; }

    /// <param name="clbk">Called whether or not it worked.</param>
    void Load(Action? clbk);

    bool IsUnlocked(string id);
    bool IsHasAchieve(string id);
    void Unlock(string id);
}

public sealed class Achievements_android : IAchievements
{
    Dictionary<string, eAchievementState> m_Achievements = [];

    public bool pr_IsInitSuccess { get; private set; }

    static GamesPlatform? Platform => JX_GameServicesManager.Inst?.pr_Platform;

    public void Load(Action? clbk)
    {
        if (pr_IsInitSuccess || Platform is not { IsConnected: true } platform)
        {
            clbk?.Invoke();
            return;
        }
        platform.LoadAchievements(achievements =>
        {
            m_Achievements = achievements ?? [];
            pr_IsInitSuccess |= achievements is not null;
            clbk?.Invoke();
        });
    }

    public bool IsUnlocked(string id)
    {
        Assert.Check(IsHasAchieve(id), "Achievements_android.IsUnlocked Not found achieve: " + id);
        return m_Achievements.TryGetValue(id, out var state) && state == eAchievementState.UNLOCKED;
    }

    public bool IsHasAchieve(string id) => m_Achievements.ContainsKey(id);

    public void Unlock(string id) => Platform?.Unlock(id);
}
