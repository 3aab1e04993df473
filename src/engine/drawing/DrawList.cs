using System.Runtime.InteropServices;

namespace Quillmark.Engine;

/// <summary>Everything on the screen in drawing order: made once a frame, for drawing and for the next frame's hits.</summary>
public static class DrawList
{
    readonly record struct Look(float Alpha, bool CanTouch, Area? Clip);

    public readonly record struct Entry(Graphic Graphic, Camera Camera, float Alpha, bool CanTouch, Area? Clip);

    /// <summary>A subtree with its entries from start to end.</summary>
    record struct Layer(int Depth, int Order, int GroupOrder, int Number, SceneObject Root, Camera Camera, Look Look)
    {
        public int Start { get; set; }
        public int End { get; set; }
    }

    /// <summary>A subtree that is drawn as one, found after so many entries of what surrounds it.</summary>
    readonly record struct Group(int At, int Order, SceneObject Root, Look Look);

    static readonly List<Layer> s_Layers = [];
    static readonly List<Group> s_Groups = [];
    static readonly List<Entry> s_Held = [];
    static List<Entry> s_Entries = [];
    static List<Entry> s_Unsorted = [];

    /// <summary>Of the root that is walked now: what is sorted by itself still comes before the next root's equals.</summary>
    static int s_Number;

    /// <summary>No canvas or group above what is walked now: its groups are sorted among all that is so.</summary>
    static bool s_IsWorld;

    public static IReadOnlyList<Entry> Entries => s_Entries;
    internal static List<Entry> EntryList => s_Entries;

    internal static void Build()
    {
        s_Layers.Clear();
        s_Entries.Clear();
        s_Number = 0;
        var plain = new Look(1, true, null);
        var main = Camera.Main ?? Camera.Fallback;
        foreach (var scene in Scenes.SceneList)
            foreach (var root in scene.RootList)
                AddRoot(root);
        foreach (var root in Scenes.Kept.RootList)
            AddRoot(root);
        // Canvases below others are found on the way, so the list grows.
        for (var i = 0; i < s_Layers.Count; i++)
        {
            var layer = s_Layers[i];
            layer.Start = s_Entries.Count;
            s_Number = layer.Number;
            s_IsWorld = !layer.Root.HasLook || layer.Root.Get<Canvas>() is not { IsLive: true } && layer.Root.Get<SortingGroup>() is not { IsLive: true };
            Emit(layer.Root, layer.Camera, layer.Look);
            layer.End = s_Entries.Count;
            s_Layers[i] = layer;
        }
        if (!SortLayers())
            return;
        (s_Entries, s_Unsorted) = (s_Unsorted, s_Entries);
        s_Entries.Clear();
        foreach (var layer in s_Layers)
            for (var i = layer.Start; i < layer.End; i++)
                s_Entries.Add(s_Unsorted[i]);

        void AddRoot(SceneObject root)
        {
            s_Number++;
            AddLayer(root, main, plain);
        }
    }

    static void AddLayer(SceneObject root, Camera camera, in Look look)
    {
        if (!root.ActiveInTree)
            return;
        if (root.HasLook && root.Get<Canvas>() is { IsLive: true } canvas)
        {
            if (canvas.Shown is { } shown)
                s_Layers.Add(new(shown.Depth, canvas.Order, 0, s_Number, root, shown, look));
            return;
        }
        // What has no canvas above it is one world: its groups are sorted among each other.
        var group = root.HasLook && root.Get<SortingGroup>() is { IsLive: true } sorted ? sorted.Order : 0;
        s_Layers.Add(new(camera.Depth, 0, group, s_Number, root, camera, look));
    }

    static void Emit(SceneObject top, Camera camera, in Look look)
    {
        var start = s_Entries.Count;
        var firstGroup = s_Groups.Count;
        Walk(top, camera, look, isTop: true);
        if (s_Groups.Count > firstGroup)
            PlaceGroups(start, firstGroup, camera);
    }

    /// <summary>Adds what is drawn from here down to the next groups and canvases.</summary>
    static void Walk(SceneObject at, Camera camera, in Look look, bool isTop)
    {
        if (!at.ActiveInTree)
            return;
        if (at.HasLook)
        {
            WalkWithLook(at, camera, look, isTop);
            return;
        }
        if (at.Graphic is { IsLive: true } graphic)
            s_Entries.Add(new(graphic, camera, look.Alpha, look.CanTouch, look.Clip));
        var children = at.ChildList;
        for (var i = 0; i < children.Count; i++)
            Walk(children[i], camera, look, isTop: false);
    }

    static void WalkWithLook(SceneObject at, Camera camera, Look look, bool isTop)
    {
        var before = look;
        foreach (var component in at.ComponentList)
        {
            switch (component)
            {
                case Canvas { IsLive: true } when !isTop:
                    AddLayer(at, camera, before);
                    return;
                case SortingGroup { IsLive: true, Order: not 0 } when !isTop && s_IsWorld:
                    AddLayer(at, camera, before);
                    return;
                case SortingGroup { IsLive: true } group when !isTop:
                    s_Groups.Add(new(s_Entries.Count, group.Order, at, before));
                    return;
                case OpacityGroup { IsLive: true } opacity:
                    look = look with { Alpha = look.Alpha * opacity.Alpha, CanTouch = look.CanTouch && opacity.BlocksPointer };
                    break;
                case ClipRect { IsLive: true } when at.Rect is { } rect:
                    var area = rect.Area.Transform(at.World);
                    look = look with { Clip = look.Clip is { } outer ? outer.Intersect(area) : area };
                    break;
            }
        }
        foreach (var component in at.ComponentList)
            if (component is Graphic { IsLive: true } graphic)
                s_Entries.Add(new(graphic, camera, look.Alpha, look.CanTouch, look.Clip));
        foreach (var child in at.ChildList)
            Walk(child, camera, look, isTop: false);
    }

    /// <summary>Sorts groups among the entries around them, which count as 0.</summary>
    static void PlaceGroups(int start, int firstGroup, Camera camera)
    {
        s_IsWorld = false;
        var firstHeld = s_Held.Count;
        for (var i = start; i < s_Entries.Count; i++)
            s_Held.Add(s_Entries[i]);
        s_Entries.RemoveRange(start, s_Entries.Count - start);
        var groupEnd = s_Groups.Count;
        SortGroups(firstGroup, groupEnd);
        var next = firstHeld;
        var heldEnd = s_Held.Count;
        for (var i = firstGroup; i < groupEnd; i++)
        {
            var group = s_Groups[i];
            for (var until = group.Order < 0 ? firstHeld : group.Order > 0 ? heldEnd : firstHeld + group.At - start; next < until; next++)
                s_Entries.Add(s_Held[next]);
            Emit(group.Root, camera, group.Look);
        }
        for (; next < heldEnd; next++)
            s_Entries.Add(s_Held[next]);
        s_Held.RemoveRange(firstHeld, s_Held.Count - firstHeld);
        s_Groups.RemoveRange(firstGroup, s_Groups.Count - firstGroup);
    }

    // Both lists are nearly sorted and mostly equal: insertion keeps the order of equals and allocates nothing.
    static bool SortLayers()
    {
        var isChanged = false;
        for (var i = 1; i < s_Layers.Count; i++)
        {
            var layer = s_Layers[i];
            var at = i;
            for (; at > 0 && IsBefore(layer, s_Layers[at - 1]); at--)
                s_Layers[at] = s_Layers[at - 1];
            s_Layers[at] = layer;
            isChanged |= at != i;
        }
        return isChanged;

        static bool IsBefore(in Layer a, in Layer b) =>
            a.Depth != b.Depth ? a.Depth < b.Depth : a.Order != b.Order ? a.Order < b.Order
            : a.GroupOrder != b.GroupOrder ? a.GroupOrder < b.GroupOrder : a.Number < b.Number;
    }

    static void SortGroups(int start, int end)
    {
        for (var i = start + 1; i < end; i++)
        {
            var group = s_Groups[i];
            var at = i;
            for (; at > start && group.Order < s_Groups[at - 1].Order; at--)
                s_Groups[at] = s_Groups[at - 1];
            s_Groups[at] = group;
        }
    }

    internal static void Paint(IPainter painter)
    {
        painter.BeginFrame();
        Camera? camera = null;
        Area? clip = null;
        foreach (ref readonly var entry in CollectionsMarshal.AsSpan(s_Entries))
        {
            var graphic = entry.Graphic;
            var colour = graphic.Colour;
            colour = colour with { A = colour.A * entry.Alpha };
            if (colour.A <= 0 || entry.Clip is { IsEmpty: true })
                continue;
            if (entry.Camera != camera)
            {
                camera = entry.Camera;
                painter.SetCamera(camera.ToView, camera.SeesBeside);
                painter.SetClip(clip = entry.Clip);
            }
            else if (entry.Clip != clip)
            {
                painter.SetClip(clip = entry.Clip);
            }
            try
            {
                graphic.Draw(painter, graphic.Object.World, colour);
            }
            catch (Exception fault)
            {
                Log.Exception(fault);
            }
        }
        painter.EndFrame();
    }

    internal static void Reset()
    {
        s_Layers.Clear();
        s_Groups.Clear();
        s_Held.Clear();
        s_Unsorted.Clear();
        s_Entries.Clear();
    }
}
