/// <summary>Tells whether the current battle only trains. A scene with it sets the answer anew.</summary>
public sealed class IsTraining : Component
{
    public static bool m_IsTraining
    {
        get => GameInitContext.Inst?.pr_IsTraining == true;
        set => GameInitContext.Inst?.pr_IsTraining = value;
    }

    public bool m_IsTrainingOnThisScene;

    protected override void OnCreated() => m_IsTraining = m_IsTrainingOnThisScene;
}
