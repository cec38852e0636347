namespace Engine;

/// <summary>What events with and without a value share: the calls that documents bind.</summary>
public abstract class AuthoredEventBase
{
    [Authored]
    private AuthoredCall[] authored = [];

    /// <summary>The type of the value that is passed along, if any.</summary>
    internal abstract Type? ValueType { get; }

    internal ReadOnlySpan<AuthoredCall> Authored => authored;

    internal void Bind(AuthoredCall[] calls) => authored = calls;

    private protected static void Guard(Exception error, Delegate listener) =>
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
