using System.Numerics;
using GameModel;

public delegate void dOnAreaClick(int x, int y);
public delegate void dOnAreaSwipe(int x, int y, eDir direction);

/// <param name="moveDispl">Way of the finger since the press, in world units.</param>
public delegate void dOnAreaMove(int x, int y, Vector2 moveDispl);

/// <summary>The player's touches on the field. Every event names the cell that was pressed.</summary>
public interface ISwipeController
{
    bool pr_IsEnabled { get; }
    void SetEnableSwipes(bool isEnabled);
    void SetEnableSwipesOnlyThisAreas(sVec2Int[] areas);
    void SetEnableSwipesAllAreas();
    void OnAreaSwipeTouch_add(dOnAreaClick observer);
    void OnAreaSwipe_add(dOnAreaSwipe observer);
    void OnAreaSwipeCancel_add(dOnAreaClick observer);
    void OnAreaSwipeMove_add(dOnAreaMove observer);
    void OnAreaClick_add(dOnAreaClick observer);
}
