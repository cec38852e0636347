namespace Torvane;

/// <summary>A default one says that nothing is known, which isn't the same as nothing being there.</summary>
public struct DatabaseCacheResult<T>(T value)
{
    public bool HasValue { get; set; } = true;

    public T Value { get; set; } = value;
}
