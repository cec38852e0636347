namespace Torvane;

/// <summary>What was asked can't be, and nothing of it is kept.</summary>
internal sealed class StoreRefusal(object? answer = null) : Exception("refused")
{
    public object? Answer => answer;
}
