namespace Engine;

/// <summary>An event that passes a value. A document's call may take it, a constant or nothing.</summary>
public class AuthoredEvent<T> : AuthoredEventBase
{
    private Action<T>[] listeners = [];

    internal override Type? ValueType => typeof(T);

    public void Add(Action<T> listener) => Append(ref listeners, listener);

    public void Remove(Action<T> listener) => Drop(ref listeners, listener);

    /// <summary>However often it's added, it's called once.</summary>
    public void AddOnce(Action<T> listener)
    {
        Remove(listener);
        Add(listener);
    }

    /// <summary>In place of what code added before.</summary>
    public void Set(Action<T> listener) => listeners = [listener];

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
