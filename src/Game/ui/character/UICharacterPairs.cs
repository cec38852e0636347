namespace Torvane;

/// <summary>Where the character panel shows one attribute.</summary>
public struct UICharacterAttributePair
{
    public Attribute? attribute;
    public UICharacterAttribute? ui;
}

/// <summary>Where the character panel shows one currency.</summary>
public struct UICharacterCurrencyPair
{
    public Currency? currency;
    public UICharacterCurrency? ui;
}
