namespace Torvane;

public partial class FoodCraft
{
    // Of 100 rolls, how many stay below each result. A row for every ten levels of the cook's skill.
    private static readonly int[][] resultLimits =
    [
        [75, 100],
        [25, 75, 100],
        [0, 50, 75, 100],
        [0, 25, 75, 100],
        [0, 0, 50, 75, 100],
        [0, 0, 25, 90, 100],
        [0, 0, 0, 80, 98, 100],
        [0, 0, 0, 70, 95, 100],
        [0, 0, 0, 60, 90, 100],
        [0, 0, 0, 50, 85, 100],
    ];

    public override BaseItem? GetResultItem(IPlayerCharacterData character)
    {
        if (resultItems.Length < 2)
            return CraftingItem;
        var row = Math.Clamp(character.GetSkillLevel(requireSkill) / 10, 0, resultLimits.Length - 1);
        var roll = SharedRandom.Range(0, 100);
        var index = Array.FindIndex(resultLimits[row], limit => roll < limit);
        return resultItems[Math.Min(index, resultItems.Length - 1)];
    }

    public override bool CanCraft(IPlayerCharacterData character, out UITextKeys gameMessage) =>
        CanCook(character, 1, out gameMessage);

    public override bool CanCrafts(IPlayerCharacterData character, int multiply, out UITextKeys gameMessage) =>
        CanCook(character, multiply, out gameMessage);

    public override void CraftItem(IPlayerCharacterData character) => Cook(character, 1);

    public override void CraftItems(IPlayerCharacterData character, int multiply) => Cook(character, multiply);

    public override async Task<bool> QuickCraft(IPlayerCharacterData character, int multiply)
    {
        if (!await base.QuickCraft(character, multiply))
            return false;
        RaiseSkill(character, multiply, minLevel: 1);
        return true;
    }

    private bool CanCook(IPlayerCharacterData character, int multiply, out UITextKeys gameMessage)
    {
        var result = GetResultItem(character);
        gameMessage = UITextKeys.UI_ERROR_INVALID_ITEM_DATA;
        return result.Exists()
            && IsPossible(multiply, out gameMessage)
            && HasSkill(character, requireSkill, requireSkillLevel, out gameMessage)
            && HasRoom(character, result, multiply, out gameMessage)
            && Plan(new(character), result, multiply, out gameMessage) is not null;
    }

    private void Cook(IPlayerCharacterData character, int multiply)
    {
        var exchange = new ItemExchange(character);
        var result = GetResultItem(character);
        if (!result.Exists() || !IsPossible(multiply, out _) || Plan(exchange, result, multiply, out _) is not { } made)
            return;
        exchange.Apply();
        RaiseSkill(character, multiply);
        OnCraftSuccess(character, result, made.amount, multiply);
        DatabaseLog(character, result, made, DescribeRequirements(multiply), multiply, 0);
    }

    private CharacterItem? Plan(ItemExchange exchange, BaseItem result, int multiply, out UITextKeys gameMessage)
    {
        gameMessage = UITextKeys.UI_ERROR_NOT_ENOUGH_ITEMS;
        return
            exchange.Take(requireItems, ItemReach.Reachable, multiply)
            && TakeLiquids(exchange, requireLiquids, multiply)
            && TakeKind<FuelItem>(exchange, requireFuelAmount, multiply)
            ? GiveIfFits(exchange, CharacterItem.Create(result, 1, CountMade(multiply)), out gameMessage)
            : null;
    }

    // Only skills that can't be raised otherwise grow by cooking. The last time may lift one above its maximum.
    private void RaiseSkill(IPlayerCharacterData character, int levels, int minLevel = 0)
    {
        if (string.IsNullOrEmpty(requireSkill))
            return;
        for (var i = 0; i < character.Skills.Count; i++)
        {
            var entry = character.Skills[i];
            if (entry.level < minLevel || entry.GetSkill() is not { } skill || skill.DefaultTitle != requireSkill)
                continue;
            if (skill.LockUpgrade && skill.maxLevel > 1 && entry.level < skill.maxLevel)
            {
                entry.level += levels;
                character.Skills[i] = entry;
            }
            return;
        }
    }
}
