/// <summary>Tells whether the current battle only trains. A scene with it sets the answer anew.</summary>
public sealed class IsTraining : Component
{
    public static bool m_IsTraining;

    public bool m_IsTrainingOnThisScene;

    protected override void OnCreated() => m_IsTraining = m_IsTrainingOnThisScene;
}
