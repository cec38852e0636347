namespace Engine;

/// <summary>What events with and without a value share: the calls that documents bind.</summary>
public abstract class AuthoredEventBase
{
    private AuthoredCall[] calls = [];

    /// <summary>The type of the value that is passed along, if any.</summary>
    internal abstract Type? ValueType { get; }

    internal void Bind(AuthoredCall[] authored) => calls = authored;

    /// <summary>A copy has the document's calls, pointed at its own objects, and no listeners of code.</summary>
    internal void CopyCalls(AuthoredEventBase source) =>
        calls = source.calls.Length == 0 ? source.calls : Array.ConvertAll(source.calls, call => call.Copy());

    /// <summary>
    /// The document's calls whose targets exist as the event begins. One of them may destroy the target of the next,
    /// which is called all the same: a click that closes its dialog is still carried out.
    /// </summary>
    private protected AuthoredCall[] Snapshot()
    {
        foreach (var call in calls)
        {
            if (!call.Target.Exists())
                return Array.FindAll(calls, other => other.Target.Exists());
        }
        return calls;
    }

    private protected static void Report(Exception error, Delegate listener) =>
        Log.Error(error, $"a listener failed: {listener.Method.DeclaringType?.Name}.{listener.Method.Name}");

    // Whoever adds or removes gets a new array; a dispatch under way goes on with the old one.
    private protected static void Append<T>(ref T[] listeners, T listener) => listeners = [.. listeners, listener];

    private protected static void Drop<T>(ref T[] listeners, T listener) where T : Delegate
    {
        var index = Array.LastIndexOf(listeners, listener);
        if (index >= 0)
            listeners = [.. listeners.AsSpan(0, index), .. listeners.AsSpan(index + 1)];
    }
}
