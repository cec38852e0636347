namespace Torvane;

/// <summary>What it costs to take an enhancer out of its socket.</summary>
public partial struct EnhancerRemoval(bool returnEnhancerItem, ItemAmount[]? requireItems, CurrencyAmount[]? requireCurrencies, int requireGold)
{
    [Authored] private bool returnEnhancerItem = returnEnhancerItem;
    [Authored] private ItemAmount[]? requireItems = requireItems;
    [Authored] private CurrencyAmount[]? requireCurrencies = requireCurrencies;
    [Authored] private int requireGold = requireGold;

    public readonly bool ReturnEnhancerItem => returnEnhancerItem;

    public readonly ItemAmount[]? RequireItems => requireItems;

    public readonly CurrencyAmount[]? RequireCurrencies => requireCurrencies;

    public readonly int RequireGold => requireGold;

    public readonly bool CanRemove(IPlayerCharacterData character) => CanRemove(character, out _);

    public readonly bool CanRemove(IPlayerCharacterData character, out UITextKeys gameMessage) => throw new NotImplementedException();

    public readonly bool CollectRequirement(IPlayerCharacterData character, out UITextKeys gameMessage) => throw new NotImplementedException();
}
