using Quillmark.Engine;

/// <summary>What every playable scene stands on: a canvas, its windows above all else, and the back key.</summary>
public static class Stage
{
    /// <param name="isPossibleTerminate">The back key may offer to leave the game.</param>
    public static SceneObject New(string name, bool isPossibleTerminate, Action<SceneObject> fill)
    {
        var root = UiRect.New(name, 0, 0);
        root.Add<Canvas>();
        root.Add<WindowExitHandlerPool>(p => p.m_IsPossibleTerminate = isPossibleTerminate);
        fill(root);
        Templates.Copy("WindowManager", root);
        return root;
    }
}
