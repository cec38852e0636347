using Engine.Widgets;
using Torvane;

namespace Brevant;

/// <summary>One of the things that houses are built of, and the way to more of it.</summary>
public partial class CurrencyInputOutput : CurrencyItem
{
    public TextWrapper? currencyOutput;
    public Button depopsitButton = null!;

    public Button DepositButton => depopsitButton;
}
