using System.Globalization;
using Brevant;
using Engine.Widgets;

namespace Torvane;

/// <summary>What a stall sells, with its price: a row, or the chosen row once more in large.</summary>
public partial class UIVendingItem : UIDataForCharacter<VendingItem>
{
    public UILocaleKeySetting formatKeyPrice = new(UIFormatKeys.UI_FORMAT_SELL_PRICE);
    public UICharacterItem? uiCharacterItem;
    public TextWrapper? textPrice;
    public InputFieldWrapper? inputPrice;

    /// <summary>Only where the price can still be changed.</summary>
    [RunTime] public UIStartVending? uiStartVending;

    public void OnInputPriceValueChanged(string value)
    {
        if (!int.TryParse(value, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out var price))
            return;
        ShowPrice(price);
        uiStartVending?.SetPrice(IndexOfData, price);
    }

    /// <summary>What can't be a price leaves the last one that could.</summary>
    public void OnInputPriceEnded(string value)
    {
        if (!uiStartVending.Exists())
            return;
        var price = uiStartVending.GetPrice(IndexOfData);
        ShowPrice(price);
        inputPrice?.SetTextWithoutNotify(price.ToString(CultureInfo.InvariantCulture));
    }

    /// <summary>For a button.</summary>
    public void OnClickCancel() => uiStartVending?.RemoveItem(IndexOfData);

    /// <summary>For a button. Asks first, because after a purchase another thing stands in the same place.</summary>
    public void OnClickBuy()
    {
        if (Data is not { } wanted || wanted.item.GetItem() is not { } item)
            return;
        var title = AmountText.Tell(item.Title, wanted.item.amount);
        UISceneGlobal.Singleton?.ShowOfferDialog(
            LocalizeManager.Instance.GetText("TEXT_BUY"),
            $"{title}\n{TextFormat.Format(new UILocaleKeySetting(UIFormatKeys.UI_FORMAT_SELL_PRICE).ToFormat(), TextFormat.Number(wanted.price, "N0"))}",
            () => Buy(wanted),
            "TEXT_BUY",
            isStillAsked: () => this.Exists() && GameObject.ActiveInHierarchy); // he may close his stall
    }

    protected override void UpdateData()
    {
        uiCharacterItem?.Setup(
            new UICharacterItemData(Data?.item ?? CharacterItem.Empty, InventoryType.Vending), Character, IndexOfData);
        uiCharacterItem?.GameObject.GetInChildren<UICharacterItemDragHandler>(includeInactive: true)?.SetupForVending(uiCharacterItem);
        if (Data is null)
            textPrice?.text = LanguageManager.GetUnknowTitle();
        else
            ShowPrice(Data.price);
        if (inputPrice is null)
            return;
        inputPrice.onValueChanged?.AddOnce(OnInputPriceValueChanged);
        inputPrice.onEndEdit?.AddOnce(OnInputPriceEnded);
        inputPrice.contentType = ContentType.IntegerNumber;
        inputPrice.SetTextWithoutNotify((Data?.price ?? 0).ToString(CultureInfo.InvariantCulture));
    }

    // Others buy, too, and what stood in this place may be gone or have moved up since.
    private static void Buy(VendingItem wanted)
    {
        if (GameInstance.PlayingCharacterEntity?.Get<PlayerCharacterVendingComponent>() is not { } buyer)
            return;
        var place = buyer.Visited.FindIndex(
            offer => (offer.item.id, offer.item.amount, offer.price) == (wanted.item.id, wanted.item.amount, wanted.price));
        if (place >= 0)
            buyer.CallServerBuyItem(place);
        else
            ClientGenericActions.ClientReceiveGameMessage(UITextKeys.UI_ERROR_INVALID_ITEM_INDEX);
    }

    // A row can be chosen whatever it costs; the button below tells what is missing.
    private void ShowPrice(int price)
    {
        var gold = GameInstance.PlayingCharacter?.Gold ?? 0;
        if (uiCharacterItem is null)
            PriceText.Write(textPrice, formatKeyPrice, CashShopItemCurrencyType.GOLD, price, gold);
        else
            textPrice?.Write(formatKeyPrice, PriceText.Tell(price, Character == GameInstance.PlayingCharacterEntity ? price : gold));
    }
}
