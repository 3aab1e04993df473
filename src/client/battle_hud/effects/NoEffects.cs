using System.Reflection;

/// <summary>Plays nothing.</summary>
public class NoEffects : DispatchProxy
{
    public static IFxFactory Create() => Create<IFxFactory, NoEffects>();

    protected override object? Invoke(MethodInfo? targetMethod, object?[]? args) => null;
}
