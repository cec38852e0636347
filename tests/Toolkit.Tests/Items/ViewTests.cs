/*
 * Drives the craft, inventory and shop dialogs as a user would, by pressing buttons and reading
 * labels, pictures and list entries. The constructor opens content with a template for each
 * picture key in use, and Make builds a component together with the parts that its type needs.
 * Dialogs then get their prefabs and containers, are switched on and lastly receive their data
 * through Init, in that order. Pictures arrive some frames later, which is why tests call Step
 * before they look at them. The nested classes close the generic views and open up protected state
 * for the assertions.
 */
using Engine.Widgets;
using Quillon.ShopSystem;

public class ViewTests : EngineTest, IShopActionHandler<Gold>
{
    private readonly List<string> told = [];

    /// <summary>
    /// The template names have to match the ids of the items shown, since the pictures are later
    /// found under names such as "plank" and "stone".
    /// </summary>
    public ViewTests() => ContentFolder.Open("""
        template wood
        size: 32 32
        + Image

        template plank
        size: 32 32
        + Image

        template stone
        size: 32 32
        + Image
        """);

    /// <summary>
    /// The same story runs with cells that are toggles and with cells that are buttons; the outcome
    /// must not differ.
    /// </summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void RecipesShowWhatTheyTake(bool isToggle)
    {
        var bag = Bag.With(10, true, 3);
        bag.AddAmount("stone", 9);
        var workshop = new Workshop();
        workshop.Init(
            [
                new() { id = 1, craftId = "plank", maxAmount = 5, mashes = [new() { masterId = "wood", amount = 2 }] },
                new() { id = 2, craftId = "stone", mashes = [new() { masterId = "stone", amount = 1 }, new() { masterId = "wood", amount = 1 }] },
            ], bag);
        var view = Make<CraftView>();
        view.itemPrefab = Make<RecipeCell>();
        view.ingredientItemPrefab = Make<BaseIngredientView>();
        // The label sits on the prefab's own object, so Rows can find one on each ingredient row.
        view.ingredientItemPrefab.itemValue = view.ingredientItemPrefab.Add<Label>();
        (view.itemContainer, view.ingredientContainer) = (Make<Image>().Transform, Make<Image>().Transform);
        view.craftButton = Make<Button>();
        // The prefabs, containers and buttons above must be in place by now, because this call
        // wakes the dialog.
        view.GameObject.SetActive(true);
        view.Init(workshop, isToggle);

        Choose(1);
        Assert.Equal(["<color=#00FF00>9</color> / 1", "<color=#00FF00>3</color> / 1"], Rows());
        // The first recipe takes one ingredient, so the two rows of the earlier choice must be
        // gone at once, with no frame in between.
        Choose(0);
        Assert.Equal(["<color=#00FF00>3</color> / 2"], Rows());
        Assert.True(view.craftButton.IsInteractable);
        // The amount goes from 1 to 2, so the plank needs 2 × 2 = 4 wood. With 3 in the bag the
        // row turns red and crafting is barred.
        view.IncreaseAmount(1);
        Assert.Equal(["<color=#FF0000>3</color> / 4"], Rows());
        Assert.False(view.craftButton.IsInteractable);
        // The recipe's maxAmount of 5 is the upper end of the range, and 1 is the lower.
        view.SetAmount(99);
        Assert.Equal(5, view.Amount);
        // Text that is no number must not throw.
        view.OnAmountChanged("many");
        view.SetAmount(-3);
        Assert.Equal(1, view.Amount);

        // A failed craft still takes its ingredients: 3 - 2 leaves 1 wood, less than the 2 that
        // the next try needs, so the row is red again.
        view.OnCraftCompleted(1, 0);
        Assert.Equal(["Craft Failed: good luck next time."], view.Failures);
        Assert.Equal(["<color=#FF0000>1</color> / 2"], Rows());
        // Gives the recipe pictures time to load; the picture is then the last child below the
        // cell's image transform.
        Step(6);
        Assert.Equal("plank", view.Cell(0).itemImageTransform.Children[^1].GameObject.Name);

        // Both branches go through the widget itself, so the view's own listeners are tested along
        // with the selection.
        void Choose(int index)
        {
            if (isToggle)
                view.Cell(index).Get<Toggle>()!.IsOn = true;
            else
                view.Cell(index).Get<Button>()!.Press();
        }

        // The rows are read anew whenever the sequence is walked, so a call shows the state of
        // that moment.
        IEnumerable<string> Rows() => view.ingredientContainer.Children.Select(row => row.GameObject.Get<Label>()!.Text);
    }

    [Fact]
    public void OnlyTheLastPictureIsShown()
    {
        var bag = Bag.With(10, true, 3);
        // The stone does not fit into one stack of at most 99, so the first stone stack, right
        // behind the wood at index 1, is full and shows 99.
        bag.AddAmount("stone", 1234);
        var view = Make<BagView>();
        view.itemPrefab = Make<StackCell>();
        view.itemPrefab.amountText = view.itemPrefab.Add<Label>();
        view.itemContainner = Make<Image>().Transform;
        view.itemInfoImage = Make<Image>();
        view.GameObject.SetActive(true);
        var stacks = bag.GetItemsData();
        view.Init(stacks, isToggle: false);
        Assert.Equal("99", view.itemContainner.Children[1].GameObject.Get<Label>()!.Text);
        // Two pictures are asked for with no frame in between, so both may be under way at once.
        // The one for the wood must not turn up beside or instead of the stone.
        view.DisplayItemInfo(stacks[0]);
        view.DisplayItemInfo(stacks[1]);
        Step(6);
        Assert.Equal(["stone"], view.itemInfoImage.Transform.Children.Select(child => child.GameObject.Name));
        // Null clears the picture immediately; no Step is needed before the count.
        view.DisplayItemInfo(null);
        Assert.Equal(0, view.itemInfoImage.Transform.ChildCount);
        view.closeButton.Press();
        // The dialog is gone a frame after the press, not necessarily within it.
        Step();
        Assert.False(view.Exists());
    }

    [Fact]
    public void ACellForgetsThePictureItNoLongerWaitsFor()
    {
        var bag = Bag.With(10, true, 3);
        bag.AddAmount("stone", 1);
        var cell = Make<StackCell>();
        cell.Init(bag.GetItemsData()[1]);
        Step(6);
        // The cell already shows stone, then is given wood and stone again in the same frame. The
        // picture of the wood, asked for in passing, must not win.
        Array.ForEach(bag.GetItemsData(), cell.Init);
        Step(6);
        Assert.Equal("stone", cell.Picture?.GameObject.Name);
    }

    [Fact]
    public void ShopsListWhatTheyOffer()
    {
        var shop = new Shop { shopId = "smith" };
        var purse = new Purse();
        purse.Initialize([Gold.Of("gold", 500)]);
        shop.Initialize(this, purse);
        // Bread belongs to another shop. It is left out of what can be bought here but does appear
        // in the sell list further down.
        Offer[] offers = [new("Sword", "smith"), new("Bread", "baker"), new("Shield", "smith")];
        shop.SetItem(offers, offers);
        var view = Make<ShopView>();
        view.elementViewPrefab = MakeOffer();
        view.mainView = MakeOffer();
        view.elementViewContainer = Make<Image>().Transform;
        (view.buyModeButton, view.sellModeButton) = (Make<Button>(), Make<Button>());
        view.GameObject.SetActive(true);
        view.Init(shop);
        Assert.Equal("Sword Shield", Listed());
        // The search ignores case: "SH" finds Shield but not Sword.
        view.SearchElementName("SH");
        Assert.Equal("Shield", Listed());
        view.SearchElementName("");
        view.Select("Sword");
        view.Select("Shield");
        // Selecting Shield takes the mask off Sword. The two values also prove that Bread has no
        // entry at all in buy mode, not even a hidden one.
        Assert.Equal([false, true], view.elementViewContainer.Children.Select(item => item.GameObject.Get<OfferView>()!.selectMask.ActiveSelf));
        // The press passes through OnRequestBuy, which confirms at once, to the shop and back to
        // this class as handler. Three pieces at 100 make 300, which the 500 in the purse cover.
        view.mainView.buyButton!.Press();
        Assert.Equal(["bought Shield for 300"], told);
        view.sellModeButton.Press();
        Assert.Equal("Sword Bread Shield", Listed());
        // The button of the current mode is locked, so the other one is the way back.
        Assert.Equal((true, false), (view.buyModeButton.IsInteractable, view.sellModeButton.IsInteractable));

        // Hidden entries are skipped, so the text is what a user sees and not what the container
        // holds.
        string Listed() => string.Join(' ',
            view.elementViewContainer.Children.Where(item => item.GameObject.ActiveSelf).Select(item => item.GameObject.Get<OfferView>()!.masterData!.itemId));

        // Mask and button hang below the offer's own object, so they belong to it and do not get
        // mixed up with those of another offer.
        OfferView MakeOffer()
        {
            var made = Make<OfferView>();
            made.itemImageContain = made.Transform;
            made.selectMask = RectTransform.Make("Mask", made.GameObject);
            made.buyButton = RectTransform.Make("Buy", made.GameObject).Add<Button>();
            made.GameObject.SetActive(true);
            return made;
        }
    }

    void IShopActionHandler<Gold>.OnBuyItemSuccess(BaseShopElementMasterData<Gold> masterData, ShopItemActionInfo buyInfo) =>
        told.Add($"bought {buyInfo.itemId} for {buyInfo.currencyAmount}");

    void IShopActionHandler<Gold>.OnBuyItemFailed(string message) => told.Add(message);

    void IShopActionHandler<Gold>.OnSellItemSuccess(BaseShopElementMasterData<Gold> masterData, ShopItemActionInfo sellInfo) { }

    void IShopActionHandler<Gold>.OnSellItemFailed(string message) => told.Add(message);

    // Dialogs are set up before they wake.
    private static T Make<T>() where T : Component, new()
    {
        var item = RectTransform.Make(typeof(T).Name);
        // A dialog stays off until the test switches it on; anything else is active from the
        // start.
        item.SetActive(!typeof(T).IsAssignableTo(typeof(Brevant.BaseDialog)));
        var made = item.Add<T>();
        if (made is RecipeCell recipe)
            recipe.itemImageTransform = RectTransform.Make("Picture", item).Transform;
        if (made is StackCell stack)
            stack.itemImageTransform = RectTransform.Make("Picture", item).Transform;
        // This calls Make again, which ends there because a Button matches none of these cases.
        if (made is CraftView craft)
            craft.closeButton = Make<Button>();
        if (made is BagView bag)
            bag.closeButton = Make<Button>();
        if (made is ShopView shop)
            shop.closeButton = Make<Button>();
        return made;
    }

    private sealed class Workshop : BaseCraftManager<BaseBlueprintData, Bag, Kind, Stack>;

    private sealed class RecipeCell : BaseBlueprintView<BaseBlueprintData, Kind>;

    private sealed class StackCell : BaseItemView<Kind, Stack>
    {
        public Image? Picture => previewImage;
    }

    private sealed class BagView : BaseInventoryView<Kind, Stack>;

    private sealed class CraftView : BaseCraftView<BaseBlueprintData, Workshop, Bag, Kind, Stack>
    {
        public readonly List<string> Failures = [];

        public int Amount => amount;

        public BaseBlueprintView<BaseBlueprintData, Kind> Cell(int index) => items[index];

        /// <summary>
        /// Does nothing, because the test reports the result of a craft itself through
        /// OnCraftCompleted.
        /// </summary>
        public override void OnCraftClick() { }

        public override void OnCraftFailed(string message) => Failures.Add(message);
    }

    private sealed class Shop : BaseShopController<Purse, Gold>;

    private sealed class OfferView : BaseShopElementView<Gold, Offer>
    {
        /// <summary>
        /// The amount is fixed at 3 so that the total differs from the price of one piece.
        /// </summary>
        public OfferView() => amount = 3;
    }

    private sealed class ShopView : BaseShopView<Purse, Gold, Offer, Shop>
    {
        /// <summary>
        /// Stands in for a round trip to a server: the request is confirmed in the same call.
        /// </summary>
        protected override void OnRequestBuy(ShopItemActionInfo buyInfo) => OnBuyCompleteConfirmed(buyInfo);

        protected override void OnRequestSell(ShopItemActionInfo sellInfo) => OnSellCompleteConfirmed(sellInfo);

        protected override void OnClientBuyFailed(string message) { }

        protected override void OnClientSellFailed(string message) { }
    }

    private sealed class Offer : BaseShopElementMasterData<Gold>
    {
        public Offer(string item, string shop) => (itemId, shopId, buyCurrency, sellCurrency) = (item, shop, Gold.Of("gold", 100), Gold.Of("gold", 40));

        protected internal override Gold? buyCurrency { get; set; }

        protected internal override Gold? sellCurrency { get; set; }

        protected internal override string DisplayName => itemId;

        protected internal override string DisplayDescription => "";

        /// <summary>
        /// This key must name a template from the constructor's content, or the offer would have no
        /// picture to load.
        /// </summary>
        protected internal override string DisplayImageKey => "wood";
    }
}
