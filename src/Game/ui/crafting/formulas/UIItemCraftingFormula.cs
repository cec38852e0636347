/*
 * Shows a timed recipe with its duration and orders the amount typed in. The order goes through
 * CraftFormulaManager to its queue panel and that panel's Source; while a link of that chain is
 * missing, a click does nothing. The recipe's needs are drawn by the nested UIItemCraft.
 */
namespace Torvane;

/// <summary>A recipe among the player's own things, and the button that orders it.</summary>
public partial class UIItemCraftingFormula : UISelectionEntry<ItemCraftFormula?>
{
    public UILocaleKeySetting formatKeyCraftDuration = new(UIFormatKeys.UI_FORMAT_CRAFT_DURATION);
    public TextWrapper? uiTextDuration;
    public UIItemCraft? uiItemCraft;
    public InputFieldWrapper? inputAmount;

    public UIItemCraftingFormulas? CraftFormulaManager { get; set; }

    public void OnClickAppend()
    {
        // ReadAmount gives 1 for a missing field or one without a number, so such a click orders
        // one.
        if (Data is not null && CraftFormulaManager?.CraftingQueueManager?.Source is { } source)
            GameInstance.PlayingCharacterEntity?.CallServerAppendCraftingQueueItem(source.ObjectId, Data.DataId, inputAmount.ReadAmount());
    }

    protected override void UpdateData()
    {
        uiTextDuration?.Write(formatKeyCraftDuration, TextFormat.Number(Data?.CraftDuration ?? 0, "N0"));
        if (!uiItemCraft.Exists())
            return;
        uiItemCraft.SetVisible(Data is not null);
        if (Data is not null)
            uiItemCraft.Data = Data.ItemCraft;
    }
}
