/*
 * Wires the dialog as it wakes, so that it offers the device's store when that is ready, else a
 * web page if one is set, else neither. CanTopUp and IsCashOfUse are static and answer without an
 * open popup, because prices, rows and questions elsewhere hide or change what they show by them.
 * The layout is settled once in OnAwake, while the static properties and OpenTopupPage ask about
 * the store anew at each call.
 */
using Engine.Widgets;
using Torvane;
using StudioApi = Brevant.ServerApi;

namespace Brevant;

/// <summary>The shop of premium currency, and the ways to get that: from the device's store, or from a page of the web.</summary>
public partial class CashShopPopup : BaseDialog
{
    public Button? otherPaymentButton;
    public Button? webTopUpButton;
    public Toggle? iapToggle;
    public Button? refreshButton;
    public Button? webTopUpiapOnTopButton;
    public Toggle? iapOnTopToggle;
    public Button? purchase49;
    public Button? purchase149;
    public Button? purchase699;
    public Button? purchase999;
    public Button? purchase1490;
    public Button? purchase3990;
    public TextWrapper? price49;
    public TextWrapper? price149;
    public TextWrapper? price699;
    public TextWrapper? price999;
    public TextWrapper? price1490;
    public TextWrapper? price3990;
    /// <summary>
    /// Order matters: the first entry stays visible for everybody, the later ones only where
    /// IsCashOfUse holds.
    /// </summary>
    public Toggle[] cashShopToggle = [];
    public UICashPackagesGateway? cashPackagesGateway;

    /// <summary>
    /// A popup that no longer exists reads as null, so callers can rely on a plain null check and
    /// nothing has to clear the field.
    /// </summary>
    public static CashShopPopup? Instance { get => field.Exists() ? field : null; private set; }

    public Toggle[] CashShopToggle => cashShopToggle;

    /// <summary>Whether the shop leads to any premium currency.</summary>
    public static bool CanTopUp => StudioApi.gameFeatures is { IAP_Google: true } && (IsStoreReady || HasPage);

    /// <summary>Whoever can't have any isn't shown what it would buy.</summary>
    public static bool IsCashOfUse => CanTopUp || GameInstance.PlayingCharacter is { UserCash: > 0 };

    private static bool HasPage => WebServiceSetting.Current.hostApiPath.Length > 0;

    /// <summary>
    /// Without a manager the comparison is null == true, which is false, so a missing store counts
    /// as one that isn't ready.
    /// </summary>
    private static bool IsStoreReady => IAPManager.Singleton?.IsInitialized() == true;

    public override void OnAwake()
    {
        Instance = this;
        base.OnAwake();
        // The comparison with the first entry spares that toggle even if it is listed twice. With
        // an empty array the condition never runs, so the index can't fail.
        foreach (var page in cashShopToggle.Skip(1).Where(page => page != cashShopToggle[0]))
            page.GameObject.SetActive(IsCashOfUse);
        if (StudioApi.gameFeatures is not { IAP_Google: true } features)
            return;
        otherPaymentButton?.GameObject.SetActive(features.other_payment_android);
        refreshButton?.onClick.Add(() => IAPManager.Singleton?.RefreshForSendProduct());
        // Read once, so that all the widgets below agree on one answer even if the store gets
        // ready meanwhile.
        var isReady = IsStoreReady;
        // Without the studio's service there is no page to lead to.
        var isOnWeb = !isReady && HasPage;
        webTopUpButton?.GameObject.SetActive(isOnWeb);
        webTopUpiapOnTopButton?.GameObject.SetActive(isOnWeb);
        iapToggle?.GameObject.SetActive(isReady);
        iapOnTopToggle?.GameObject.SetActive(isReady);
        cashPackagesGateway?.GameObject.SetActive(isReady);
        if (!isReady)
            return;
        Sell("brevant.cash_49", purchase49, price49);
        Sell("brevant.cash_149", purchase149, price149);
        Sell("brevant.cash_699", purchase699, price699);
        Sell("brevant.cash_999", purchase999, price999);
        Sell("brevant.cash_1490", purchase1490, price1490);
        Sell("brevant.cash_3990", purchase3990, price3990);
        webTopUpiapOnTopButton?.onClick.Add(OpenTopupPage);
    }

    public void OpenTopupPage()
    {
        if (IsStoreReady)
            iapToggle?.IsOn = true;
        else
            webTopUpButton?.Press();
    }

    public void OnPurchaseIapProduct(string productId) => IAPManager.Singleton?.BuyProduct(productId);

    /// <summary>
    /// Call it only once the store is ready: the price is read through Singleton without a null
    /// check. The price text comes from the store, already with its currency.
    /// </summary>
    private void Sell(string productId, Button? button, TextWrapper? price)
    {
        button?.onClick.Add(() => OnPurchaseIapProduct(productId));
        price?.text = IAPManager.Singleton!.GetLocalizedPriceWithCurrency(productId);
    }
}
