using Engine.Widgets;

namespace Toolkit;

/// <summary>An ingredient: how many there are, green if they are enough, and how many it takes.</summary>
public class BaseIngredientView : Component
{
    private const string Enough = "#00FF00";
    private const string Short = "#FF0000";

    public Label? itemName;
    public Label? itemValue;

    protected int amount;

    public void Init(string itemName, int amount, int requireAmount, bool isFulfilled)
    {
        this.itemName?.Text = itemName;
        this.amount = amount;
        ChangeAmount(requireAmount, isFulfilled);
    }

    public void ChangeAmount(int requireAmount, bool isFulfilled) =>
        itemValue?.Text = $"<color={(isFulfilled ? Enough : Short)}>{amount}</color> / {requireAmount}";
}
