/*
 * Takes one unit from the stack on each use, writing to the very object that Init was given, and
 * refreshes the label; an empty stack stays unchanged.
 */
using Engine.Widgets;

namespace Toolkit;

/// <summary>A stack that is used up unit by unit.</summary>
public abstract class BaseConsumeItem<T1, T2> : BaseItemView<T1, T2> where T1 : BaseItemMasterData where T2 : BaseItemData<T1>
{
    public Label? itemAmountText;

    public override void OnInit() => UpdateAmount();

    public override void Use()
    {
        if (data.amount <= 0)
            return;
        data.amount--;
        UpdateAmount();
    }

    public virtual void UpdateAmount() => itemAmountText?.Text = data.amount.ToString("N0");
}
