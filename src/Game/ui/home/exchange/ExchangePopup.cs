/*
 * Trades items the player owns for one chosen currency. Open takes the currency and its rates,
 * InitItemView makes a row for each item that can be given, and each change in a row comes back to
 * OnUpdateAmount, which recounts the gain. OnExchange sends the chosen amounts to the server, and
 * RefreshLater reads the new stock after a fixed wait. The rows in itemList hold the amounts until
 * then, so rebuilding them drops the choice.
 */
using Engine.Widgets;
using Torvane;

namespace Brevant;

/// <summary>Things of the bag and the storage become what houses are built of.</summary>
public partial class ExchangePopup : Component
{
    private const int MillisecondsToAnswer = 1000;

    public SelectItemAmountItem selectItemAmountItemPrefab = null!;
    public Transform itemContainer = null!;
    public CurrencyItem currencyItem = null!;
    public TextWrapper addAmount = null!;
    public Button exchangeButton = null!;

    /// <summary>Seen when the player has nothing to give.</summary>
    public GameObject? listEmptyObject;

    /// <summary>Seen until something is chosen.</summary>
    public GameObject? hint;

    private readonly List<SelectItemAmountItem> itemList = [];
    private Currency? selectedCurrency;
    private ItemAmount[] selectedItemAmounts = [];

    private static HomeSystemExchangeRate? exchangeRate => GameInstance.Singleton.HomeSystemExchangeRate;

    public void Open(CurrencyAmount currencyAmount)
    {
        GameObject.SetActive(true);
        hint?.SetActive(false);
        // Opening the same currency again keeps the rows and the amounts already chosen.
        if (currencyAmount.currency is not { } currency || selectedCurrency?.Id == currency.Id)
            return;
        if (exchangeRate is null || !exchangeRate.TryGetData(currency, out var itemAmounts))
        {
            // The former currency and its rows stay as they were.
            Log.Error($"currency {currency.Id} not found in exchange rate data!");
            return;
        }
        (selectedCurrency, selectedItemAmounts) = (currency, itemAmounts);
        currencyItem.SetItem(currencyAmount);
        InitItemView();
    }

    public void InitItemView()
    {
        ResetItem();
        foreach (var rate in selectedItemAmounts)
        {
            // Without a character the count is null, which fails the pattern just as 0 does, so
            // only items in stock get a row.
            if (rate.item is not { } item || GameInstance.PlayingCharacter?.CountItemFromAllStorages(item.DataId) is not (> 0 and var owned))
                continue;
            var row = selectItemAmountItemPrefab.Copy(itemContainer.GameObject, active: true);
            row.SetItem(item, owned);
            row.OnUpdateAmount += OnUpdateAmount;
            itemList.Add(row);
        }
        listEmptyObject?.SetActive(itemList.Count == 0);
    }

    public void ResetItem()
    {
        foreach (var row in itemList)
            row.GameObject.Destroy();
        itemList.Clear();
        // Counted again without rows, so that label and button don't keep the old choice.
        OnUpdateAmount();
    }

    public void OnUpdateAmount()
    {
        var gained = selectedCurrency is null ? 0 : exchangeRate?.GetOutputAmount(selectedCurrency, FindSelected()) ?? 0;
        addAmount.text = $"+{gained}";
        // With nothing to gain the button isn't allowed, which covers an empty choice and a
        // missing rate alike.
        exchangeButton.AllowIf(gained > 0, "TEXT_CHOOSE_TO_USE", Reason.Hint);
    }

    public void OnExchange()
    {
        var selected = FindSelected();
        if (selected.Length == 0 || selectedCurrency is null || GameInstance.PlayingCharacterEntity is not BasePlayerCharacterEntity player)
            return;
        var given = new ItemDataIdAmounts();
        given.Init(selected);
        player.CallServerExchangeCurrency(selectedCurrency.DataId, given);
        // What is chosen is given once.
        exchangeButton.IsBusy = true;
        RefreshLater().Forget();
    }

    public void Refresh()
    {
        if (selectedCurrency is not null)
            currencyItem.SetItem(selectedCurrency, GameInstance.PlayingCharacter?.GetCurrencyAmount(selectedCurrency) ?? 0);
        InitItemView();
        ResourcesDetailPopup.Instance?.Refresh();
    }

    protected override void OnCreated() => exchangeButton.onClick.Add(OnExchange);

    /// <summary>
    /// Takes only rows with something chosen: of two rows with 0 and 3, one ItemAmount of 3 is
    /// sent.
    /// </summary>
    private ItemAmount[] FindSelected() =>
        [.. itemList.Where(row => row.SelectedAmount > 0).Select(row => new ItemAmount { item = row.Item, amount = row.SelectedAmount })];

    // There is no answer, only what has become of the things.
    private async Task RefreshLater()
    {
        await Wait.Milliseconds(MillisecondsToAnswer);
        // The popup may have been destroyed during the wait, and its widgets must not be touched
        // then.
        if (!this.Exists())
            return;
        exchangeButton.IsBusy = false;
        Refresh();
    }
}
