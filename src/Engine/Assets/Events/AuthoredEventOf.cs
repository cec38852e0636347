namespace Engine;

/// <summary>An event that passes a value. A document's call may take it, a constant or nothing.</summary>
public class AuthoredEvent<T> : AuthoredEventBase
{
    private Action<T>[] listeners = [];

    internal override Type? ValueType => typeof(T);

    public void Add(Action<T> listener) => Append(ref listeners, listener);

    public void Remove(Action<T> listener) => Drop(ref listeners, listener);

    /// <summary>Drops what code added; the document's calls stay.</summary>
    public void RemoveAll() => listeners = [];

    public void Invoke(T value)
    {
        var added = listeners;
        foreach (var call in Snapshot())
            Call(call.Bound, value);
        foreach (var listener in added)
            Call(listener, value);
    }

    private static void Call(Delegate listener, T value)
    {
        try
        {
            if (listener is Action plain)
                plain();
            else
                ((Action<T>)listener)(value);
        }
        catch (Exception error)
        {
            Report(error, listener);
        }
    }
}
