/*
 * Drops an amount of one currency and rewards it through the gameplay rule when it is picked up.
 * The server holds the Currency itself; clients get only its data id and choose the objects to
 * show by it. The manager's CurrencyDropEntityList holds each drop from Drop until it is paid.
 */
using Engine.Net;

namespace Torvane;

public partial class CurrencyDropEntity : BaseRewardDropEntity
{
    /// <summary>What shows for a currency.</summary>
    public partial struct CurrencyAppearanceSetting
    {
        public Currency? currency;
        public GameObject[]? activatingObjects;
    }

    public List<CurrencyAppearanceSetting> currencyAppearanceSettings = [];

    protected readonly SyncField<int> currencyDataId = new();
    private Currency? _currency;

    /// <summary>Known to the server.</summary>
    public Currency? Currency
    {
        get => _currency;
        set
        {
            _currency = value;
            // Keeps the synchronised id in step with the currency, with 0 for none. Setting
            // CurrencyDataId directly leaves _currency as it was, and payment needs _currency.
            currencyDataId.Value = value.Exists() ? value.DataId : 0;
        }
    }

    public int CurrencyDataId { get => currencyDataId.Value; set => currencyDataId.Value = value; }

    public static CurrencyDropEntity? Drop(
        BaseGameEntity dropper,
        float multiplier,
        RewardGivenType givenType,
        int giverLevel,
        int sourceLevel,
        Currency currency,
        int amount,
        IEnumerable<string> looters
    )
    {
        var instance = GameInstance.Singleton;
        if (Drop(
                instance.currencyDropEntityPrefab, dropper, multiplier, givenType, giverLevel, sourceLevel, amount, looters,
                instance.itemAppearDuration) is not CurrencyDropEntity entity)
            return null;
        // The entity is already spawned by now, so the look follows through the Changed handler of
        // the id.
        entity.Currency = currency;
        BaseGameNetworkManager.Singleton!.CurrencyDropEntityList.Add(entity);
        return entity;
    }

    /// <summary>
    /// True only after more than _appearDuration seconds since Init; the drop isn't removed by
    /// this.
    /// </summary>
    public bool IsExpired() => _appearDuration < Time.UnscaledNow - _dropTime;

    protected override bool ProceedPickingUpAtServer_Implementation(BaseCharacterEntity receiver, out UITextKeys message)
    {
        // Refused before anything is paid, so the base class doesn't mark the drop as paid.
        if (!_currency.Exists())
        {
            message = UITextKeys.UI_ERROR_INVALID_CURRENCY_DATA;
            return false;
        }
        message = UITextKeys.NONE;
        CurrentGameplayRule.RewardCurrencies(
            receiver, [new CurrencyAmount { currency = _currency, amount = Amount }], Multiplier, GivenType, GiverLevel, SourceLevel);
        GameInstance.ServerGameMessageHandlers?.NotifyRewardCurrency(receiver.ConnectionId, GivenType, _currency.DataId, Amount);
        // Has to leave the list here, since the base class destroys the entity right after a
        // successful payment.
        CurrentGameManager.CurrencyDropEntityList.Remove(this);
        return true;
    }

    protected override void SetupNetElements()
    {
        base.SetupNetElements();
        currencyDataId.Delivery = Delivery.ReliableOrdered;
    }

    protected override void OnSetup()
    {
        base.OnSetup();
        // Removed before it is added, or each reuse would add one more call per change.
        currencyDataId.Changed -= OnCurrencyDataIdChange;
        currencyDataId.Changed += OnCurrencyDataIdChange;
        OnCurrencyDataIdChange(true, CurrencyDataId);
    }

    protected virtual void OnCurrencyDataIdChange(bool isInitial, int dataId)
    {
        if (!IsClient)
            return;
        foreach (var setting in currencyAppearanceSettings)
            SetActive(setting.activatingObjects, false);
        // Settings without a currency are passed over before their id is read. If several name the
        // same currency, the last one wins; if none does, everything stays hidden.
        var index = currencyAppearanceSettings.FindLastIndex(setting => setting.currency.Exists() && setting.currency.DataId == dataId);
        if (index >= 0)
            SetActive(currencyAppearanceSettings[index].activatingObjects, true);
    }
}
