namespace Engine;

/// <summary>An event that passes a value. A document's call may take it, a constant or nothing.</summary>
public sealed class AuthoredEvent<T> : AuthoredEventBase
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
        foreach (var call in Authored)
        {
            if (!call.target.Exists())
                continue;
            try
            {
                if (call.Bound is Action plain)
                    plain();
                else
                    ((Action<T>)call.Bound)(value);
            }
            catch (Exception error)
            {
                Guard(error, call.Bound);
            }
        }
        foreach (var listener in added)
        {
            try
            {
                listener(value);
            }
            catch (Exception error)
            {
                Guard(error, listener);
            }
        }
    }
}
