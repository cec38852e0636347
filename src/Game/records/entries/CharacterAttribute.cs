/*
 * Pairs an attribute's id with an amount and resolves the id on demand. GetAttribute goes through
 * MakeCache, which searches the table only when dataId differs from _dirtyDataId, so code may
 * change dataId freely.
 */
using Engine.Net;

namespace Torvane;

/// <summary>Points that a character put into an attribute.</summary>
public partial class CharacterAttribute : INetRecord
{
    private int _dirtyDataId;
    private Attribute? _cacheAttribute;

    public static readonly CharacterAttribute Empty = new();

    public int dataId;
    public int amount;

    public static CharacterAttribute Create(Attribute attribute, int amount) => Create(attribute.DataId, amount);

    public static CharacterAttribute Create(int dataId, int amount) => new() { dataId = dataId, amount = amount };

    public CharacterAttribute Clone() => Create(dataId, amount);

    public Attribute? GetAttribute()
    {
        MakeCache();
        return _cacheAttribute;
    }

    public bool IsRecaching() => _dirtyDataId != dataId;

    public void MakeAsCached() => _dirtyDataId = dataId;

    public void ClearCachedData() => _cacheAttribute = null;

    public void MakeCache()
    {
        if (!IsRecaching())
            return;
        // Marked before the lookup, so an id that finds nothing stays null without being searched
        // again.
        MakeAsCached();
        _cacheAttribute = GameInstance.Attributes.GetValueOrDefault(dataId);
    }
}
