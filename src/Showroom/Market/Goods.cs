/*
 * Fits the general item, bag, craft and wallet classes to the market's own goods and money.
 */
namespace Showroom;

internal sealed class Thing : BaseItemMasterData
{
    /// <summary>
    /// The id also names the icon, so a new thing needs a sprite for it: "Log" loads Icons/Log.
    /// </summary>
    public static Thing Of(string id, string name) =>
        new() { id = id, displayName = name, previewImageName = $"Icons/{id}", consumable = true, maximumContain = 20 };
}

internal sealed class Stack : BaseItemData<Thing>;

internal sealed class Bag : BaseInventoryController<Thing, Stack>
{
    public override string Name => "bag";
}

internal sealed class Workshop : BaseCraftManager<BaseBlueprintData, Bag, Thing, Stack>;

internal sealed class Coins : BaseCurrency
{
    /// <summary>
    /// Money is counted in whole units, this many to a coin, so that fractions fit in a long: 0.75
    /// coins are 75,000,000 units.
    /// </summary>
    private const long One = 100_000_000;

    public override string displayName => "Coins";

    public override Sprite? displaySprite => null;

    public static Coins Of(double amount)
    {
        var coins = new Coins();
        // The cast drops whatever is smaller than one unit.
        coins.Init("coins", (long)(amount * One), 0, 1000 * One);
        return coins;
    }
}

internal sealed class Purse : BaseUserWallet
{
    protected override void OnIncreasedCurrency(string currencyId, long amount) { }

    protected override void OnDecreasedCurrency(string currencyId, long amount) { }

    protected override void OnSetCurrency(string currencyId, long value) { }
}
