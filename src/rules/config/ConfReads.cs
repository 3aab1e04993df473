using System.Globalization;
using NetWork;

namespace ProfConfig;

/// <summary>The reads that all records share.</summary>
static class ConfReads
{
    /// <summary>Digits alone, as keys have them.</summary>
    public static string Digits(this int number) => number.ToString(CultureInfo.InvariantCulture);

    /// <summary>Of anything that the game makes, or goes through one by one. A friend who hosts the world could name more than any machine holds.</summary>
    public const int MOST = 1000;

    public static int Count(this IDataObject data, string key) => Math.Min(data.ForcedGetInt(key), MOST);

    public static IDataObject Obj(this IDataObject data, string key) => data.ForcedGetDataObjectOrReturnEmpty(key);
    public static IDataArray Array(this IDataObject data, string key) => data.ForcedGetDataArrayOrReturnEmpty(key);

    /// <summary>A view of each element, in stored order.</summary>
    public static T[] Views<T>(this IDataArray array, Func<IDataObject, T> view) =>
        array.Views((data, _) => view(data));

    public static T[] Views<T>(this IDataArray array, Func<IDataObject, int, T> view)
    {
        var views = new T[Math.Min(array.GetCount(), MOST)];
        for (var i = 0; i < views.Length; i++)
            views[i] = view(array.ForcedGetDataObjectOrReturnEmpty(i), i);
        return views;
    }

    public static T[] Texts<T>(this IDataArray array, Func<string, T> convert)
    {
        var values = new T[Math.Min(array.GetCount(), MOST)];
        for (var i = 0; i < values.Length; i++)
            values[i] = convert(array.ForcedGetString(i));
        return values;
    }

    /// <summary>The first element, in stored order, that passes; elements that are no objects never do.</summary>
    public static IDataObject? First<TWanted>(this IDataArray array, TWanted wanted, Func<IDataObject, TWanted, bool> test)
    {
        for (var i = 0; i < array.GetCount(); i++)
            if (array.GetDataObj(i) is { } element && test(element, wanted))
                return element;
        return null;
    }

    public static IDataObject? FirstOfArena(this IDataArray array, int arena) =>
        array.First(arena, static (element, wanted) => element.ForcedGetInt("arena") == wanted);

    /// <summary>The first whose bounds hold the number, both included.</summary>
    public static IDataObject? FirstAround(this IDataArray array, int number, string minKey, string maxKey) =>
        array.First((number, minKey, maxKey), static (element, wanted) =>
            element.ForcedGetInt(wanted.minKey) <= wanted.number && wanted.number <= element.ForcedGetInt(wanted.maxKey));
}
