/// <summary>Button that opens the window with the quests.</summary>
public sealed class MMQuests : Component
{
    public void OnClickMe() => QuestScene.CreateWindow();
}
