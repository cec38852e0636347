using Engine.Widgets;
using Torvane;

namespace Brevant;

/// <summary>One of the things that houses are built of, and the way to more of it.</summary>
public partial class CurrencyInputOutput : CurrencyItem
{
    public TextWrapper? currencyOutput;
    public Button depopsitButton = null!;

    [Authored] private GameObject? chosen;

    public Button DepositButton => depopsitButton;

    /// <summary>Whether the player is adding to it.</summary>
    internal bool IsChosen { set => chosen?.SetActive(value); }
}
