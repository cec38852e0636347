using Toolkit;

namespace Quillon.ShopSystem;

/// <summary>
/// What a shop buys and sells. It moves the price of one item and doesn't ask whether there is enough: whoever sells
/// something of value checks that first, where the player can't reach.
/// </summary>
public abstract class BaseShopController<tWallet, tCurrency> where tWallet : BaseUserWallet where tCurrency : BaseCurrency
{
    public string shopId = "";

    protected IShopActionHandler<tCurrency> actionHandler = null!;
    protected tWallet userWallet = null!;

    public Dictionary<string, BaseShopElementMasterData<tCurrency>> buyableElementDictionary { get; protected set; } = [];

    public Dictionary<string, BaseShopElementMasterData<tCurrency>> sellableElementDictionary { get; protected set; } = [];

    public virtual void Initialize(IShopActionHandler<tCurrency> actionHandler, tWallet userWallet)
    {
        this.actionHandler = actionHandler;
        this.userWallet = userWallet;
    }

    /// <summary>A list that is none leaves what was there.</summary>
    public virtual void SetItem(BaseShopElementMasterData<tCurrency>?[]? buyItemArray, BaseShopElementMasterData<tCurrency>?[]? sellItemArray)
    {
        if (buyItemArray is not null)
            buyableElementDictionary = buyItemArray.ConvertToDictionary<string, BaseShopElementMasterData<tCurrency>>();
        if (sellItemArray is not null)
            sellableElementDictionary = sellItemArray.ConvertToDictionary<string, BaseShopElementMasterData<tCurrency>>();
    }

    public virtual bool TryBuy(ShopItemActionInfo buyInfo)
    {
        if (!buyableElementDictionary.TryGetValue(buyInfo.itemId ?? "", out var element)) // a request may come empty
        {
            actionHandler.OnBuyItemFailed($"Item id <{buyInfo.itemId}> not exist on this shop");
            return false;
        }
        if (element.buyCurrency is not { } price || !userWallet.TryDecreaseCurrency(price.id, price.amount))
        {
            actionHandler.OnBuyItemFailed($"Can't decreases or modifly currency <{element.buyCurrency?.id}> on the user wallet");
            return false;
        }
        actionHandler.OnBuyItemSuccess(element, buyInfo);
        return true;
    }

    /// <summary>What isn't on the list has no price, whatever <paramref name="ignoreExistation"/> says.</summary>
    public virtual bool TrySell(ShopItemActionInfo sellInfo, bool ignoreExistation)
    {
        if (!sellableElementDictionary.TryGetValue(sellInfo.itemId ?? "", out var element))
        {
            actionHandler.OnSellItemFailed($"Item id <{sellInfo.itemId}> not exist on this shop");
            return false;
        }
        if (element.sellCurrency is not { } price || !userWallet.TryIncreaseCurrency(price.id, price.amount))
        {
            actionHandler.OnSellItemFailed($"Can't increase or modifly currency <{element.sellCurrency?.id}> on the user wallet");
            return false;
        }
        actionHandler.OnSellItemSuccess(element, sellInfo);
        return true;
    }
}
