namespace Torvane;

/// <summary>What it costs to say yes.</summary>
public partial class UINpcDialogConfirmRequirement : UISelectionEntry<NpcDialogConfirmRequirement>
{
    public UILocaleKeySetting formatKeyRequireGold = new(UIFormatKeys.UI_FORMAT_REQUIRE_GOLD);
    public UILocaleKeySetting formatKeyRequireGoldNotEnough = new(UIFormatKeys.UI_FORMAT_REQUIRE_GOLD_NOT_ENOUGH);
    public TextWrapper? uiTextRequireGold;
    public UICurrencyAmounts? uiRequireCurrencyAmounts;
    public UIItemAmounts? uiRequireItemAmounts;

    protected override void UpdateData()
    {
        ShowGold();
        if (uiRequireCurrencyAmounts is not null)
        {
            uiRequireCurrencyAmounts.displayType = UICurrencyAmounts.DisplayType.Requirement;
            uiRequireCurrencyAmounts.isBonus = false;
            uiRequireCurrencyAmounts.Show();
            uiRequireCurrencyAmounts.Data = GameDataHelpers.CombineCurrencies(Data.currencyAmounts);
        }
        if (uiRequireItemAmounts is null)
            return;
        uiRequireItemAmounts.displayType = UIItemAmounts.DisplayType.Requirement;
        uiRequireItemAmounts.isBonus = false;
        uiRequireItemAmounts.Show();
        uiRequireItemAmounts.Data = GameDataHelpers.CombineItems(Data.itemAmounts);
    }

    private void ShowGold()
    {
        uiTextRequireGold?.SetGameObjectActive(Data.gold >= 1);
        if (Data.gold < 1)
            return;
        var gold = GameInstance.PlayingCharacter?.Gold ?? 0;
        uiTextRequireGold?.Write(Data.gold <= gold ? formatKeyRequireGold : formatKeyRequireGoldNotEnough,
            TextFormat.Number(gold, "0"), TextFormat.Number(Data.gold, "N0"));
    }
}
