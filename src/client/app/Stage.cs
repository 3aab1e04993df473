/// <summary>What every playable scene stands on: a camera, a canvas, its windows above all else, and the back key.</summary>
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
        root.Add<SpareCamera>();
        return root;
    }

    /// <summary>Without a main camera the scene would be drawn with an overlay's, and over it.</summary>
    sealed class SpareCamera : Component
    {
        protected override void OnStart()
        {
            if (Camera.Main is not { IsMain: true })
                Object.Add<Camera>(static c => c.IsMain = true);
        }
    }
}
