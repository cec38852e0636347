/*
 * Replaces a carried item by the one in its reforgedItem, for the price in reforgeRequirement.
 * ReforgeItem plans the swap in an ItemExchange: the old item and the materials are taken, the
 * successor is given, and Apply carries it out after currencies and gold are paid.
 * FindReforgeObstacle is the one place where the conditions are judged, both for the queries and
 * for the real swap. It also takes the materials in the exchange it is given, so the swap must
 * apply that same exchange.
 */
namespace Torvane;

// Turns an item into its successor, which takes over the sockets.
public abstract partial class BaseItem
{
    /// <summary>
    /// This level has to be passed, not just reached: 10 is refused and 11 is enough.
    /// </summary>
    internal const int LevelToReforge = 10;

    public bool CanReforge(IPlayerCharacterData character, int level) => CanReforge(character, level, out _);

    /// <summary>
    /// Asks only whether the item is equipment with a successor; price and level are judged by
    /// FindReforgeObstacle.
    /// </summary>
    public bool CanReforge(IPlayerCharacterData character, int level, out UITextKeys gameMessage)
    {
        gameMessage = UITextKeys.NONE;
        if (!this.IsEquipment())
            gameMessage = UITextKeys.UI_ERROR_ITEM_NOT_EQUIPMENT;
        else if (!reforgedItem.Exists())
            gameMessage = UITextKeys.UI_ERROR_CANNOT_REFINE;
        return gameMessage == UITextKeys.NONE;
    }

    /// <summary>
    /// Uses an exchange of its own that is never applied, so asking takes nothing from the player.
    /// </summary>
    public bool IsReforgeMeetRequirement(IPlayerCharacterData player, int level) =>
        IsReforgeMeetRequirement(player, level, new ItemExchange(player));

    public static bool ReforgeNonEquipItem(IPlayerCharacterData character, int itemIndex, out UITextKeys gameMessageType) =>
        ReforgeItemByList(character, character.NonEquipItems, itemIndex, out gameMessageType);

    public static bool ReforgeItemByList(
        IPlayerCharacterData character,
        IList<CharacterItem> list,
        int itemIndex,
        out UITextKeys gameMessageType
    ) => ReforgeItem(character, ItemPlace.At(list, itemIndex).Item, itemIndex, out gameMessageType);

    public static bool ReforgeItem(
        IPlayerCharacterData character,
        CharacterItem? reforgingItem,
        int itemIndex,
        out UITextKeys gameMessage
    )
    {
        gameMessage = UITextKeys.UI_ERROR_ITEM_NOT_FOUND;
        // The item must be the very one at this index of NonEquipItems, so one from another list
        // is refused, whichever list the caller read it from.
        if (reforgingItem.IsEmptySlot() || ItemPlace.At(character.NonEquipItems, itemIndex).Item != reforgingItem)
            return false;
        var definition = reforgingItem.GetItem()!;
        var exchange = new ItemExchange(character);
        // Taken before the price is checked, so that the item can't also count as one of its own
        // materials.
        exchange.Take(entry => entry == reforgingItem, 1, ItemReach.Carried);
        if (!definition.IsReforgeMeetRequirement(character, reforgingItem.level, exchange))
            return false;

        // Neither can be null here, because the check above refuses an item without a requirement
        // or a price.
        var price = definition.reforgeRequirement!.Reforge!;
        var reforged = CharacterItem.Create(definition.reforgedItem!, definition.LevelAfterReforging(reforgingItem.level));
        // The spread makes a new list, so later changes to one item's sockets don't reach the
        // other.
        reforged.sockets = [.. reforgingItem.Sockets];
        exchange.Give(reforged);
        character.DecreaseCurrencies(price.RequireCurrencies);
        // A negative price counts as 0, so that reforging can't add gold.
        character.Gold -= Math.Max(0, price.RequireGold);
        exchange.Apply();

        // Only a successor whose refine table has "mythical" in its id, in upper or lower case, is
        // announced; one without a table isn't.
        if (definition.reforgedItem!.ItemRefine?.Id.Contains("mythical", StringComparison.OrdinalIgnoreCase) == true)
            CraftNews.Announce(ServerSentences.IsReforged, character, definition.reforgedItem);
        // For the log, each material becomes "id:amount"; entries without an item are left out.
        var paidItems = (price.RequireItemsForReforge ?? [])
            .Where(paid => paid.item.Exists())
            .Select(paid => $"{paid.item!.DataId}:{paid.amount}");
        LogCrafting.Write(character, LogKind.Reforge, reforged, definition, paidItems, 1, price.RequireGold);
        gameMessage = UITextKeys.NONE;
        return true;
    }

    /// <summary>Who also pays with points keeps it.</summary>
    internal int LevelAfterReforging(int level) => reforgeRequirement?.Reforge?.RequireCurrencies is { Length: > 0 } ? level : 1;

    /// <summary>What is missing for it.</summary>
    public UITextKeys FindReforgeObstacle(IPlayerCharacterData player, int level) => FindReforgeObstacle(player, level, new ItemExchange(player));

    private bool IsReforgeMeetRequirement(IPlayerCharacterData player, int level, ItemExchange exchange) =>
        FindReforgeObstacle(player, level, exchange) == UITextKeys.NONE;

    /// <summary>
    /// The order decides which message the player sees: missing setup, currencies, gold, materials,
    /// and the level last.
    /// </summary>
    private UITextKeys FindReforgeObstacle(IPlayerCharacterData player, int level, ItemExchange exchange)
    {
        if (!reforgedItem.Exists() || !itemRefine.Exists() || !reforgeRequirement.Exists() || reforgeRequirement.Reforge is not { } price)
            return UITextKeys.UI_ERROR_CANNOT_REFINE;
        if (!player.HasEnoughCurrencyAmounts(GameDataHelpers.CombineCurrencies(price.RequireCurrencies), out var missing, out _))
            return missing;
        if (player.Gold < price.RequireGold)
            return UITextKeys.UI_ERROR_NOT_ENOUGH_GOLD;
        // This doesn't only check: the materials stay taken in the exchange, which ReforgeItem
        // applies later.
        if (!exchange.Take(price.RequireItemsForReforge, ItemReach.Carried))
            return UITextKeys.UI_ERROR_NOT_ENOUGH_ITEMS;
        // A successor with "honor" in its default title is open to an item of any level.
        var isRefined = level > LevelToReforge || reforgedItem.DefaultTitle.Contains("honor", StringComparison.OrdinalIgnoreCase);
        return isRefined ? UITextKeys.NONE : UITextKeys.UI_ERROR_NOT_ENOUGH_LEVEL;
    }
}
