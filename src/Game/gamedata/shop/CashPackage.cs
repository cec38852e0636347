/*
 * Describes a package of premium currency by its store product, amount and icon. Title and
 * description come from fixed fallbacks here, and each request for one logs a warning.
 */
namespace Torvane;

/// <summary>Premium currency that the store sells.</summary>
public partial class CashPackage : BaseGameData
{
    public string externalIconUrl = "";
    public int cashAmount;
    public string productId = "";

    /// <summary>
    /// The id is the product id itself, so setting either changes both.
    /// </summary>
    public override string Id { get => productId; set => productId = value; }

    public string ExternalIconUrl => externalIconUrl;

    public int CashAmount => cashAmount;

    public string ProductId => productId;

    public string GetTitle() => Unknown("title", LanguageManager.GetUnknowTitle());

    public string GetDescription() => Unknown("description", "");

    private string Unknown(string what, string instead)
    {
        Log.Warning($"[{this}] the store's {what} can't be read, because purchasing is not enabled");
        return instead;
    }
}
