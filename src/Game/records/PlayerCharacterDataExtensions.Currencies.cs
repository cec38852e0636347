namespace Torvane;

// Balances have no floor: whoever takes a price asks first.
public static partial class PlayerCharacterDataExtensions
{
    public static Dictionary<Currency, int> GetCurrencies(this IPlayerCharacterData? character)
    {
        var amounts = new Dictionary<Currency, int>();
        foreach (var entry in character?.Currencies ?? [])
        {
            if (entry.GetCurrency() is { } currency)
                amounts[currency] = Sum(amounts.GetValueOrDefault(currency), entry.amount);
        }
        return amounts;
    }

    public static int IndexOfCurrency(this IPlayerCharacterData character, int dataId) => character.Currencies.IndexOf(dataId);

    public static int GetCurrencyAmount(this IPlayerCharacterData character, Currency? currency)
    {
        var index = currency.Exists() ? character.IndexOfCurrency(currency.DataId) : -1;
        return index >= 0 ? character.Currencies[index].amount : 0;
    }

    public static void IncreaseCurrency(this IPlayerCharacterData character, Currency? currency, int amount) =>
        character.ChangeCurrency(currency, amount);

    public static void DecreaseCurrency(this IPlayerCharacterData character, Currency? currency, int amount) =>
        character.ChangeCurrency(currency, -(long)amount);

    public static void ResetCurrency(this IPlayerCharacterData character, Currency? currency) =>
        character.ChangeCurrency(currency, -(long)character.GetCurrencyAmount(currency));

    public static void IncreaseCurrencies(this IPlayerCharacterData character, Dictionary<Currency, int>? currencyAmounts, float multiplier = 1)
    {
        foreach (var (currency, amount) in currencyAmounts ?? [])
            character.IncreaseCurrency(currency, Scale(amount, multiplier));
    }

    public static void IncreaseCurrencies(this IPlayerCharacterData character, IEnumerable<CurrencyAmount>? currencyAmounts, float multiplier = 1)
    {
        foreach (var entry in currencyAmounts ?? [])
            character.IncreaseCurrency(entry.currency, Scale(entry.amount, multiplier));
    }

    public static void IncreaseCurrencies(this IPlayerCharacterData character, IEnumerable<CharacterCurrency>? currencies, float multiplier = 1)
    {
        foreach (var entry in currencies ?? [])
            character.IncreaseCurrency(entry.GetCurrency(), Scale(entry.amount, multiplier));
    }

    public static void DecreaseCurrencies(this IPlayerCharacterData character, Dictionary<Currency, int>? currencyAmounts, float multiplier = 1)
    {
        foreach (var (currency, amount) in currencyAmounts ?? [])
            character.DecreaseCurrency(currency, Scale(amount, multiplier));
    }

    public static void DecreaseCurrencies(this IPlayerCharacterData character, IEnumerable<CurrencyAmount>? currencyAmounts, float multiplier = 1)
    {
        foreach (var entry in currencyAmounts ?? [])
            character.DecreaseCurrency(entry.currency, Scale(entry.amount, multiplier));
    }

    public static void DecreaseCurrencies(this IPlayerCharacterData character, IEnumerable<CharacterCurrency>? currencies, float multiplier = 1)
    {
        foreach (var entry in currencies ?? [])
            character.DecreaseCurrency(entry.GetCurrency(), Scale(entry.amount, multiplier));
    }

    public static bool HasEnoughCurrencyAmounts(
        this IPlayerCharacterData character, Dictionary<Currency, int> requiredCurrencyAmounts, out UITextKeys gameMessage,
        out Dictionary<Currency, int> currentCurrencyAmounts, float multiplier = 1)
    {
        gameMessage = UITextKeys.NONE;
        currentCurrencyAmounts = character.GetCurrencies();
        foreach (var (currency, amount) in requiredCurrencyAmounts)
        {
            if (currentCurrencyAmounts.TryGetValue(currency, out var current) && current >= Scale(amount, multiplier))
                continue;
            gameMessage = UITextKeys.UI_ERROR_NOT_ENOUGH_CURRENCY_AMOUNTS;
            return false;
        }
        return true;
    }

    private static void ChangeCurrency(this IPlayerCharacterData character, Currency? currency, long change)
    {
        if (!currency.Exists())
            return;
        var index = character.IndexOfCurrency(currency.DataId);
        var entry = index >= 0 ? character.Currencies[index] : CharacterCurrency.Create(currency, 0);
        entry.amount = Sum(entry.amount, change);
        character.Currencies.Put(index, entry);
    }

    // A full purse stays full instead of turning into a debt.
    private static int Sum(int amount, long change) => (int)Math.Clamp(amount + change, int.MinValue, int.MaxValue);

    // A float can't hold every large amount, so what isn't scaled stays as it is.
    private static int Scale(int amount, float multiplier) => multiplier == 1 ? amount : Numbers.CeilToInt(amount * multiplier);
}
