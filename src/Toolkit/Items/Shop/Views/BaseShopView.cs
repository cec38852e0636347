/*
 * Lists a shop's elements as views in a dialog and passes purchases and sales on to the shop
 * controller. Init comes first: it stores the controller, wires the buttons and the search box,
 * and opens buy mode. Each change of mode destroys the listed views and builds new ones from that
 * mode's dictionary. A request from a listed view or the main view goes to the derived class,
 * whose confirmation ends in the controller's TryBuy or TrySell.
 */
using Brevant;
using Engine.Widgets;
using Toolkit;

namespace Quillon.ShopSystem;

/// <summary>
/// A shop that sells or, in its other mode, buys. A derived view confirms each request in its own way and then completes
/// it with <see cref="OnBuyCompleteConfirmed"/> or <see cref="OnSellCompleteConfirmed"/>.
/// </summary>
public abstract class BaseShopView<tWallet, tCurrency, tElement, tController> : BaseDialog
    where tWallet : BaseUserWallet
    where tCurrency : BaseCurrency
    where tElement : BaseShopElementMasterData<tCurrency>
    where tController : BaseShopController<tWallet, tCurrency>
{
    private const string Failure = "internal client error something was wrong\nplease restart the game";
    private const string IsOpen = "This is open already.";

    public BaseShopElementView<tCurrency, tElement> elementViewPrefab = null!;

    /// <summary>Shows what is selected.</summary>
    public BaseShopElementView<tCurrency, tElement>? mainView;

    public Transform elementViewContainer = null!;
    public InputField? searchNameInput;
    public Button closeButton = null!;
    public Button? buyModeButton;
    public Button? sellModeButton;

    protected tController controller = null!;
    protected BaseShopElementView<tCurrency, tElement>? selectElementView;
    protected List<BaseShopElementView<tCurrency, tElement>> elementViewsList = [];

    /// <summary>
    /// Null until the first selection. A change of mode empties the list but leaves this id as it
    /// was.
    /// </summary>
    public string? selectMasterId { get; protected set; }

    public virtual void Init(tController controller)
    {
        this.controller = controller;
        mainView?.Init(null);
        // The main view gets no select handler, since it only mirrors the selection, but its buy
        // and sell requests take the same path as those of the listed views.
        mainView?.SetListener(null, OnRequestBuy, OnRequestSell);
        searchNameInput?.onValueChanged.Add(SearchElementName);
        buyModeButton?.onClick.Add(OnOpenBuyMode);
        sellModeButton?.onClick.Add(OnOpenSellMode);
        closeButton.onClick.Add(Close);
        // Must come after the controller is stored, because opening a mode reads its dictionaries.
        OnOpenBuyMode();
    }

    public void SearchElementName(string targetName)
    {
        targetName = targetName.ToLower();
        // Hides views instead of removing them, so a shorter search can bring them back. Case is
        // ignored: "sw" keeps "Sword".
        foreach (var view in elementViewsList)
            view.GameObject.SetActive(view.masterData!.DisplayName.ToLower().Contains(targetName));
    }

    public void Select(string masterId)
    {
        // Searches only the views of the open mode; an id that is not listed there leaves the
        // selection unchanged.
        if (elementViewsList.Find(view => view.masterData!.itemId == masterId) is { } found)
            Select(found);
    }

    public void Select(BaseShopElementView<tCurrency, tElement> selectElement)
    {
        // The earlier view may have been destroyed by a change of mode, which does not reset this
        // field. Its mask goes off before the new one goes on, so that selecting the same view
        // twice leaves it marked.
        if (selectElementView.Exists())
            selectElementView.ActiveSelectMask(false);
        selectMasterId = selectElement.masterData!.itemId;
        selectElementView = selectElement;
        selectElement.ActiveSelectMask(true);
        mainView?.UpdateData(selectElement.masterData);
    }

    protected abstract void OnRequestBuy(ShopItemActionInfo buyInfo);

    protected abstract void OnRequestSell(ShopItemActionInfo sellInfo);

    protected abstract void OnClientBuyFailed(string message);

    protected abstract void OnClientSellFailed(string message);

    protected void OnOpenBuyMode()
    {
        sellModeButton?.Allow();
        buyModeButton?.Allow(IsOpen, Reason.Hint);
        ClearElementView();
        GenerateElementView(controller.buyableElementDictionary, ignorShopId: false);
    }

    protected void OnOpenSellMode()
    {
        sellModeButton?.Allow(IsOpen, Reason.Hint);
        buyModeButton?.Allow();
        ClearElementView();
        GenerateElementView(controller.sellableElementDictionary, ignorShopId: true);
    }

    protected void ClearElementView()
    {
        foreach (var view in elementViewsList)
            view.GameObject.Destroy();
        // Without this, searching and selecting would still reach the destroyed views.
        elementViewsList.Clear();
    }

    /// <summary>Lists the elements of this shop, or of all.</summary>
    protected void GenerateElementView(Dictionary<string, BaseShopElementMasterData<tCurrency>> contain, bool ignorShopId)
    {
        // The cast is checked element by element: one that is not a tElement throws and ends the
        // listing there.
        foreach (var element in contain.Values.Cast<tElement>())
        {
            if (!ignorShopId && element.shopId != controller.shopId)
                continue;
            var view = elementViewPrefab.Copy(elementViewContainer.GameObject);
            view.Init(element);
            view.SetListener(Select, OnRequestBuy, OnRequestSell);
            elementViewsList.Add(view);
        }
    }

    protected void OnBuyCompleteConfirmed(ShopItemActionInfo buyInfo)
    {
        // Only a refusal is reported from here, always with the same general message.
        if (!controller.TryBuy(buyInfo))
            OnClientBuyFailed(Failure);
    }

    protected void OnSellCompleteConfirmed(ShopItemActionInfo sellInfo)
    {
        if (!controller.TrySell(sellInfo, ignoreExistation: true))
            OnClientSellFailed(Failure);
    }
}
