/*
 * Supplies the small concrete types that the item, shop and view tests share: a bag with two kinds
 * of goods, a currency and a wallet that writes down its hooks. The factories Bag.With and Gold.Of
 * do the setup calls, so a test gets objects that are ready for use.
 */
using Engine.Pictures;

public sealed class Kind : BaseItemMasterData;

public sealed class Stack : BaseItemData<Kind>;

public sealed class Bag : BaseInventoryController<Kind, Stack>
{
    public override string Name => "bag";

    public static Bag With(int capacity, bool consumable, params int[] amounts)
    {
        var bag = new Bag();
        bag.InitMasterData([
            new Kind { id = "wood", typeId = 1, consumable = consumable, maximumContain = capacity },
            new Kind { id = "stone", typeId = 1, consumable = true, maximumContain = 99 },
        ]);
        // Stack ids are the positions "0", "1" and so on, and all these stacks are wood; stone has
        // to be added afterwards.
        bag.InitData([.. amounts.Select((amount, i) => new Stack { id = $"{i}", masterId = "wood", amount = amount })]);
        return bag;
    }

    public int[] Amounts(string masterId = "wood") => [.. GetItemsData().Where(stack => stack.masterId == masterId).Select(stack => stack.amount)];

    /// <summary>
    /// A type without an entry counts as 0.
    /// </summary>
    public int CountOfType(uint type) => itemDictByType.GetValueOrDefault(type)?.Count ?? 0;
}

public sealed class Gold : BaseCurrency
{
    public override string displayName => "Gold";

    public override Sprite? displaySprite => null;

    public static Gold Of(string id, long amount, long most = 1000)
    {
        var gold = new Gold();
        // The lower limit is 0, so a balance cannot be set up here to go into debt.
        gold.Init(id, amount, 0, most);
        return gold;
    }
}

public sealed class Purse : BaseUserWallet
{
    public readonly List<string> Told = [];

    /// <summary>
    /// The amount comes without a sign for increases and decreases alike; the text adds it.
    /// </summary>
    protected override void OnIncreasedCurrency(string currencyId, long amount) => Told.Add($"+{amount}");

    protected override void OnDecreasedCurrency(string currencyId, long amount) => Told.Add($"-{amount}");

    protected override void OnSetCurrency(string currencyId, long value) => Told.Add($"={value}");
}
