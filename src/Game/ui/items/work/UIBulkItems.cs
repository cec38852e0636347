/*
 * Lets the player mark several things in the bag and keeps the display of what they bring in step
 * with that. OnFrame finds an open bag and switches it to multiple choice; OnLateFrame then
 * gathers the marked entries and calls ShowReturns when they, an amount or the language have
 * changed. Subclasses draw the returns there and send SelectedIndexes when their button is
 * clicked. OnDisabled puts the bag back to single choice.
 */
using System.Runtime.InteropServices;
using Brevant;
using Engine.Widgets;

namespace Torvane;

/// <summary>While it is seen, clicks in the bag choose any number of things, and all of them go at once.</summary>
public abstract partial class UIBulkItems : UIBase
{
    private const double secondsBetweenLooks = 0.25;

    public UILocaleKeySetting formatKeyReturnGold = new(UIFormatKeys.UI_FORMAT_GOLD);

    /// <summary>The first bag that is open, if nothing is stated.</summary>
    public UINonEquipItems? uiNonEquipItems;
    public TextWrapper? uiTextReturnGold;

    /// <summary>Off until something is chosen.</summary>
    public Button? confirmButton;

    /// <summary>
    /// Two lists that trade places at a change, so that no new one is made; the one passed to
    /// ShowReturns stays untouched until the next change.
    /// </summary>
    private List<(CharacterItem Item, int Amount)> chosen = [];
    private List<(CharacterItem Item, int Amount)> shown = [];
    private string? shownLanguage;
    private double untilNextLook;

    protected int[] SelectedIndexes =>
        uiNonEquipItems.Exists()
            ? [.. uiNonEquipItems.CacheSelectionManager.GetSelectedUIs().Where(IsChosen).Select(entry => entry.IndexOfData)]
            : [];

    /// <summary>A key: what to click first.</summary>
    protected virtual string Hint => "TEXT_CHOOSE_SEVERAL";

    protected abstract void ShowReturns(List<(CharacterItem Item, int Amount)> items);

    protected void ShowGold(long gold) =>
        uiTextReturnGold?.Write(formatKeyReturnGold, TextFormat.Number(gold, "N0"));

    protected override void OnEnabled()
    {
        base.OnEnabled();
        ItemDialogPopup.Instance?.Close();
        // No language matches null, so the first late frame with a bag draws even if the choice is
        // the same.
        shownLanguage = null;
        untilNextLook = 0;
        FindBag();
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        if (uiNonEquipItems.Exists())
            uiNonEquipItems.CacheSelectionManager.selectionMode = UISelectionMode.SelectSingle;
    }

    protected override void OnFrame()
    {
        base.OnFrame();
        FindBag();
        if (uiNonEquipItems.Exists())
            uiNonEquipItems.CacheSelectionManager.selectionMode = UISelectionMode.SelectMultiple;
    }

    protected override void OnLateFrame()
    {
        base.OnLateFrame();
        if (!uiNonEquipItems.Exists())
            return;
        chosen.Clear();
        var manager = uiNonEquipItems.CacheSelectionManager;
        for (var i = 0; i < manager.Count; i++)
        {
            // The amount is copied beside the thing, so a stack that shrinks in place still counts
            // as changed.
            if (manager.Get(i) is { IsSelected: true } entry && IsChosen(entry))
                chosen.Add((entry.CharacterItem, entry.CharacterItem.amount));
        }
        if (shownLanguage == LanguageManager.CurrentLanguageKey
            && CollectionsMarshal.AsSpan(chosen).SequenceEqual(CollectionsMarshal.AsSpan(shown)))
            return;
        shownLanguage = LanguageManager.CurrentLanguageKey;
        (chosen, shown) = (shown, chosen);
        ShowReturns(shown);
        confirmButton?.AllowIf(shown.Count > 0, Hint, Reason.Hint);
    }

    private static bool IsChosen(UICharacterItem entry) => entry.InventoryType == InventoryType.NonEquipItems && entry.CharacterItem.NotEmptySlot();

    // The player may close the bag and open it again.
    private void FindBag()
    {
        untilNextLook -= Time.Delta;
        if (uiNonEquipItems.Exists() || untilNextLook > 0)
            return;
        // While there is no bag the scene is searched four times a second at most, not each frame.
        untilNextLook = secondsBetweenLooks;
        uiNonEquipItems = Scenes.FindFirst<UINonEquipItems>();
    }
}
