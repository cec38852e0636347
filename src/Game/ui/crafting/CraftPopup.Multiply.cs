/*
 * Keeps craftAmount, by which the needs and the price are multiplied. The buttons and the typed
 * field change it through SetCraftAmount, which redraws the buttons, the field and the needs;
 * choosing another formula puts it back to 1.
 */
using System.Globalization;
using Engine.Widgets;
using Torvane;

namespace Brevant;

// How many to make at once.
public partial class CraftPopup
{
    private const int MaxByButton = 99;

    public Button? minusButton;
    public Button? plusButton;
    public Button? maxButton;

    /// <summary>What is above it belongs to it and is hidden with it.</summary>
    public InputField? multiply;

    private int craftAmount = 1;

    private GameObject? MultiplyRow => multiply?.Transform.Parent?.GameObject;

    public void ImplementButtonActive()
    {
        minusButton?.AllowIf(craftAmount > 1, "TEXT_ONE_AT_LEAST", Reason.Hint);
        // Asks about one more than now, so that plus and max are barred with the reason why the
        // next one can't be made.
        CanCrafts(craftAmount + 1, out var obstacle);
        plusButton?.Allow(obstacle);
        maxButton?.Allow(obstacle);
        multiply?.SetSilently(craftAmount.ToString(CultureInfo.InvariantCulture));
        ShowFormula();
    }

    public void OnMinusCraft() => SetCraftAmount(craftAmount - 1);

    public void OnPlusCraft() => SetCraftAmount(craftAmount + 1);

    public void OnMaxCraft()
    {
        if (currentFormula is not { CanCraftMultiple: true })
            return;
        var most = craftAmount;
        // Counts up from the present amount and never lowers it: from 3, with enough for 7, it
        // stops when 8 fails.
        while (most < MaxByButton && CanCrafts(most + 1, out _))
            most++;
        if (most != craftAmount)
            SetCraftAmount(most);
    }

    public void OnEndEditMultiply(string text)
    {
        // "abc", "0" and "-3" all become 1. Too large an amount is cut to MaxMultiply, but one
        // that the materials don't cover is kept, and the craft button is then barred.
        var isNumber = int.TryParse(text, CultureInfo.InvariantCulture, out var amount) && amount > 0;
        SetCraftAmount(isNumber ? Math.Min(amount, BaseItemCraft.MaxMultiply) : 1);
    }

    private void SetCraftAmount(int amount)
    {
        craftAmount = amount;
        ImplementButtonActive();
    }

    private bool CanCrafts(int amount, out UITextKeys obstacle)
    {
        // Stays as the reason when there is no player or no formula, since CanCrafts of the craft
        // isn't called then.
        obstacle = UITextKeys.UI_ERROR_INVALID_ITEM_DATA;
        return GameInstance.PlayingCharacter is { } player && currentFormula?.ItemCraft.CanCrafts(player, amount, out obstacle) == true;
    }
}
