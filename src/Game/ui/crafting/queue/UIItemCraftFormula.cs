/*
 * Shows one timed recipe with its duration and orders it into the queue that its list belongs to.
 * UpdateData writes what depends on the recipe alone, while UpdateUI sets the button by what the
 * player has and by how full the queue is. A click goes through CraftFormulaManager and its
 * CraftingQueueManager to the Source, whose id is sent to the server with the recipe and the
 * amount.
 */
using Engine.Widgets;

namespace Torvane;

/// <summary>A recipe that takes time, and the button that orders it.</summary>
public partial class UIItemCraftFormula : UISelectionEntry<ItemCraftFormula?>
{
    public UILocaleKeySetting formatKeyCraftDuration = new(UIFormatKeys.UI_FORMAT_CRAFT_DURATION);
    public TextWrapper? uiTextDuration;
    public UIItemCraft? uiItemCraft;

    /// <summary>How many.</summary>
    public InputFieldWrapper? inputAmount;

    /// <summary>Off while something for it is missing.</summary>
    public Button? appendButton;

    /// <summary>Knows where orders go.</summary>
    public UIItemCraftFormulas? CraftFormulaManager { get; set; }

    public void OnClickAppend()
    {
        // Missing links are logged by name, but a panel without a source is passed over silently,
        // as it has none while it's closed.
        if (GameInstance.PlayingCharacterEntity is not { } player)
            Log.Warning("UIItemCraftFormula.OnClickAppend GameInstance.PlayingCharacterEntity is null");
        else if (!CraftFormulaManager.Exists())
            Log.Warning("UIItemCraftFormula.OnClickAppend CraftFormulaManager is null");
        else if (Data is null)
            Log.Warning("UIItemCraftFormula.OnClickAppend Data is null");
        else if (CraftFormulaManager.CraftingQueueManager?.Source is { } source)
            player.CallServerAppendCraftingQueueItem(source.ObjectId, Data.DataId, inputAmount.ReadAmount());
    }

    protected override void UpdateUI()
    {
        var obstacle = UITextKeys.NONE;
        if (GameInstance.PlayingCharacter is { } player)
            Data?.ItemCraft.CanCraft(player, out obstacle);
        // A full queue outranks missing materials as the reason: with 5 orders of at most 5 the
        // button is off, whatever CanCraft found.
        if (CraftFormulaManager?.CraftingQueueManager?.Source is { } queue && queue.QueueItems.Count >= queue.MaxQueueSize)
            appendButton?.AllowIf(false, "TEXT_ORDERS_WAIT", Reason.Hint);
        else
            appendButton?.Allow(obstacle);
    }

    protected override void UpdateData()
    {
        // Without a recipe the duration is written as 0.
        uiTextDuration?.Write(formatKeyCraftDuration, TextFormat.Number(Data?.CraftDuration ?? 0, "N0"));
        if (!uiItemCraft.Exists())
            return;
        uiItemCraft.SetVisible(Data is not null);
        if (Data is not null)
            uiItemCraft.Data = Data.ItemCraft;
    }
}
