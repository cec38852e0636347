/*
 * Lets the player choose an amount by typing or with the plus and minus buttons; both ways end in
 * SetAmount, which clamps it, asks the manager whether the ingredients suffice and refreshes the
 * rows and the craft button. IsCraftFulfilled stores the amount that the rest reads. The controls
 * are disabled while no recipe is selected.
 */
using Engine.Widgets;

namespace Toolkit;

// How often the selected recipe is to be made.
public abstract partial class BaseCraftView<tBlueprint, tManager, tInventory, tMaster, tItem>
{
    public InputField? amountInput;
    public Button? amountPlusButton;
    public Button? amountMinusButton;

    protected int amount;

    public virtual void SetAmount(int newAmount)
    {
        if (newAmount == amount || selectedItem is null)
            return;
        var blueprint = selectedItem.BlueprintData;
        // Must run before the loop, since it stores the clamped amount that the rows are
        // multiplied by: a mash of 3 at amount 4 shows 12. MaxAmount has to be at least 1, or
        // Math.Clamp throws.
        var isFulfilled = IsCraftFulfilled(Math.Clamp(newAmount, 1, blueprint.MaxAmount), out var fulfilled);
        for (var i = 0; i < ingredientItemList.Count; i++)
            ingredientItemList[i].ChangeAmount(blueprint.mashes[i].amount * amount, fulfilled?[i] == true);
        craftButton?.Allow(isFulfilled ? "" : TooFew, Reason.Lack);
    }

    public virtual void IncreaseAmount(int amount) => SetAmount(this.amount + amount);

    /// <summary>
    /// At 1 the minus button asks for 0, which SetAmount clamps back to 1.
    /// </summary>
    public virtual void DecreaseAmount(int amount) => SetAmount(this.amount - amount);

    /// <summary>Also makes this the chosen amount.</summary>
    public virtual bool IsCraftFulfilled(int amount, out bool[]? fulfilled)
    {
        this.amount = amount;
        amountInput?.SetSilently(amount.ToString());
        fulfilled = null;
        return selectedItem is not null && manager.IsFulfilled(selectedItem.BlueprintData.id, amount, out fulfilled);
    }

    public virtual void OnAmountChanged(string input)
    {
        // Text that isn't a number, or is too large for an int, puts the last amount back.
        if (int.TryParse(input, out var value))
            SetAmount(value);
        else
            amountInput?.SetSilently(amount.ToString());
    }

    private void PrepareAmount()
    {
        amount = 1;
        amountInput?.SetSilently("1");
        amountInput?.onEndEdit.Add(OnAmountChanged);
        amountPlusButton?.onClick.Add(() => IncreaseAmount(1));
        amountMinusButton?.onClick.Add(() => DecreaseAmount(1));
        EnableAmount(false);
    }

    private void EnableAmount(bool isEnabled)
    {
        foreach (var widget in (Selectable?[])[amountInput, amountPlusButton, amountMinusButton])
            widget?.Allow(isEnabled ? "" : ChooseFirst, Reason.Hint);
    }
}
