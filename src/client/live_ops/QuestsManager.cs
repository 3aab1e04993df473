public interface IQuestsManager
{
    void Init();
}

/// <summary>Gives quests and counts them. There are none yet.</summary>
public sealed class QuestsManager : IQuestsManager
{
    public static IQuestsManager Inst { get; } = new QuestsManager();

    public void Init() { }
}
