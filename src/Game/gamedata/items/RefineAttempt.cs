/*
 * Works out one refining attempt for a character: the constructor counts the required items and
 * then the enhancers against one exchange, and sums the enhancers' effects in help. IsAffordable,
 * DrawSuccess and DrawHarm read that result, and Pay alone settles it. Ask IsAffordable first, as
 * Pay checks nothing itself.
 */
namespace Torvane;

/// <summary>What an attempt at refining takes, and what the enhancers that were added do for it.</summary>
internal sealed class RefineAttempt
{
    private const float MaxEnhancedSuccessRate = 0.2f;
    private const int MostEnhancers = 100;

    private readonly IPlayerCharacterData character;
    private readonly ItemRefineLevel level;
    private readonly ItemExchange exchange;
    private readonly bool hasItems;
    private ItemRefineEnhancer help;

    public RefineAttempt(
        IPlayerCharacterData character,
        ItemRefineLevel level,
        int[]? enhancerDataIds,
        CharacterItem? refiningItem = null
    )
    {
        this.character = character;
        this.level = level;
        exchange = new(character);
        // Keep has to come before the first Take, or the item being refined could be counted among
        // its own materials.
        if (refiningItem is not null)
            exchange.Keep(refiningItem);
        hasItems = exchange.Take(level.RequireItems, ItemReach.Carried);
        // Whoever names more than he has gets no more than that counted.
        foreach (var dataId in (enhancerDataIds ?? []).Take(MostEnhancers))
        {
            if (exchange.Take(dataId, 1, ItemReach.Carried))
                Add(dataId);
        }
    }

    public bool IsAffordable(out UITextKeys gameMessage)
    {
        gameMessage = UITextKeys.NONE;
        // Currency is looked at first, so its message wins when items are short as well.
        if (!GameInstance.Singleton.GameplayRule.CurrenciesEnoughToRefineItem(character, level, help.decreaseRequireGoldRate))
            gameMessage = UITextKeys.UI_ERROR_NOT_ENOUGH_CURRENCY_AMOUNTS;
        else if (!hasItems)
            gameMessage = UITextKeys.UI_ERROR_NOT_ENOUGH_ITEMS;
        return gameMessage == UITextKeys.NONE;
    }

    /// <summary>
    /// The cap holds for the enhancers' share only: with 0.35 from them and a SuccessRate of 0.5,
    /// the draw succeeds up to 0.2 + 0.5 = 0.7.
    /// </summary>
    public bool DrawSuccess() =>
        SharedRandom.Unit <= Math.Min(help.increaseSuccessRate, MaxEnhancedSuccessRate) + level.SuccessRate;

    /// <summary>Whether a failure does its harm.</summary>
    public bool DrawHarm() =>
        SharedRandom.Unit > (level.RefineFailDestroyItem ? help.chanceToNotDestroyItem : help.chanceToNotDecreaseLevels);

    public void Pay()
    {
        exchange.Apply();
        GameInstance.Singleton.GameplayRule.DecreaseCurrenciesWhenRefineItem(character, level, help.decreaseRequireGoldRate);
    }

    // One that doesn't suit the level is used up for nothing.
    private void Add(int dataId)
    {
        // The first entry that matches counts, once per unit taken: two units of 0.05 each add
        // 0.1.
        foreach (var enhancer in level.AvailableEnhancers ?? [])
        {
            if (!enhancer.item.Exists() || enhancer.item.DataId != dataId)
                continue;
            help.increaseSuccessRate += enhancer.increaseSuccessRate;
            help.decreaseRequireGoldRate += enhancer.decreaseRequireGoldRate;
            help.chanceToNotDecreaseLevels += enhancer.chanceToNotDecreaseLevels;
            help.chanceToNotDestroyItem += enhancer.chanceToNotDestroyItem;
            return;
        }
    }
}
