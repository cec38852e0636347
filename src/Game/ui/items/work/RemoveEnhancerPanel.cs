/*
 * Lets the player choose between two tools for taking out a gem and holds back the confirm button
 * until one is chosen. On each opening OnEnabled resets both toggles, counts the tools carried and
 * has Offer set up each toggle; from then on, a change of a usable toggle calls AskHow.
 */
using Engine.Widgets;
using Torvane;

namespace Brevant;

/// <summary>Two ways to take a gem out, each with a tool that is used up: one breaks the gem, one saves it.</summary>
public partial class RemoveEnhancerPanel : Component
{
    public Toggle destroyToggle = null!;
    public Toggle removeToggle = null!;
    public TextWrapper destroyItemAmount = null!;
    public TextWrapper removeItemAmount = null!;
    public Button confirmButton = null!;
    public BaseItem destroyItem = null!;
    public BaseItem removeItem = null!;

    protected override void OnEnabled()
    {
        if (GameInstance.PlayingCharacterEntity is not { } player)
            return;
        // Listeners are removed at each opening, or AskHow would be added once more every time.
        foreach (var toggle in (ReadOnlySpan<Toggle>)[destroyToggle, removeToggle])
        {
            toggle.IsOn = false;
            toggle.onValueChanged.RemoveAll();
        }
        Offer(destroyToggle, destroyItemAmount, player.CountNonEquipItems(destroyItem.DataId));
        Offer(removeToggle, removeItemAmount, player.CountNonEquipItems(removeItem.DataId));
        if (!destroyToggle.IsInteractable && !removeToggle.IsInteractable)
        {
            // Returns before AskHow, which would replace this reason with the request to choose.
            confirmButton.Allow(UITextKeys.UI_ERROR_NOT_ENOUGH_ITEMS);
            return;
        }
        // If just one way is possible, it is chosen in advance; with both, the player has to
        // decide.
        if (destroyToggle.IsInteractable != removeToggle.IsInteractable)
            (destroyToggle.IsInteractable ? destroyToggle : removeToggle).IsOn = true;
        AskHow();
    }

    /// <summary>
    /// One tool is enough, so 3 carried read 3/1 in green. With none, the toggle is refused and
    /// gets no listener.
    /// </summary>
    private void Offer(Toggle toggle, TextWrapper amount, int count)
    {
        toggle.Allow(count >= 1 ? UITextKeys.NONE : UITextKeys.UI_ERROR_NOT_ENOUGH_ITEMS);
        amount.text = count < 1 ? "<color=red>0</color>/1" : $"<color=green>{count}</color>/1";
        if (count >= 1)
            toggle.onValueChanged.Add(_ => AskHow());
    }

    private void AskHow() => confirmButton.AllowIf(destroyToggle.IsOn || removeToggle.IsOn, "TEXT_CHOOSE_HOW", Reason.Hint);
}
