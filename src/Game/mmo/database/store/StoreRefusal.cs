namespace Torvane;

/// <summary>
/// What was asked can't be. The rest of the frame relied on it, so nothing of it is kept, unless this one stands
/// <paramref name="alone"/>: then it has changed nothing, and nobody counts on it.
/// </summary>
internal sealed class StoreRefusal(object? answer = null, bool alone = false) : Exception("refused")
{
    public object? Answer => answer;

    public bool IsAlone => alone;
}
