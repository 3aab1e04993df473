using System.Numerics;

namespace Quillmark.Engine;

/// <summary>Everything on the screen in drawing order: made once a frame, for drawing and for the next frame's hits.</summary>
public static class DrawList
{
    readonly record struct Look(float Alpha, bool CanTouch, Area? Clip);

    public readonly record struct Entry(Graphic Graphic, Camera Camera, float Alpha, bool CanTouch, Area? Clip);

    record struct Member(int Order, int Sequence, Graphic? Graphic, SceneObject? Group, Look Look);

    record struct Layer(int Depth, int Order, int GroupOrder, SceneObject Root, Camera Camera, Look Look);

    static readonly List<Layer> s_Layers = [];
    static readonly List<Member> s_Members = [];
    static readonly List<Entry> s_Entries = [];

    public static IReadOnlyList<Entry> Entries => s_Entries;

    internal static void Build()
    {
        s_Layers.Clear();
        s_Entries.Clear();
        var plain = new Look(1, true, null);
        var main = Camera.Main ?? Camera.Fallback;
        foreach (var scene in Scenes.SceneList)
            foreach (var root in scene.RootList)
                AddLayer(root, main, plain);
        foreach (var root in Scenes.Kept.RootList)
            AddLayer(root, main, plain);
        // Canvases below others are found while their surroundings are gathered, so the list grows.
        for (var i = 0; i < s_Layers.Count; i++)
            Gather(s_Layers[i].Root, s_Layers[i].Look, isTop: true, emit: false);
        SortLayers();
        foreach (var layer in s_Layers)
            Emit(layer.Root, layer.Camera, layer.Look);
    }

    static void AddLayer(SceneObject root, Camera camera, Look look)
    {
        if (!root.ActiveInTree)
            return;
        if (root.Get<Canvas>() is { IsLive: true } canvas)
        {
            if (canvas.Shown is not { } shown)
                return;
            s_Layers.Add(new(shown.Depth, canvas.Order, 0, root, shown, look));
            return;
        }
        // Roots without a canvas are one world: their groups are sorted among each other.
        var group = root.Get<SortingGroup>() is { IsLive: true } sorted ? sorted.Order : 0;
        s_Layers.Add(new(camera.Depth, 0, group, root, camera, look));
    }

    static void Emit(SceneObject top, Camera camera, Look look)
    {
        var start = s_Members.Count;
        Gather(top, look, isTop: true, emit: true);
        SortMembers(start);
        for (var i = start; i < s_Members.Count; i++)
        {
            var member = s_Members[i];
            if (member.Graphic is { } graphic)
                s_Entries.Add(new(graphic, camera, member.Look.Alpha, member.Look.CanTouch, member.Look.Clip));
            else
                Emit(member.Group!, camera, member.Look);
        }
        s_Members.RemoveRange(start, s_Members.Count - start);
    }

    /// <summary>Walks a layer or group down to the next one below; finds either its members or the canvases in it.</summary>
    static void Gather(SceneObject at, Look look, bool isTop, bool emit)
    {
        if (!at.ActiveInTree)
            return;
        Graphic? only = null;
        var first = s_Members.Count;
        SortingGroup? group = null;
        Canvas? canvas = null;
        var before = look;
        foreach (var component in at.ComponentList)
        {
            switch (component)
            {
                case OpacityGroup { IsLive: true } opacity:
                    look = look with { Alpha = look.Alpha * opacity.Alpha, CanTouch = look.CanTouch && opacity.BlocksPointer };
                    break;
                case ClipRect { IsLive: true } when at.Rect is { } rect:
                    var area = rect.Area.Transform(at.World);
                    look = look with { Clip = look.Clip is { } outer ? outer.Intersect(area) : area };
                    break;
                case SortingGroup { IsLive: true } found:
                    group = found;
                    break;
                case Canvas { IsLive: true } found:
                    canvas = found;
                    break;
                case Graphic { IsLive: true } graphic when emit:
                    if (only is not null)
                        s_Members.Add(new(0, s_Members.Count, only, null, default));
                    only = graphic;
                    break;
            }
        }
        if (!isTop && canvas is not null)
        {
            s_Members.RemoveRange(first, s_Members.Count - first);
            if (!emit)
                AddLayer(at, Camera.Fallback, before);
            return;
        }
        if (!isTop && group is not null && emit)
        {
            s_Members.RemoveRange(first, s_Members.Count - first);
            s_Members.Add(new(group.Order, s_Members.Count, null, at, before));
            return;
        }
        if (only is not null)
        {
            for (var i = first; i < s_Members.Count; i++)
                s_Members[i] = s_Members[i] with { Look = look };
            s_Members.Add(new(0, s_Members.Count, only, null, look));
        }
        foreach (var child in at.ChildList)
            Gather(child, look, isTop: false, emit);
    }

    // Both lists are nearly sorted and mostly equal: insertion keeps the order of equals and allocates nothing.
    static void SortLayers()
    {
        for (var i = 1; i < s_Layers.Count; i++)
        {
            var layer = s_Layers[i];
            var at = i;
            for (; at > 0 && IsBefore(layer, s_Layers[at - 1]); at--)
                s_Layers[at] = s_Layers[at - 1];
            s_Layers[at] = layer;
        }

        static bool IsBefore(in Layer a, in Layer b) =>
            a.Depth != b.Depth ? a.Depth < b.Depth : a.Order != b.Order ? a.Order < b.Order : a.GroupOrder < b.GroupOrder;
    }

    static void SortMembers(int start)
    {
        for (var i = start + 1; i < s_Members.Count; i++)
        {
            var member = s_Members[i];
            var at = i;
            for (; at > start && member.Order < s_Members[at - 1].Order; at--)
                s_Members[at] = s_Members[at - 1];
            s_Members[at] = member;
        }
    }

    internal static void Paint(IPainter painter)
    {
        painter.BeginFrame();
        Camera? camera = null;
        Area? clip = null;
        foreach (var entry in s_Entries)
        {
            if (entry.Alpha <= 0 || entry.Graphic.Colour.A <= 0 || entry.Clip is { IsEmpty: true })
                continue;
            if (entry.Camera != camera)
            {
                camera = entry.Camera;
                painter.SetCamera(camera.ToView);
                painter.SetClip(clip = entry.Clip);
            }
            else if (entry.Clip != clip)
            {
                painter.SetClip(clip = entry.Clip);
            }
            var colour = entry.Graphic.Colour;
            entry.Graphic.Draw(painter, entry.Graphic.Object.World, colour.WithAlpha(colour.A * entry.Alpha));
        }
        painter.EndFrame();
    }

    internal static void Reset()
    {
        s_Layers.Clear();
        s_Members.Clear();
        s_Entries.Clear();
    }
}
