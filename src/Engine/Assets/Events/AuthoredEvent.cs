namespace Engine;

/// <summary>Calls what documents bind to it first, then what code added, over a snapshot.</summary>
public class AuthoredEvent : AuthoredEventBase
{
    private Action[] listeners = [];

    internal override Type? ValueType => null;

    public void Add(Action listener) => Append(ref listeners, listener);

    public void Remove(Action listener) => Drop(ref listeners, listener);

    /// <summary>However often it's added, it's called once.</summary>
    public void AddOnce(Action listener)
    {
        Remove(listener);
        Add(listener);
    }

    /// <summary>In place of what code added before.</summary>
    public void Set(Action listener) => listeners = [listener];

    /// <summary>Drops what code added; the document's calls stay.</summary>
    public void RemoveAll() => listeners = [];

    public void Invoke()
    {
        var added = listeners;
        foreach (var call in Snapshot())
            Call((Action)call.Bound);
        foreach (var listener in added)
            Call(listener);
    }

    private static void Call(Action listener)
    {
        try
        {
            listener();
        }
        catch (Exception error)
        {
            Report(error, listener);
        }
    }
}
