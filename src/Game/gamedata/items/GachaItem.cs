/*
 * Opens a box for a player by drawing prizes by weight and swapping them for the box in one
 * exchange. The draw and the room check come before Apply, so a refused box is kept. Prizes are
 * announced and logged after the swap. The weight table is built once and serves later draws too.
 */
namespace Torvane;

/// <summary>A box that holds drawn items.</summary>
public partial class GachaItem : UsableItem
{
    public ItemRandomByWeight[] randomItems = [];
    public byte maxGiveItems = 1;
    private Dictionary<ItemRandomByWeight, int>? weights;

    /// <summary>
    /// Entries with a weight of 0 or less can't be drawn and are left out. Distinct is needed
    /// because ToDictionary throws on a repeated key.
    /// </summary>
    private Dictionary<ItemRandomByWeight, int> Weights =>
        weights ??= randomItems.Where(entry => entry.randomWeight > 0).Distinct().ToDictionary(entry => entry, entry => entry.randomWeight);

    public override bool UseItem(BaseCharacterEntity characterEntity, int itemIndex, CharacterItem characterItem)
    {
        if (characterEntity is not BasePlayerCharacterEntity player || characterItem.level < 1 || !player.CanUseItem(true))
            return false;
        using var logged = InventoryLog.Within(nameof(GachaItem));
        // What doesn't fit would be lost, so the box stays closed then.
        var prizes = Draw();
        var exchange = new ItemExchange(player);
        // Planned in the same exchange as the prizes, so that HasRoom judges the whole swap and
        // not the prizes alone.
        if (!exchange.Take(entry => entry == characterItem, 1, ItemReach.Carried))
            return false;
        foreach (var prize in prizes)
            exchange.Give(CharacterItem.Create(prize.item!.DataId, 1, prize.amount));
        if (!exchange.HasRoom())
            return Refuse(player, UITextKeys.UI_ERROR_WILL_OVERWHELMING);
        exchange.Apply();
        player.FillEmptySlots();
        foreach (var prize in prizes)
        {
            GameInstance.ServerGameMessageHandlers?.NotifyRewardItem(player.ConnectionId, RewardGivenType.Harvestable, prize.item!.DataId, prize.amount);
            LogItem.Write(player, LogKind.RandomRoll, characterItem);
        }
        return true;
    }

    /// <summary>There are as many tries as entries, and an entry without an item uses one up.</summary>
    internal List<ItemAmount> Draw()
    {
        var prizes = new List<ItemAmount>();
        var randomizer = WeightedRandomizer.From(Weights);
        // With 3 weighted entries and maxGiveItems at 5, there are at most 3 tries and so at most
        // 3 prizes.
        for (var tries = 0; tries < Weights.Count && prizes.Count < maxGiveItems; tries++)
        {
            var drawn = randomizer.TakeOne();
            // A minAmount below 1 is raised, so that 0 to 3 is rolled as Range(1, 3).
            if (drawn.maxAmount > 0 && drawn.item.Exists())
                prizes.Add(new ItemAmount { item = drawn.item, amount = SharedRandom.Range(Math.Max(drawn.minAmount, 1), drawn.maxAmount) });
        }
        return prizes;
    }
}
