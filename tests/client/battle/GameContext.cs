using System.Reflection;
using System.Runtime.Loader;

namespace Quillmark.Tests.Client.Battles;

/// <summary>
/// The assemblies of one game. Each game loads its own engine and client, because their services are static. Rules and backend are shared
/// by all games.
/// </summary>
sealed class GameContext : AssemblyLoadContext
{
    static readonly GameContext[] s_All = [new(), new(), new(), new()];

    /// <summary>Creates an object in the game with this index.</summary>
    public static dynamic Start<T>(int index, params object[] args) =>
        Activator.CreateInstance(s_All[index].LoadFromAssemblyPath(typeof(T).Assembly.Location).GetType(typeof(T).FullName!)!, args)!;

    protected override Assembly? Load(AssemblyName name) =>
        name.Name is "Quillmark.Engine" or "Quillmark.Client" ? LoadFromAssemblyPath(Path.Combine(AppContext.BaseDirectory, name.Name + ".dll")) : null;
}
