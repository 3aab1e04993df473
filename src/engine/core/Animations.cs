namespace Quillmark.Engine;

/// <summary>Advances the keyframe players and then the particle effects, once per frame.</summary>
static class Animations
{
    /// <summary>Kinds of animation, in the order in which they are advanced.</summary>
    public enum Order { KeyframePlayers, Particles }

    static readonly List<Component>[] s_Animated = [[], []];

    public static void Add<T>(T animated, Order order) where T : Component, IAnimated => s_Animated[(int)order].Add(animated);

    public static void Run()
    {
        foreach (var components in s_Animated)
        {
            var count = components.Count;
            var removedCount = 0;
            for (var i = 0; i < count; i++)
            {
                var component = components[i];
                if (component.IsRemoved)
                    removedCount++;
                else if (component.IsLive)
                    Guard.Call(component, static c => ((IAnimated)c).Animate(Clock.FrameTime));
            }
            if (removedCount > 0)
                components.RemoveAll(static c => c.IsRemoved);
        }
    }

    public static void Reset()
    {
        foreach (var components in s_Animated)
            components.Clear();
    }
}
