using Engine.Widgets;

namespace Torvane;

/// <summary>What a merchant offers: a row of his list, or the one that the player looks at.</summary>
public partial class UINpcSellItem : UISelectionEntry<NpcSellItem>
{
    public UILocaleKeySetting formatKeySellPrice = new(UIFormatKeys.UI_FORMAT_SELL_PRICE);
    public UICharacterItem? uiCharacterItem;
    public TextWrapper? uiTextSellPrice;
    public UICurrencyAmounts? uiSellPrices;
    public bool inactiveSellPriceIfZero;
    public Button? buyButton;

    private (int Gold, bool CanPay)? shownFor;

    /// <summary>The place in the merchant's list, by which it's bought.</summary>
    public int indexOfData { get; set; }

    public void Setup(NpcSellItem data, int indexOfData)
    {
        this.indexOfData = indexOfData;
        Data = data;
    }

    /// <summary>For a button.</summary>
    public void OnClickBuy()
    {
        if (!Data.item.Exists())
        {
            Log.Warning("Cannot buy item, the item data is empty");
            return;
        }
        Purchase.Ask(Data, 1, OnBuyAmountConfirmed);
    }

    public void OnBuyAmountConfirmed(int amount) => GameInstance.PlayingCharacterEntity?.NpcAction.CallServerBuyNpcItem(indexOfData, amount);

    protected override void UpdateUI()
    {
        var buyer = GameInstance.PlayingCharacter;
        var gold = buyer?.Gold ?? 0;
        // Some things cost coins or points, which no colour tells.
        var canPay = buyer is not null && GameInstance.Singleton.GameplayRule.CurrenciesEnoughToBuyItem(buyer, Data, 1);
        if (shownFor == (gold, canPay))
            return;
        shownFor = (gold, canPay);
        // Who can't use it yet may still buy it, but nothing invites him to. That comes first: a price too high is red anyway.
        var (thing, level) = (uiCharacterItem?.EquipmentItem, uiCharacterItem?.Level ?? 1);
        if (!canPay && thing?.CanEquip(buyer, level, out _) != false)
            buyButton?.Refuse(gold < Data.sellPrice ? UITextKeys.UI_ERROR_NOT_ENOUGH_GOLD : UITextKeys.UI_ERROR_NOT_ENOUGH_CURRENCY_AMOUNTS);
        else if (canPay && thing?.CanEquip(buyer, level, out var why) == false && why == UITextKeys.UI_ERROR_NOT_ENOUGH_LEVEL)
            buyButton?.Rest(TextFormat.Format(LocalizeManager.Instance.GetText("TEXT_FOR_LATER"), thing.Requirement.level), Reason.Warning);
        else
            buyButton?.RefuseToWear(thing, buyer, level);
        if (buyButton is not null && Data.sellPrice == 0) // it costs something else
            uiTextSellPrice?.text = LocalizeManager.Instance.GetText("TEXT_BUY");
        else
            uiTextSellPrice?.Write(formatKeySellPrice, PriceText.Tell(Data.sellPrice, gold));
    }

    protected override void UpdateData()
    {
        if (uiCharacterItem is not null)
        {
            if (Data.item.Exists())
                uiCharacterItem.Setup(new(CharacterItem.Create(Data.item), InventoryType.NonEquipItems), GameInstance.PlayingCharacter, -1);
            uiCharacterItem.SetVisible(Data.item.Exists());
        }
        shownFor = null;
        uiTextSellPrice?.SetGameObjectActive(!inactiveSellPriceIfZero || Data.sellPrice != 0);
        if (uiSellPrices is null)
            return;
        uiSellPrices.displayType = UICurrencyAmounts.DisplayType.Simple;
        uiSellPrices.isBonus = false;
        uiSellPrices.Data = GameDataHelpers.CombineCurrencies(Data.sellPrices);
    }
}
