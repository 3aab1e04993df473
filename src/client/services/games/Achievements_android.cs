using JXGameServices;

namespace Achievements;

/// <summary>The player's achievements on the gaming platform.</summary>
public interface IAchievements
{
    bool pr_IsInitSuccess { get; }

    /// <param name="clbk">Also called if the achievements could not be loaded.</param>
    void Load(Action? clbk);

    bool IsUnlocked(string id);
    bool IsHasAchieve(string id);
    void Unlock(string id);
}

/// <summary>Keeps the state of each achievement, as loaded from the simulated gaming platform.</summary>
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
