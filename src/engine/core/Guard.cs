namespace Quillmark.Engine;

/// <summary>Calls game code singly, so that one fault costs one callback and not the frame.</summary>
public static class Guard
{
    public static void Call<T>(T target, Action<T> call)
    {
        try
        {
            call(target);
        }
        catch (Exception fault)
        {
            Log.Exception(fault);
        }
    }

    public static void Call(Action call) => Call(call, static c => c());

    /// <summary>Tells every listener, whatever becomes of the others.</summary>
    public static void Raise(Action? listeners)
    {
        if (listeners is null)
            return;
        foreach (var listener in listeners.GetInvocationList())
            Call((Action)listener);
    }
}
