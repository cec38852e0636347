/*
 * Holds the prices and contents of a shop bundle. Validate raises received amounts below 1 in
 * place and reports that data changed. GenerateByItem fills an existing instance from an item and
 * its generating data, building a title and a description for each known language through Fill.
 */
namespace Torvane;

/// <summary>A bundle that is sold for premium currency or gold.</summary>
public partial class CashShopItem : BaseGameData
{
    public string externalIconUrl = "";
    public int sellPriceCash;
    public int sellPriceGold;
    public int receiveGold;

    /// <summary>The discount in percent; 0 for none.</summary>
    public int onSale;

    public CurrencyAmount[] receiveCurrencies = [];
    public ItemAmount[] receiveItems = [];

    /// <summary>What the sold item can be crafted into, as a hint for the buyer.</summary>
    public List<string> listCanCraftItemId = [];

    public string ExternalIconUrl => externalIconUrl;

    public int SellPriceCash => sellPriceCash;

    public int SellPriceGold => sellPriceGold;

    public int ReceiveGold => receiveGold;

    public int OnSale => onSale;

    public CurrencyAmount[] ReceiveCurrencies => receiveCurrencies;

    public ItemAmount[] ReceiveItems => receiveItems;

    public List<string> ListCanCraftitem => listCanCraftItemId;

    public override bool Validate()
    {
        var isChanged = false;
        // Mend gets a reference into the array, so the correction lands in the entry itself. The
        // |= operator calls Mend for each entry even after one has changed; a short-circuiting ||
        // would leave later entries unmended.
        for (var i = 0; i < receiveCurrencies.Length; i++)
            isChanged |= Mend("Currencies", i, ref receiveCurrencies[i].amount);
        for (var i = 0; i < receiveItems.Length; i++)
            isChanged |= Mend("Items", i, ref receiveItems[i].amount);
        return isChanged || base.Validate();
    }

    /// <summary>Makes this the shop's entry for an amount of an item.</summary>
    public CashShopItem GenerateByItem(BaseItem item, CashShopItemGeneratingData generatingData)
    {
        // This overwrites the current instance and returns it, so the call can be chained. Fields
        // not assigned below, such as receiveGold and receiveCurrencies, keep what they held
        // before.
        defaultTitle = item.DefaultTitle;
        defaultDescription = item.Name;
        var titles = new List<LanguageData>();
        var descriptions = new List<LanguageData>();
        foreach (var language in LanguageManager.Languages.Keys)
        {
            // The item's default text is handed along for a language that has no text of its own.
            var title = Language.GetTextByLanguageKey(item.LanguageSpecificTitles, language, item.DefaultTitle);
            var description = Language.GetTextByLanguageKey(item.LanguageSpecificDescriptions, language, item.DefaultDescription);
            titles.Add(Fill(language, UIFormatKeys.UI_FORMAT_GENERATE_CAST_SHOP_ITEM_TITLE, title, generatingData.amount));
            // The description format gets title, amount and description in that order, while the
            // title format gets just the first two. Translated formats must keep to these
            // positions.
            descriptions.Add(
                Fill(language, UIFormatKeys.UI_FORMAT_GENERATE_CAST_SHOP_ITEM_DESCRIPTION, title, generatingData.amount, description));
        }
        languageSpecificTitles = [.. titles];
        languageSpecificDescriptions = [.. descriptions];
        category = item.Category;
        icon = item.Icon;
        sellPriceCash = generatingData.sellPriceCash;
        sellPriceGold = generatingData.sellPriceGold;
        onSale = generatingData.onSale;
        listCanCraftItemId = item.ListCanCraftitem;
        // Replaces earlier contents with this single item.
        receiveItems = [new ItemAmount { item = item, amount = generatingData.amount }];
        return this;
    }

    /// <summary>
    /// Returns true if the amount had to be changed: -3 and 0 both become 1, while 5 stays and
    /// gives false.
    /// </summary>
    private static bool Mend(string kind, int index, ref int amount)
    {
        if (amount >= 1)
            return false;
        Log.Warning($"[CashShopItem] Receive {kind} [{index}], amount is {amount} will be changed to 1 (Minimum Value)");
        amount = 1;
        return true;
    }

    /// <summary>
    /// The format text is looked up by the enum member's name, so renaming a member of UIFormatKeys
    /// also changes the text key.
    /// </summary>
    private static LanguageData Fill(string language, UIFormatKeys format, params ReadOnlySpan<object?> values) => new()
    {
        key = language,
        value = TextFormat.Format(LanguageManager.GetTextByLanguage(language, format.ToString()), values),
    };
}
