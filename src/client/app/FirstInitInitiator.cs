/// <summary>Starts the game when its services are new: at first, and after each restart.</summary>
public sealed class FirstInitInitiator : Component
{
    static readonly SceneSlot<FirstInitInitiator> m_Inst = new();

    protected override void OnCreated()
    {
        if (!m_Inst.TryTake(this))
            Object.Destroy();
        // Anything else that was wanted meant the game before.
        else if (!Loading.IsErrorDue)
            ConcreteLoading.StartFirstInitFromLoadingScene();
    }

    protected override void OnDestroyed() => m_Inst.Release(this);
}
