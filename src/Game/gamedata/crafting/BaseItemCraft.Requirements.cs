namespace Torvane;

// Checks and takings that the kinds of recipes share.
public abstract partial class BaseItemCraft
{
    public bool IsEnoughItem(IPlayerCharacterData character, out UITextKeys gameMessage) =>
        IsEnoughItems(character, 1, out gameMessage);

    public bool IsEnoughItems(IPlayerCharacterData character, int multiply, out UITextKeys gameMessage)
    {
        var isEnough = TakeRefinedItems(new(character), multiply);
        gameMessage = isEnough ? UITextKeys.NONE : UITextKeys.UI_ERROR_NOT_ENOUGH_ITEMS;
        return isEnough;
    }

    /// <summary>Equipment is only good for crafting once it's fully refined.</summary>
    protected bool TakeRefinedItems(ItemExchange exchange, int multiply)
    {
        foreach (var required in requireItems)
        {
            if (!required.item.Exists())
                continue;
            var (item, needed) = (required.item, (long)required.amount * multiply);
            var isThere = item.IsEquipment()
                ? exchange.Take(entry => entry.dataId == item.DataId && entry.level == item.MaxLevel + 1, needed, ItemReach.Owned)
                : exchange.Take(item.DataId, needed, ItemReach.Reachable);
            if (!isThere)
                return false;
        }
        return true;
    }

    protected static bool TakeLiquids(ItemExchange exchange, LiquidAmount[] liquids, int multiply)
    {
        foreach (var liquid in liquids)
        {
            var isThere = exchange.Take(
                entry => entry.GetItem() is LiquidItem item && item.LiquidType == liquid.LiquidType,
                (long)liquid.Amount * multiply,
                ItemReach.Reachable
            );
            if (!isThere)
                return false;
        }
        return true;
    }

    /// <summary>Any item of a kind will do, if it has a tier.</summary>
    protected static bool TakeKind<T>(ItemExchange exchange, int amount, int multiply)
        where T : BaseItem =>
        exchange.Take(entry => entry.GetItem() is T { Tier: >= 1 }, (long)amount * multiply, ItemReach.Reachable);

    protected static bool HasSkill(IPlayerCharacterData character, string skillTitle, int level, out UITextKeys gameMessage)
    {
        gameMessage = UITextKeys.NONE;
        return string.IsNullOrEmpty(skillTitle) || character.HasSkillLevel(out gameMessage, skillTitle, level);
    }

    protected int CountMade(int multiply) => (int)Math.Min((long)Amount * multiply, int.MaxValue);

    protected bool HasRoom(IPlayerCharacterData character, BaseItem item, int multiply, out UITextKeys gameMessage)
    {
        var hasRoom = !character.IncreasingItemsWillOverwhelming(item.DataId, CountMade(multiply));
        gameMessage = hasRoom ? UITextKeys.NONE : UITextKeys.UI_ERROR_WILL_OVERWHELMING;
        return hasRoom;
    }

    protected static CharacterItem? GiveIfFits(ItemExchange exchange, CharacterItem made, out UITextKeys gameMessage)
    {
        exchange.Give(made);
        var fits = made.amount > 0 && exchange.HasRoom();
        gameMessage = fits ? UITextKeys.NONE : UITextKeys.UI_ERROR_WILL_OVERWHELMING;
        return fits ? made : null;
    }

    /// <summary>The number comes from a client.</summary>
    protected static bool IsPossible(int multiply, out UITextKeys gameMessage)
    {
        var isPossible = multiply is >= 1 and <= MaxMultiply;
        gameMessage = isPossible ? UITextKeys.NONE : UITextKeys.UI_ERROR_INVALID_DATA;
        return isPossible;
    }

    /// <summary>What was taken, as the log wants it.</summary>
    protected List<string> DescribeRequirements(int multiply) =>
        [
            .. requireItems
                .Where(required => required.item.Exists() && required.amount > 0)
                .Select(required => $"{required.item!.DataId}:{(long)required.amount * multiply}"),
        ];
}
