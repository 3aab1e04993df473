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

/// <summary>The platform of a desktop keeps none.</summary>
public sealed class Achievements_android : IAchievements
{
    public bool pr_IsInitSuccess => false;
    public void Load(Action? clbk) => clbk?.Invoke();
    public bool IsUnlocked(string id) => false;
    public bool IsHasAchieve(string id) => false;
    public void Unlock(string id) { }
}
