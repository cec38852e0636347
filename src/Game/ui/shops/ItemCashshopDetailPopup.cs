using Engine.Widgets;
using Torvane;

namespace Brevant;

/// <summary>A bundle of the shop, and what can be made of it.</summary>
public partial class ItemCashshopDetailPopup : BaseDialog
{
    public Button closeButton = null!;
    public UICashShopItem uiCashshopItem = null!;
    public UIMaterialForCraft uimaterialForCraft = null!;

    [Authored] private Button cash = null!;

    public static ItemCashshopDetailPopup? Instance { get => field.Exists() ? field : null; private set; }

    /// <summary>In the popup that is open, or in a new one.</summary>
    public static async Task Open(UICashShop? uiCashShop, CashShopItem cashShopItem)
    {
        if (Instance is null && UIManager.Instance is { } ui)
            await ui.CreateDialog<ItemCashshopDetailPopup>();
        Instance?.SetDataItem(uiCashShop, cashShopItem);
    }

    public void SetDataItem(UICashShop? uiCashShop, CashShopItem cashShopItem)
    {
        uiCashshopItem.uiCashShop = uiCashShop;
        uiCashshopItem.ShowData(cashShopItem);
        KeepOneMain();
        uimaterialForCraft.SetData(cashShopItem.listCanCraftItemId);
    }

    protected override void OnCreated()
    {
        Instance = this;
        closeButton.onClick.Set(Close);
        uiCashshopItem.onUpdateUI += KeepOneMain;
    }

    // Only one way to buy stands out.
    private void KeepOneMain() => cash.IsPlain = uiCashshopItem.Data is { SellPriceGold: > 0 };
}
