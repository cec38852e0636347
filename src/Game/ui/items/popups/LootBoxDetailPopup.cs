using Engine.Widgets;
using Torvane;

namespace Brevant;

/// <summary>A chest of chance: what it costs, what may be in it, and how far the certain prize is.</summary>
public partial class LootBoxDetailPopup : BaseDialog
{
    public TextWrapper nameText = null!;
    public TextWrapper detailText = null!;
    public Image imageIcon = null!;
    public Image gurateedBar = null!;
    public TextWrapper progressGurateeText = null!;
    public Button buySingleButton = null!;
    public Button buyMultipleButton = null!;
    public TextWrapper oldPriceSingleText = null!;
    public TextWrapper oldPriceMultipleText = null!;
    public TextWrapper priceSingleText = null!;
    public TextWrapper priceMultipleText = null!;
    public UIList cacheList = null!;

    [Authored] private UILocaleKeySetting formatPrice = new(UIFormatKeys.UI_FORMAT_SIMPLE);

    private Gacha? shown;
    private int? shownFor;

    [RunTime] private Action? onClickSingleButton;
    [RunTime] private Action? onClickMultipleButton;

    public void SetData(Gacha cacha)
    {
        nameText.text = cacha.Title;
        detailText.text = cacha.Description;
        imageIcon.Sprite = cacha.Icon;
        SetPriceText(cacha);
        GenerateList(cacha);
        SetGurateedBar(cacha);
        InitButton();
    }

    /// <summary>Whoever has paid or topped up can pay less or more now.</summary>
    public override void IdleProcess()
    {
        if (shown is not null && GameInstance.PlayingCharacter?.UserCash != shownFor)
            SetPriceText(shown);
    }

    public void SetPriceText(Gacha cacha)
    {
        (shown, shownFor) = (cacha, GameInstance.PlayingCharacter?.UserCash);
        var owned = shownFor ?? 0;
        ShowPrice(priceSingleText, formatPrice, 1, cacha.singleModeOpenPrice, owned);
        oldPriceSingleText.GameObject.SetActive(cacha.onSale > 0);
        oldPriceSingleText.text = OldPrice(cacha.singleModeOpenPrice, cacha.onSale);
        buyMultipleButton.GameObject.SetActive(cacha.multipleModeOpenPrice > 0);
        if (cacha.multipleModeOpenPrice <= 0)
            return;
        ShowPrice(priceMultipleText, formatPrice, cacha.multipleModeOpenCount, cacha.multipleModeOpenPrice, owned);
        oldPriceMultipleText.text = OldPrice(cacha.multipleModeOpenPrice, cacha.onSale);
    }

    /// <summary>Everything that may be in it, and how likely that is.</summary>
    public void GenerateList(Gacha cacha) => ShowPrizes(cacheList, cacha);

    internal static void ShowPrizes(UIList list, Gacha cacha)
    {
        var all = Math.Max(1, cacha.randomItems.Sum(prize => prize.randomWeight));
        list.Generate(cacha.randomItems, (_, prize, entry) =>
        {
            if (entry?.Get<ItemIcon>() is not { } icon || prize.item is not { } item)
                return;
            icon.SetCallbackOnClick(() => ItemDetailPopup.Open(item).Forget());
            icon.SetData(new(CharacterItem.Create(item, prize.minAmount, prize.maxAmount), InventoryType.NonEquipItems), item);
            icon.textChance?.text = $"{TextFormat.Number(100f * prize.randomWeight / all, "0.#")}%";
        });
    }

    public void SetGurateedBar(Gacha cacha)
    {
        if (GameInstance.PlayingCharacter is not { } player || cacha.guaranteedThreshold.currency is not { } currency)
            return;
        var (amount, threshold) = (player.GetCurrencyAmount(currency), cacha.guaranteedThreshold.amount);
        progressGurateeText.text = $"{amount} / {threshold}";
        gurateedBar.Fill = threshold > 0 ? (float)amount / threshold : 1;
    }

    public void InitButton()
    {
        buySingleButton.onClick.Set(() => onClickSingleButton?.Invoke());
        buyMultipleButton.onClick.Set(() => onClickMultipleButton?.Invoke());
    }

    public void SetCallbackOnClickBuySingle(Action? callback) => onClickSingleButton = callback;

    public void SetCallbackOnClickBuyMultiple(Action? callback) => onClickMultipleButton = callback;

    public Task OpenPopupItemDetail(BaseItem baseItem) => ItemDetailPopup.Open(baseItem);

    internal static void ShowPrice(TextWrapper text, UILocaleKeySetting format, int count, int price, int owned)
    {
        PriceText.Write(text, format, CashShopItemCurrencyType.CASH, price, owned);
        text.text = TextFormat.Format(LocalizeManager.Instance.GetText("TEXT_OPEN_CHESTS"), count, text.text);
    }

    internal static string OldPrice(int price, int onSale) => $"{(int)MathF.Round(price + (float)((long)price * onSale) * 0.01f, MidpointRounding.ToEven)}";
}
