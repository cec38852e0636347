/*
 * Shows one order of a crafting queue with its amount, duration and time left, and asks the server
 * to change or cancel it. UpdateData and UpdateUI take the time left from the data, and OnFrame
 * counts it down in between, so that text and gauge move smoothly. Both requests name the order by
 * its index in the queue, and nothing is sent while CraftingQueueManager has no Source.
 */
using System.Globalization;
using Engine.Widgets;

namespace Torvane;

/// <summary>An order that waits, or the one that is being worked on.</summary>
public partial class UICraftingQueueItem : UIDataForCharacter<CraftingQueueItem>
{
    public UILocaleKeySetting formatKeyAmount = new(UIFormatKeys.UI_FORMAT_SIMPLE);
    public UILocaleKeySetting formatKeyCraftDuration = new(UIFormatKeys.UI_FORMAT_CRAFT_DURATION);
    public UILocaleKeySetting formatKeyCraftRemainsDuration = new(UIFormatKeys.UI_FORMAT_SIMPLE);
    public TextWrapper? uiTextAmount;
    public TextWrapper? uiTextDuration;
    public TextWrapper? uiTextRemainsDuration;
    public Image? imageDurationGage;
    public UIItemCraft? uiItemCraft;

    /// <summary>How many it should be.</summary>
    public InputFieldWrapper? inputAmount;

    // The server tells the time only once a second.
    private float craftRemainsDuration;

    private readonly ShownNumber shownAmount = new();
    private readonly ShownNumber shownDuration = new();
    private readonly ShownNumber shownRemains = new();

    public UICraftingQueueItems? CraftingQueueManager { get; set; }

    /// <summary>
    /// Looked up anew at each use, so it follows Data; null for an unknown id, which OnFrame takes
    /// as a duration of 0.
    /// </summary>
    private ItemCraftFormula? Formula => GameInstance.ItemCraftFormulas.GetValueOrDefault(Data.dataId);

    public void OnClickChange()
    {
        if (CraftingQueueManager?.Source is { } source)
            GameInstance.PlayingCharacterEntity?.CallServerChangeCraftingQueueItem(source.ObjectId, IndexOfData, inputAmount.ReadAmount());
    }

    public void OnClickCancel()
    {
        if (CraftingQueueManager?.Source is { } source)
            GameInstance.PlayingCharacterEntity?.CallServerCancelCraftingQueueItem(source.ObjectId, IndexOfData);
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        // A row that is shown again then takes its time from the data, not from what was left here
        // before.
        craftRemainsDuration = 0;
    }

    protected override void OnFrame()
    {
        base.OnFrame();
        // Only the first is being worked on.
        craftRemainsDuration = IndexOfData > 0 ? 0 : Math.Max(0, craftRemainsDuration - Time.Delta);
        var duration = Formula?.CraftDuration ?? 0;
        shownAmount.Write(uiTextAmount, formatKeyAmount, Data.amount);
        shownDuration.Write(uiTextDuration, formatKeyCraftDuration, duration);
        uiTextRemainsDuration?.SetGameObjectActive(craftRemainsDuration > 0);
        shownRemains.WriteLeft(uiTextRemainsDuration, formatKeyCraftRemainsDuration, craftRemainsDuration);
        if (imageDurationGage is null)
            return;
        // The share of the duration that is left: 3 of 12 seconds gives 0.25, so the gauge empties
        // as work goes on. A duration of 0 would divide by zero, so it gives 0 and hides the
        // gauge.
        imageDurationGage.Fill = duration > 0 ? craftRemainsDuration / duration : 0;
        imageDurationGage.GameObject.SetActive(imageDurationGage.Fill > 0);
    }

    protected override void UpdateUI()
    {
        // Only once the local count has run out, so that a refresh doesn't disturb one that is
        // still going.
        if (craftRemainsDuration <= 0)
            craftRemainsDuration = Data.craftRemainsDuration;
    }

    protected override void UpdateData()
    {
        // Up to a second of difference is left to the local count, so that it doesn't jump: with
        // 7.4 here, 8 in the data changes nothing, but 12 is taken over.
        if (Math.Abs(Data.craftRemainsDuration - craftRemainsDuration) > 1)
            craftRemainsDuration = Data.craftRemainsDuration;
        // Left alone while the player is typing, or an update would overwrite the number before
        // it's sent.
        if (inputAmount is { isFocused: false })
            inputAmount.SetTextWithoutNotify(Data.amount.ToString(CultureInfo.InvariantCulture));
        if (!uiItemCraft.Exists())
            return;
        var formula = Formula;
        uiItemCraft.SetVisible(formula is not null);
        // Updates come often while an order is worked on, so the recipe is only assigned when it's
        // another one.
        if (formula is not null && uiItemCraft.Data != formula.ItemCraft)
            uiItemCraft.Data = formula.ItemCraft;
    }
}
