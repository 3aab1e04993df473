/// <summary>Logs what the swipe controller reports, for developers of the field's input.</summary>
public sealed class TestSwipeController : Component
{
    public IPositionManager_internal m_PositionManager = null!;
    public SwipeController m_SwipeControllerObj = null!;

    protected override void OnCreated()
    {
        m_PositionManager.InitField(5, 5);
        m_SwipeControllerObj.Init(static (_, _) => true);
        ISwipeController swipes = m_SwipeControllerObj;
        swipes.OnAreaSwipeTouch_add(static (x, y) => Log.Info($"OnAreaClick: {x}, {y}"));
        swipes.OnAreaSwipe_add(static (x, y, dir) => Log.Info($"OnAreaSwipe: {x}, {y}, {dir}"));
        swipes.OnAreaSwipeCancel_add(static (_, _) => Log.Info("OnAreaCancel"));
    }
}
