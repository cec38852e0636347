namespace Torvane;

public partial class ItemCraft
{
    public override BaseItem? GetResultItem(IPlayerCharacterData character)
    {
        if (resultLiquid == LiquidType.Empty)
            return craftingItem;
        var bottle = character.GetLiquidWithContainerFromAllStorages(requireLiquidWithContainer);
        if (bottle is null)
            Log.Error(TextFormat.Format("CraftItem failed: not found container {0}", requireLiquidWithContainer));
        return bottle?.GetItem() is LiquidWithContainerItem { ContainerItem: { } container }
            ? GameInstance.Singleton.FindLiquidWithContainerItem(container, resultLiquid)
            : null;
    }

    public override bool CanCraft(IPlayerCharacterData character, out UITextKeys gameMessage) =>
        HasResult(out gameMessage)
        && HasSkill(character, requireSkill, requireSkillLevel, out gameMessage)
        && HasMoney(character, 1, out gameMessage)
        && HasRoom(character, craftingItem!, 1, out gameMessage)
        && Plan(character, new(character), out gameMessage) is not null;

    public override bool CanCrafts(IPlayerCharacterData character, int multiply, out UITextKeys gameMessage) =>
        HasResult(out gameMessage)
        && IsPossible(multiply, out gameMessage)
        && HasMoney(character, multiply, out gameMessage)
        && HasRoom(character, craftingItem!, multiply, out gameMessage)
        && HasSkill(character, requireSkill, requireSkillLevel, out gameMessage)
        && PlanMany(character, new(character), multiply, out gameMessage) is not null;

    public override void CraftItem(IPlayerCharacterData character)
    {
        var exchange = new ItemExchange(character);
        if (HasMoney(character, 1, out _) && Plan(character, exchange, out _) is { } made)
            Make(character, exchange, made, 1);
    }

    public override void CraftItems(IPlayerCharacterData character, int multiply)
    {
        // The whole stack of bottles goes at once, so there is nothing left for a second time.
        if (requireLiquidWithContainer != LiquidType.Empty)
        {
            CraftItem(character);
            return;
        }
        var exchange = new ItemExchange(character);
        var isPossible = HasResult(out _) && IsPossible(multiply, out _) && HasMoney(character, multiply, out _);
        if (isPossible && PlanMany(character, exchange, multiply, out _) is { } made)
            Make(character, exchange, made, multiply);
    }

    private void Make(IPlayerCharacterData character, ItemExchange exchange, CharacterItem made, int multiply)
    {
        exchange.Apply();
        GameInstance.Singleton.GameplayRule.DecreaseCurrenciesWhenCraftItem(character, this, multiply);
        var item = made.GetItem()!;
        OnCraftSuccess(character, item, made.amount, multiply);
        DatabaseLog(character, item, made, DescribeRequirements(multiply), multiply, requireGold);
    }

    /// <summary>What is made takes over the enhancers of the equipment that went into it.</summary>
    private CharacterItem? Plan(IPlayerCharacterData character, ItemExchange exchange, out UITextKeys gameMessage)
    {
        gameMessage = UITextKeys.UI_ERROR_NOT_ENOUGH_ITEMS;
        CharacterItem? bottles = null;
        if (requireLiquidWithContainer != LiquidType.Empty)
        {
            bottles = exchange.TakeWhole(
                entry => entry.GetItem() is LiquidWithContainerItem bottle && bottle.LiquidType == requireLiquidWithContainer,
                ItemReach.Reachable
            );
            if (bottles is null)
                return null;
        }
        if (!TakeMaterials(exchange, 1))
            return null;
        gameMessage = UITextKeys.UI_ERROR_INVALID_ITEM_DATA;
        var resultItem = GetResultItem(character);
        if (!resultItem.Exists())
        {
            Log.Error("CraftItem failed: result item not found");
            return null;
        }
        var made = CharacterItem.Create(resultItem, 1, bottles?.amount ?? Amount);
        var sockets = exchange
            .TakenEntries.Where(entry => entry.GetEquipmentItem() is not null)
            .SelectMany(entry => entry.Sockets)
            .ToList();
        if (resultItem.IsEquipment() && sockets.Count > 0)
            made.sockets = sockets;
        return GiveIfFits(exchange, made, out gameMessage);
    }

    private CharacterItem? PlanMany(
        IPlayerCharacterData character,
        ItemExchange exchange,
        int multiply,
        out UITextKeys gameMessage
    )
    {
        gameMessage = UITextKeys.UI_ERROR_NOT_ENOUGH_ITEMS;
        var hasBottles =
            requireLiquidWithContainer == LiquidType.Empty
            || character.CountLiquidWithContainerFromAllStorages(requireLiquidWithContainer) > 0;
        return hasBottles && TakeMaterials(exchange, multiply)
            ? GiveIfFits(exchange, CharacterItem.Create(craftingItem!, 1, CountMade(multiply)), out gameMessage)
            : null;
    }

    private bool TakeMaterials(ItemExchange exchange, int multiply) =>
        TakeRefinedItems(exchange, multiply)
        && TakeLiquids(exchange, requireLiquids, multiply)
        && TakeKind<WoodItem>(exchange, requireWoodAmount, multiply)
        && TakeKind<FuelItem>(exchange, requireFuelAmount, multiply);

    private bool HasResult(out UITextKeys gameMessage)
    {
        gameMessage = craftingItem.Exists() ? UITextKeys.NONE : UITextKeys.UI_ERROR_INVALID_ITEM_DATA;
        return gameMessage == UITextKeys.NONE;
    }

    private bool HasMoney(IPlayerCharacterData character, int multiply, out UITextKeys gameMessage)
    {
        var hasMoney = GameInstance.Singleton.GameplayRule.CurrenciesEnoughToCraftItem(character, this, multiply);
        gameMessage = hasMoney ? UITextKeys.NONE : UITextKeys.UI_ERROR_NOT_ENOUGH_CURRENCY_AMOUNTS;
        return hasMoney;
    }
}
