namespace Torvane;

/// <summary>What the server refuses, because the bag is full or somebody else comes first, is left alone for a while.</summary>
internal sealed class AskedDrops
{
    private const int MostRemembered = 100;

    private readonly Dictionary<IPickupActivatableEntity, double> _askedAt = [];

    public void Note(IPickupActivatableEntity drop)
    {
        if (_askedAt.Count > MostRemembered)
            _askedAt.Clear();
        _askedAt[drop] = Time.UnscaledNow;
    }

    /// <param name="within">The last so many seconds.</param>
    public bool Contain(IPickupActivatableEntity drop, double within) =>
        _askedAt.TryGetValue(drop, out var time) && Time.UnscaledNow - time < within;
}
