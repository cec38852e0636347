/*
 * Pairs a currency's id with an amount and finds the currency itself on demand. GetCurrency calls
 * MakeCache, which looks the id up once and again only after dataId has changed.
 */
using Engine.Net;

namespace Torvane;

/// <summary>How much a character has of a currency.</summary>
public partial class CharacterCurrency : INetRecord
{
    /// <summary>
    /// Starts at 0 like dataId, so a record with id 0 counts as cached and gives null without a
    /// lookup.
    /// </summary>
    private int _dirtyDataId;
    private Currency? _cacheCurrency;

    public static readonly CharacterCurrency Empty = new();

    public int dataId;
    public int amount;

    public static CharacterCurrency Create(Currency currency, int amount) => Create(currency.DataId, amount);

    public static CharacterCurrency Create(int dataId, int amount) => new() { dataId = dataId, amount = amount };

    public CharacterCurrency Clone() => Create(dataId, amount);

    public Currency? GetCurrency()
    {
        MakeCache();
        return _cacheCurrency;
    }

    public bool IsRecaching() => _dirtyDataId != dataId;

    public void MakeAsCached() => _dirtyDataId = dataId;

    public void ClearCachedData() => _cacheCurrency = null;

    public void MakeCache()
    {
        if (!IsRecaching())
            return;
        MakeAsCached();
        _cacheCurrency = GameInstance.Currencies.GetValueOrDefault(dataId);
    }
}
