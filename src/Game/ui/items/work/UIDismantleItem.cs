/*
 * Takes one thing or part of its stack to pieces and shows beforehand what that leaves. UpdateData
 * starts with the whole stack; the buttons change DismantleAmount through SetAmount, and ShowWork
 * works out items, currencies and gold for that amount. OnClickDismantle sends the place and the
 * amount to the inventory handlers.
 */
using Engine.Widgets;

namespace Torvane;

/// <summary>Takes things to pieces.</summary>
public partial class UIDismantleItem : UIBaseOwningCharacterItem
{
    public UILocaleKeySetting formatKeyReturnGold = new(UIFormatKeys.UI_FORMAT_GOLD);
    public UILocaleKeySetting formatKeyDismantleAmount = new(UIFormatKeys.UI_FORMAT_SIMPLE);
    public UIItemAmounts? uiReturnItems;
    public UICurrencyAmounts? uiReturnCurrencies;
    public TextWrapper? uiTextReturnGold;
    public TextWrapper? uiTextDismantleAmount;

    /// <summary>Seen when nothing would be left.</summary>
    public GameObject? nothingObject;

    /// <summary>Says that what was refined is lost with the thing.</summary>
    [Authored] private Label? lostWork;

    /// <summary>Seen when there are several to choose from.</summary>
    public GameObject? amountObject;

    /// <summary>How many of the stack.</summary>
    public int DismantleAmount
    {
        get;
        set
        {
            field = value;
            uiTextDismantleAmount?.Write(formatKeyDismantleAmount, TextFormat.Number(value, "N0"));
        }
    }

    /// <summary>For a button.</summary>
    public void OnClickSetDismantleAmount()
    {
        // A single piece leaves nothing to ask, so the question is skipped.
        if (Amount < 2)
            SetAmount(Amount);
        else
            AmountQuestion.Ask(
                UITextKeys.UI_DISMANTLE_ITEM, UITextKeys.UI_DISMANTLE_ITEM_DESCRIPTION, CharacterItem!.GetItem(), Amount, Amount, SetAmount);
    }

    /// <summary>For a button.</summary>
    public void ChangeAmount(int by) => SetAmount(Math.Clamp(DismantleAmount + by, 1, Amount));

    /// <summary>For a button.</summary>
    public void OnClickDismantle()
    {
        // Only things in the bag go; for others Begin isn't even called.
        if (InventoryType == InventoryType.NonEquipItems && Begin())
            GameInstance.ClientInventoryHandlers?.RequestDismantleItem(
                new() { index = IndexOfData, amount = DismantleAmount }, ClientInventoryActions.ResponseDismantleItem);
    }

    protected override bool Suits(CharacterItem item, BaseItem thing) => GameInstance.Singleton.dismantleFilter.Filter(item);

    protected override void UpdateData()
    {
        // Set before the base class updates, so that whatever it draws counts the new stack and
        // not the amount of the last thing.
        DismantleAmount = Amount;
        amountObject?.SetActive(Amount > 1);
        base.UpdateData();
    }

    protected override void ShowWork()
    {
        List<ItemAmount> items = [];
        List<CurrencyAmount> currencies = [];
        if (!IsEmpty)
            BaseItem.GetDismantleReturnItems(CharacterItem!, DismantleAmount, out items, out currencies);
        ServicePrice.Show(uiReturnItems, items, UIItemAmounts.DisplayType.Simple);
        ServicePrice.Show(uiReturnCurrencies, currencies, UICurrencyAmounts.DisplayType.Simple);
        var gold = CharacterItem?.GetItem()?.dismantleReturnGold ?? 0;
        // Gold per piece is enough here, as only zero matters. An empty bench leaves both lists
        // empty too.
        nothingObject?.SetActive(items.Count == 0 && currencies.Count == 0 && gold == 0);
        // Level 1 is unrefined, so level 4 tells of 3 steps lost and level 1 hides the label.
        lostWork?.GameObject.SetActive(EquipmentItem is not null && Level > 1);
        lostWork?.Text = TextFormat.Format(LocalizeManager.Instance.GetText("TEXT_REFINING_IS_LOST"), Level - 1);
        uiTextReturnGold?.SetGameObjectActive(gold > 0);
        // Widened before it is multiplied: 3,000,000 gold for each of 1,000 pieces is more than an
        // int holds.
        uiTextReturnGold?.Write(formatKeyReturnGold, TextFormat.Number((long)gold * DismantleAmount, "N0"));
    }

    private void SetAmount(int amount)
    {
        DismantleAmount = amount;
        OnUpdateCharacterItems();
    }
}
