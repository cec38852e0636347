namespace Torvane;

/// <summary>A currency of a character, and the amount that is shown for it.</summary>
public struct UICharacterCurrencyData(CharacterCurrency characterCurrency, float targetAmount)
{
    public CharacterCurrency characterCurrency = characterCurrency;
    public float targetAmount = targetAmount;

    public UICharacterCurrencyData(CharacterCurrency characterCurrency) : this(characterCurrency, characterCurrency.amount) { }

    public UICharacterCurrencyData(Currency currency, int targetAmount) : this(CharacterCurrency.Create(currency, targetAmount), targetAmount) { }
}
