/*
 * Shows the player's building currencies and gold, and opens the exchange for the currency whose
 * deposit button is pressed. OnAwake connects the buttons; OnOpen reads the amounts through
 * Refresh, and ExchangePopup calls it again through Instance after a trade.
 */
using Torvane;

namespace Brevant;

/// <summary>What the player has to build with.</summary>
public partial class ResourcesDetailPopup : BaseDialog
{
    public CurrencyInputOutput foodInput = null!;
    public CurrencyInputOutput waterInput = null!;
    public CurrencyInputOutput medicalInput = null!;
    public CurrencyInputOutput woodInput = null!;
    public CurrencyInputOutput rockInput = null!;
    public CurrencyInputOutput metalInput = null!;
    public CurrencyInputOutput fuelInput = null!;
    public TextWrapper goldAmount = null!;
    public TextWrapper? goldOutputAmount;
    public ExchangePopup exchangePopup = null!;

    /// <summary>
    /// Gives a real null once the dialog is destroyed, so that callers can rely on ?. to skip it.
    /// </summary>
    public static ResourcesDetailPopup? Instance { get => field.Exists() ? field : null; private set; }

    private CurrencyInputOutput[] Inputs => [foodInput, waterInput, medicalInput, rockInput, metalInput, woodInput, fuelInput];

    public override void OnAwake()
    {
        Instance = this;
        base.OnAwake();
        foreach (var input in Inputs)
            input.DepositButton.onClick.Add(() => AddTo(input));
        exchangePopup.GameObject.SetActive(false);
    }

    public override void OnOpen()
    {
        base.OnOpen();
        Refresh();
        if (GameInstance.PlayingCharacter is { } player)
            goldAmount.text = TextFormat.Number(player.Gold, "N0");
    }

    // It belongs to the home's screen and is needed again.
    public override void OnClose() => OnHide();

    private void AddTo(CurrencyInputOutput chosen)
    {
        exchangePopup.Open(new() { currency = chosen.Currency, amount = chosen.Amount });
        // Goes through all inputs, not just the new one, so that the mark leaves the currency
        // chosen before.
        foreach (var input in Inputs)
            input.IsChosen = input == chosen;
    }

    public void Refresh()
    {
        foreach (var input in Inputs)
            input.Refresh();
    }
}
