namespace Torvane;

/// <summary>
/// A recipe: what a character must hold to make something, and what comes of it. Whoever lets a character craft asks the
/// check first and tells its message.
/// </summary>
public abstract partial class BaseItemCraft
{
    /// <summary>The most that one order may ask for.</summary>
    public const int MaxMultiply = 9999;

    public int amount;
    /// <summary>By its id. Quests count only what earns something.</summary>
    public string earnCurrency = "";
    public int earnCurrencyPoint;
    public bool announceWhenCraftSuccess;
    /// <summary>The premium price of a craft without any ingredients; 0 for none.</summary>
    public int CashPrice;
    public ItemAmount[] requireItems = [];

    public int Amount => Math.Max(amount, 1);

    public string EarnCurrency => earnCurrency;

    public int EarnCurrencyPoint => earnCurrencyPoint;

    public ItemAmount[] RequireItems => requireItems;

    public bool IsQuickCraftable => CashPrice > 0;

    public abstract BaseItem? CraftingItem { get; }

    public virtual IEnumerable<BaseItem> AllResults => CraftingItem is { } item ? [item] : [];

    public bool CanCraft(IPlayerCharacterData character) => CanCraft(character, out _);

    public abstract bool CanCraft(IPlayerCharacterData character, out UITextKeys gameMessage);

    public abstract void CraftItem(IPlayerCharacterData character);

    public bool CanCrafts(IPlayerCharacterData character, int multiply) => CanCrafts(character, multiply, out _);

    public abstract bool CanCrafts(IPlayerCharacterData character, int multiply, out UITextKeys gameMessage);

    public abstract void CraftItems(IPlayerCharacterData character, int multiply);

    /// <summary>The item that a craft by this character makes now; some recipes draw it anew each time.</summary>
    public abstract BaseItem? GetResultItem(IPlayerCharacterData character);
}
