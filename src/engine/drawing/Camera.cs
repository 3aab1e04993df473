using System.Numerics;

namespace Quillmark.Engine;

/// <summary>Shows the world around its place. Deeper numbers are drawn later.</summary>
public sealed class Camera : Component
{
    static readonly List<Camera> s_All = [];
    static Camera? s_Fallback;

    public float HalfHeight { get; set; } = View.HalfHeight;
    public int Depth { get; set; }

    /// <summary>A wide window shows all of it, also what lies beside the view.</summary>
    public bool SeesBeside { get; set; }

    /// <summary>Marks the camera that canvases without one of their own use.</summary>
    public bool IsMain { get; set; }

    /// <summary>The marked one, else the first that lives; null without any.</summary>
    public static Camera? Main
    {
        get
        {
            Camera? first = null;
            foreach (var camera in s_All)
            {
                if (!camera.IsLive)
                    continue;
                if (camera.IsMain)
                    return camera;
                first ??= camera;
            }
            return first;
        }
    }

    public Vector2 Centre => Object.World.Translation;

    /// <summary>From the world to pixels from the view's lower-left corner, y up.</summary>
    public Matrix3x2 ToView
    {
        get
        {
            var scale = View.Height / (2 * HalfHeight);
            var centre = Centre;
            return new(scale, 0, 0, scale, View.Width / 2f - centre.X * scale, View.Height / 2f - centre.Y * scale);
        }
    }

    public Vector2 WorldToScreen(Vector2 world) => Vector2.Transform(world, ToView);

    public Vector2 ScreenToWorld(Vector2 pixels)
    {
        var scale = 2 * HalfHeight / Math.Max(1, View.Height);
        return Centre + new Vector2(pixels.X - View.Width / 2f, pixels.Y - View.Height / 2f) * scale;
    }

    protected internal override void OnCreated() => s_All.Add(this);
    protected internal override void OnDestroyed() => s_All.Remove(this);

    /// <summary>Stands in when a scene has no camera, so that its interface still shows.</summary>
    internal static Camera Fallback => s_Fallback ??= new() { Object = Builders.NewAsleep("Camera") };

    internal static void Reset()
    {
        s_All.Clear();
        s_Fallback = null;
    }
}
