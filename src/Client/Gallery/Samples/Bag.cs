using Engine.Pictures;

namespace Client;

internal sealed record BagItem(Sprite Icon, string Name, int Amount, bool IsFixed);

/// <summary>Places for items, some empty. Whoever changes it, the listeners are told which place has changed.</summary>
internal sealed class Bag(IEnumerable<BagItem?> items)
{
    private readonly BagItem?[] items = [.. items];

    public event Action<int>? Changed;

    public int Count => items.Length;

    public BagItem? this[int place]
    {
        get => items[place];
        set
        {
            if (items[place] == value)
                return;
            items[place] = value;
            Changed?.Invoke(place);
        }
    }

    /// <summary>Swaps two places. A fixed item keeps its own.</summary>
    public bool TryMove(int from, int to)
    {
        if (from == to || items[from] is null or { IsFixed: true } || items[to] is { IsFixed: true })
            return false;
        (this[to], this[from]) = (items[from], items[to]);
        return true;
    }
}
