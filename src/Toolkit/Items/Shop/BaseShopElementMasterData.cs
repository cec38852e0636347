using Toolkit;

namespace Quillon.ShopSystem;

/// <summary>An item on offer. Its prices are currency records: their ids name a wallet's currency, their amounts are the price of one.</summary>
[Serializable]
public abstract class BaseShopElementMasterData<tCurrency> : IDictionaryConvertable<string> where tCurrency : BaseCurrency
{
    public string shopId = "";
    public string itemId = "";

    public virtual string Key => itemId;

    protected internal abstract tCurrency? buyCurrency { get; set; }

    protected internal abstract tCurrency? sellCurrency { get; set; }

    protected internal abstract string DisplayName { get; }

    protected internal abstract string DisplayDescription { get; }

    /// <summary>The asset of its picture.</summary>
    protected internal abstract string DisplayImageKey { get; }
}
