using Toolkit;

namespace Quillon.ShopSystem;

/// <summary>Hands over what was bought and takes away what was sold.</summary>
public interface IShopActionHandler<tCurrency> where tCurrency : BaseCurrency
{
    void OnBuyItemSuccess(BaseShopElementMasterData<tCurrency> masterData, ShopItemActionInfo buyInfo);

    void OnBuyItemFailed(string message);

    void OnSellItemSuccess(BaseShopElementMasterData<tCurrency> masterData, ShopItemActionInfo sellInfo);

    void OnSellItemFailed(string message);
}
