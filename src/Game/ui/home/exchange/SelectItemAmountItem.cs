/*
 * Counts how many of one item are chosen, from 0 to Amount. The icon adds one and the minus button
 * takes one away; a real change rewrites the text and calls OnUpdateAmount, whose listener reads
 * SelectedAmount.
 */
using System.Globalization;
using Engine.Widgets;

namespace Brevant;

/// <summary>How many of a thing the player gives away. Each click is one more.</summary>
public partial class SelectItemAmountItem : ItemDataIcon
{
    public Button minusButton = null!;

    [RunTime] public Action? OnUpdateAmount;

    public int SelectedAmount { get; private set; }

    public void AddAmount()
    {
        Select();
        minusButton.GameObject.SetActive(true);
        // At the limit nothing changes, so no listener is called.
        if (SelectedAmount >= Amount)
            return;
        SelectedAmount++;
        Write();
        OnUpdateAmount?.Invoke();
    }

    public void MinusAmount()
    {
        var isChanged = SelectedAmount > 0;
        if (isChanged)
        {
            SelectedAmount--;
            Write();
        }
        if (SelectedAmount == 0)
        {
            Deselect();
            minusButton.GameObject.SetActive(false);
        }
        // Called last, when count, text and selection agree.
        if (isChanged)
            OnUpdateAmount?.Invoke();
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        clickButton?.onClick.Add(AddAmount);
        minusButton.onClick.Add(MinusAmount);
        clickButton?.GameObject.SetActive(true);
        minusButton.GameObject.SetActive(false);
    }

    /// <summary>
    /// With an Amount of 5, none chosen reads "5" and two chosen read "2/5".
    /// </summary>
    private void Write() => amountText?.text =
        SelectedAmount == 0 ? Amount.ToString(CultureInfo.InvariantCulture) : $"{SelectedAmount}/{Amount}";
}
