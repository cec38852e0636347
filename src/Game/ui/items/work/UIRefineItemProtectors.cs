/*
 * Fills a row of toggles with refining enhancers and shows how many of each the player owns. Init
 * ties items to places by index and connects the toggles to the caller's handlers. Clear works on
 * the items Init stored: it counts them again and switches their toggles off.
 */
using Engine.Widgets;

namespace Torvane;

/// <summary>A row of things that can be thrown in, one of each. Places that aren't needed stay hidden.</summary>
public partial class UIRefineItemProtectors : UIBase
{
    /// <summary>
    /// These arrays run parallel to itemToggles, so the same index means the same place. Only
    /// itemEffectTexts may be shorter than the number of items shown.
    /// </summary>
    public Image[] icons = [];
    public Image[] activeIcons = [];
    public TextWrapper[] itemNameTexts = [];
    public TextWrapper[] itemAmountTexts = [];

    /// <summary>What each is good for.</summary>
    public TextWrapper[] itemEffectTexts = [];

    public Toggle[] itemToggles = [];

    private ItemRefineEnhancer[] items = [];
    private int[] itemAmounts = [];

    /// <param name="chosen">Ids of those that are in already.</param>
    public void Init(ItemRefineEnhancer[] items, Action<bool>[] OnUseItems, IReadOnlyCollection<int> chosen)
    {
        this.items = items;
        itemAmounts = new int[items.Length];
        for (var i = 0; i < itemToggles.Length; i++)
        {
            var toggle = itemToggles[i];
            // Old handlers go first, or a second Init would leave a toggle calling those of the
            // previous item as well.
            toggle.onValueChanged.RemoveAll();
            toggle.GameObject.SetActive(i < items.Length);
            if (i >= items.Length || items[i].item is not { } item)
                continue;
            var amount = itemAmounts[i] = Count(item);
            icons[i].Sprite = item.Icon;
            activeIcons[i].Sprite = item.Icon;
            itemNameTexts[i].text = item.Title;
            // One is needed, so owning 3 shows 3/1, and owning none shows a red 0/1.
            itemAmountTexts[i].text = amount < 1 ? $"<color=#FF5050>{amount}</color>/1" : $"{amount}/1";
            if (i < itemEffectTexts.Length)
                itemEffectTexts[i].text = Describe(items[i]);
            Offer(toggle, amount);
            // Set silently and before the handler is added, so restoring an earlier choice doesn't
            // count as a press.
            toggle.SetSilently(amount > 0 && chosen.Contains(item.DataId));
            // The last one may have been used up since it was chosen, so the owner is told to let
            // go of it.
            if (amount < 1)
                OnUseItems[i](false);
            toggle.onValueChanged.Add(OnUseItems[i]);
        }
    }

    public void Clear()
    {
        // Either array may be the longer one: items beyond the last toggle have no place, and
        // toggles beyond the last item are hidden.
        for (var i = 0; i < Math.Min(items.Length, itemToggles.Length); i++)
        {
            itemAmounts[i] = items[i].item is { } item ? Count(item) : 0;
            Offer(itemToggles[i], itemAmounts[i]);
            itemToggles[i].IsOn = false;
        }
    }

    private static void Offer(Toggle toggle, int amount) => toggle.Allow(amount > 0 ? UITextKeys.NONE : UITextKeys.UI_ERROR_NOT_ENOUGH_ITEMS);

    /// <summary>
    /// A bonus of 0.05 is written as +5 inside the success rate text; an enhancer without one gets
    /// no text.
    /// </summary>
    private static string Describe(in ItemRefineEnhancer enhancer) => enhancer.increaseSuccessRate == 0 ? "" : TextFormat.Format(
        LanguageManager.GetText(nameof(UIFormatKeys.UI_FORMAT_REFINE_SUCCESS_RATE)),
        $"+{TextFormat.Number(enhancer.increaseSuccessRate * 100, "0.##")}");

    private static int Count(BaseItem item) => GameInstance.PlayingCharacter?.CountNonEquipItems(item.DataId) ?? 0;
}
