/*
 * Runs a page on which a shop, a bag and a workshop share the same goods and purse. Open stocks
 * the bag and the purse and then builds the three panels, each of which stays off until its fields
 * are filled. The shop reports its trades to this class, which changes the bag and calls Refresh;
 * the workshop puts its products in the same bag and reaches Refresh through Crafted. The
 * templates from Cells hang under store.
 */
using Quillon.ShopSystem;

namespace Showroom;

/// <summary>A shop, a bag and a workshop: what is bought can be made into something else and sold again.</summary>
internal sealed class Market : IShopActionHandler<Coins>
{
    /// <summary>
    /// OpenShop matches its prices to this list by position, and Recipe looks its result up here,
    /// so additions and reordering must be carried through to both.
    /// </summary>
    private static readonly Thing[] things =
    [
        Thing.Of("Log", "Log"), Thing.Of("OreLump", "Ore"), Thing.Of("IronBar", "Iron bar"), Thing.Of("Hide", "Hide"),
        Thing.Of("IronSword", "Iron sword"), Thing.Of("RoundShield", "Round shield"),
    ];

    private readonly Bag bag = new();
    private readonly Purse purse = new();
    /// <summary>
    /// This one object goes into the purse and also to the shop's balance view.
    /// </summary>
    private readonly Coins coins = Coins.Of(12);
    private readonly GameObject store = new("Store");
    private readonly GameObject screen = Canvas.Make("Screen").GameObject;
    private BagPanel bagPanel = null!;
    private CraftPanel craftPanel = null!;

    public static void Show()
    {
        Room.Open(new Vector3(0, 2, -8), Vector3.UnitY);
        new Market().Open();
    }

    public void OnBuyItemSuccess(BaseShopElementMasterData<Coins> masterData, ShopItemActionInfo buyInfo)
    {
        // Only the goods are handled here; this class moves no money.
        bag.AddAmount(buyInfo.itemId, buyInfo.itemAmount);
        Refresh();
    }

    public void OnBuyItemFailed(string message) => Log.Error(message);

    public void OnSellItemSuccess(BaseShopElementMasterData<Coins> masterData, ShopItemActionInfo sellInfo)
    {
        bag.TryUse(sellInfo.itemId, sellInfo.itemAmount, 0);
        Refresh();
    }

    public void OnSellItemFailed(string message) => Log.Error(message);

    private void Open()
    {
        // With the store off, templates made under it stay asleep and unseen.
        store.SetActive(false);
        // The master data goes in first, because AddAmount names a thing only by its id.
        bag.InitMasterData(things);
        bag.AddAmount("Log", 3);
        bag.AddAmount("OreLump", 25);
        // The purse has to be filled before OpenShop, which passes it on to the shop.
        purse.Initialize([coins]);
        OpenShop();
        OpenBag();
        OpenWorkshop();
    }

    private void OpenShop()
    {
        var panel = AddPanel<ShopPanel>("Shop", 40, out var list, out var close);
        var balance = Room.Widget("Text", panel.GameObject, new Vector2(80, 452), new Vector2(280, 24));
        var view = balance.Add<CurrencyView>();
        view.amountText = balance.Get<Label>();
        view.nameText = Room.Widget("Text", panel.GameObject, new Vector2(20, 452), new Vector2(60, 24)).Get<Label>();
        panel.Message = Room.Widget("SmallText", panel.GameObject, new Vector2(20, 480), new Vector2(340, 18)).Get<Label>()!;
        (panel.elementViewPrefab, panel.elementViewContainer, panel.closeButton) = (Cells.MakeOffer(store), list, close);
        // ShopPanel asks this before each trade, and null means go ahead. A sale needs the full
        // amount in the bag and a purchase needs the full price in the purse: with 2 coins left, a
        // sword at 6 gets "Too dear."
        panel.Objection = (info, isSelling) =>
            isSelling ? bag.GetTotalAmount(info.itemId) < info.itemAmount ? "You have none." : null
            : purse.IsEnoughCurrency(info.currencyId, info.currencyAmount) ? null : "Too dear.";
        panel.GameObject.SetActive(true);
        var shop = new Shop { shopId = "market" };
        shop.Initialize(this, purse);
        double[] prices = [0.5, 0.75, 2, 1.5, 6, 5];
        // There must be a price for every thing, or the index runs past the end. The sword is
        // fifth in both lists and so costs 6.
        Offer[] offers = [.. things.Select((thing, i) => new Offer(thing, prices[i]) { itemId = thing.id, shopId = shop.shopId })];
        // The same offers serve both lists, as each Offer holds a buying and a selling price.
        shop.SetItem(offers, offers);
        panel.Init(shop);
        view.UpdateDisplay(coins);
    }

    private void OpenBag()
    {
        bagPanel = AddPanel<BagPanel>("Bag", 450, out var list, out var close);
        // AddList always adds a column layout, which would compete with the grid over the same
        // cells. Five cells fit in a row of 340: 5 * 56 + 4 * 4 = 296.
        list.GameObject.Get<ColumnLayout>()!.Remove();
        var grid = list.GameObject.Add<GridLayout>();
        (grid.CellSize, grid.Spacing) = (new Vector2(56), new Vector2(4));
        (bagPanel.itemPrefab, bagPanel.itemContainner, bagPanel.closeButton) = (Cells.MakeStack(store), list, close);
        bagPanel.GameObject.SetActive(true);
        bagPanel.Show(bag);
    }

    private void OpenWorkshop()
    {
        craftPanel = AddPanel<CraftPanel>("Workshop", 860, out var list, out var close);
        (craftPanel.itemPrefab, craftPanel.itemContainer, craftPanel.closeButton) = (Cells.MakeRecipe(store), list, close);
        craftPanel.ingredientItemPrefab = Cells.MakeIngredient(store);
        craftPanel.ingredientContainer = AddList(craftPanel.GameObject, 292);
        craftPanel.Heading = Room.Widget("SmallText", craftPanel.GameObject, new Vector2(20, 264), new Vector2(340, 18)).Get<Label>()!;
        craftPanel.amountMinusButton = Room.Widget("Button", craftPanel.GameObject, new Vector2(20, 452), new Vector2(36, 36), "-").Get<Button>();
        craftPanel.amountInput = Room.Widget("InputField", craftPanel.GameObject, new Vector2(60, 452), new Vector2(56, 36)).Get<InputField>();
        craftPanel.amountPlusButton = Room.Widget("Button", craftPanel.GameObject, new Vector2(120, 452), new Vector2(36, 36), "+").Get<Button>();
        craftPanel.craftButton = Room.Widget("MainButton", craftPanel.GameObject, new Vector2(220, 452), new Vector2(140, 36), "Make").Get<Button>();
        // CraftPanel calls this without a null check, so it's set before the panel wakes.
        craftPanel.Crafted = Refresh;
        craftPanel.GameObject.SetActive(true);
        var workshop = new Workshop { OnReceiveReward = bag.AddAmount };
        // The recipes build on each other: a sword takes two bars, which take six ore, and one
        // log. The 25 ore at the start make eight bars with one left over.
        workshop.Init(
            [
                Recipe(1, "IronBar", ("OreLump", 3)), Recipe(2, "IronSword", ("IronBar", 2), ("Log", 1)),
                Recipe(3, "RoundShield", ("Log", 3), ("Hide", 1), ("IronBar", 1)),
            ], bag);
        craftPanel.Init(workshop, isToggle: false);
        // Choosing the first recipe fills in the heading at once, as OnSelect writes it.
        craftPanel.OnSelect(0);
    }

    private void Refresh()
    {
        // Either panel may be gone while the other parts still trade, so each is checked by
        // itself.
        if (bagPanel.Exists())
            bagPanel.Show(bag);
        if (craftPanel.Exists())
            craftPanel.Refresh();
    }

    /// <summary>
    /// Returns the panel still off. The caller must fill in the component's fields and then switch
    /// it on, or it would wake without them.
    /// </summary>
    private T AddPanel<T>(string title, float left, out Transform list, out Button close) where T : Component, new()
    {
        var panel = Room.Widget("Panel", screen, new Vector2(left, 100), new Vector2(380, 512));
        panel.SetActive(false); // it wakes when all is in place
        var bar = Assets.Instantiate("Widgets/TitleBar", panel)!;
        // The bar's parent is already off, so a search that skipped inactive objects would find
        // neither the label nor the button.
        bar.GetInChildren<Label>(includeInactive: true)!.Text = title;
        close = bar.GetInChildren<Button>(includeInactive: true)!;
        list = AddList(panel, 64);
        return panel.Add<T>();
    }

    /// <summary>
    /// The distance from the top is given as a positive number and negated here, since Y points up.
    /// </summary>
    private static Transform AddList(GameObject panel, float top)
    {
        var list = RectTransform.Make("List", panel);
        var rect = (RectTransform)list.Transform;
        rect.Anchor = Anchor.TopLeft;
        (rect.AnchoredPosition, rect.Size) = (new Vector2(20, -top), new Vector2(340, 420));
        list.Add<ColumnLayout>().Spacing = 4;
        return rect;
    }

    /// <summary>
    /// The result must be the id of one of the things, as its name is taken from there without a
    /// null check. Each need becomes one mash, so the sword has two, and one craft yields a single
    /// product.
    /// </summary>
    private static BaseBlueprintData Recipe(uint id, string result, params (string Id, int Amount)[] needs) => new()
    {
        id = id,
        craftId = result,
        maxAmount = 9,
        displayName = Array.Find(things, thing => thing.id == result)!.displayName,
        previewImageName = $"Icons/{result}",
        mashes = Array.ConvertAll(needs, need => new MashData { masterId = need.Id, amount = need.Amount }),
        products = [new MashData { masterId = result, amount = 1 }],
    };
}
