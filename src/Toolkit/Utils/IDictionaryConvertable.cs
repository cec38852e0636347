namespace Toolkit;

/// <summary>A record that knows the key it's found by.</summary>
public interface IDictionaryConvertable<TKey>
{
    TKey Key { get; }
}
