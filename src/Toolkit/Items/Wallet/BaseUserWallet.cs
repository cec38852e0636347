namespace Toolkit;

/// <summary>A player's currencies. The derived wallet hears of every change, for example to save or send it.</summary>
public abstract class BaseUserWallet
{
    protected Dictionary<string, BaseCurrency> currencyDictionary = [];

    public virtual void Initialize(BaseCurrency?[] currencies) => currencyDictionary = currencies.ConvertToDictionary<string, BaseCurrency>();

    /// <summary>False only if there is no such currency: the balance stops at its limits.</summary>
    public bool TryIncreaseCurrency(string currencyId, long amount)
    {
        if (GetCurrency(currencyId) is not { } currency)
            return false;
        currency.Increase(amount);
        OnIncreasedCurrency(currencyId, amount);
        return true;
    }

    /// <inheritdoc cref="TryIncreaseCurrency"/>
    public bool TryDecreaseCurrency(string currencyId, long amount)
    {
        if (GetCurrency(currencyId) is not { } currency)
            return false;
        currency.Descrease(amount);
        OnDecreasedCurrency(currencyId, amount);
        return true;
    }

    /// <inheritdoc cref="TryIncreaseCurrency"/>
    public bool TrySetCurrency(string currencyId, long value)
    {
        if (GetCurrency(currencyId) is not { } currency)
            return false;
        currency.Set(value);
        OnSetCurrency(currencyId, value);
        return true;
    }

    public BaseCurrency? GetCurrency(string currencyId)
    {
        if (currencyDictionary.TryGetValue(currencyId, out var currency))
            return currency;
        Log.Info($"Currency id <{currencyId}> is not existed");
        return null;
    }

    /// <summary>A currency that the wallet lacks counts as enough.</summary>
    public bool IsEnoughCurrency(string currencyId, long requestAmount)
    {
        if (GetCurrency(currencyId) is { } currency)
            return currency.IsEnough(requestAmount);
        Log.Error($"currency {currencyId} not found.");
        return true;
    }

    protected abstract void OnIncreasedCurrency(string currencyId, long amount);

    protected abstract void OnDecreasedCurrency(string currencyId, long amount);

    protected abstract void OnSetCurrency(string currencyId, long value);
}
