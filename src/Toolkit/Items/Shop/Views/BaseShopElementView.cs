/*
 * Shows an offer and turns button clicks into callbacks; it neither checks a wallet nor hands
 * anything over. Init connects the buttons and shows the first offer, UpdateData swaps it
 * afterwards, and SetListener sets who is told. The callbacks are read at the moment of a click,
 * so listeners can be set before or after Init. Without an offer the texts and picture are cleared
 * and clicks report nothing.
 */
using Engine.Widgets;
using Toolkit;

namespace Quillon.ShopSystem;

/// <summary>One item on offer, with its prices and buttons.</summary>
public abstract class BaseShopElementView<tCurrency, tElement> : Component
    where tCurrency : BaseCurrency
    where tElement : BaseShopElementMasterData<tCurrency>
{
    public Transform itemImageContain = null!;
    public Label? itemNameDisplay;
    public Label? itemDescriptionDisplay;
    public CurrencyView? buyCurrencyView;
    public CurrencyView? sellCurrencyView;
    public Button? buyButton;
    public Button? sellButton;
    public Button? selectButton;

    /// <summary>Shown while it's selected.</summary>
    public GameObject selectMask = null!;

    protected CALLBACK<BaseShopElementView<tCurrency, tElement>>? onSelectCallback;
    protected CALLBACK<ShopItemActionInfo>? onBuyCallback;
    protected CALLBACK<ShopItemActionInfo>? onSellCallback;

    /// <summary>Items in one request.</summary>
    protected int amount = 1;

    private readonly LateCopy picture = new();

    public tElement? masterData { get; protected set; }

    /// <summary>
    /// Looked up on each read, and null while no picture is shown.
    /// </summary>
    protected Image? itemImageDisplay => picture.Shown?.Get<Image>();

    public virtual void Init(tElement? masterData)
    {
        // Connected here and not in UpdateData, so that changing the offer doesn't add the
        // handlers again.
        buyButton?.onClick.Add(OnBuy);
        sellButton?.onClick.Add(OnSell);
        selectButton?.onClick.Add(OnSelect);
        UpdateData(masterData);
    }

    /// <summary>
    /// Replaces all three at once; passing null drops that listener.
    /// </summary>
    public virtual void SetListener(
        CALLBACK<BaseShopElementView<tCurrency, tElement>>? onSelect, CALLBACK<ShopItemActionInfo>? onBuy, CALLBACK<ShopItemActionInfo>? onSell) =>
        (onSelectCallback, onBuyCallback, onSellCallback) = (onSelect, onBuy, onSell);

    public void UpdateData(tElement? masterData)
    {
        // Set first, because LoadPreviewImage reads it.
        this.masterData = masterData;
        if (masterData is null)
            picture.Clear();
        else
            LoadPreviewImage();
        itemNameDisplay?.Text = masterData?.DisplayName ?? "";
        itemDescriptionDisplay?.Text = masterData?.DisplayDescription ?? "";
        buyCurrencyView?.UpdateDisplay(masterData?.buyCurrency);
        sellCurrencyView?.UpdateDisplay(masterData?.sellCurrency);
    }

    public virtual void LoadPreviewImage()
    {
        if (masterData is not null)
            picture.Show(masterData.DisplayImageKey, itemImageContain).Forget();
    }

    /// <summary>
    /// OnSelect doesn't touch the mask; showing it is left to the caller of this method.
    /// </summary>
    public void ActiveSelectMask(bool value) => selectMask.SetActive(value);

    protected void OnSelect()
    {
        if (masterData is not null)
            onSelectCallback?.Invoke(this);
    }

    protected void OnBuy() => Ask(onBuyCallback, masterData?.buyCurrency);

    protected void OnSell() => Ask(onSellCallback, masterData?.sellCurrency);

    private void Ask(CALLBACK<ShopItemActionInfo>? callback, tCurrency? price)
    {
        // An item without a buy price can't be asked for, nor one without a sell price offered, so
        // no request goes out.
        if (masterData is null || price is null)
            return;
        // The request carries the total, not the price of one: at a price of 250 and an amount of
        // 3, currencyAmount is 750.
        callback?.Invoke(new ShopItemActionInfo
        {
            currencyId = price.id,
            itemId = masterData.itemId,
            itemAmount = amount,
            currencyAmount = price.amount * amount,
        });
    }
}
