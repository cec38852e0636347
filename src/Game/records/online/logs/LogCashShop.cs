/*
 * Records a purchase made with premium currency, together with the balances the character has at
 * that moment.
 */
namespace Torvane;

public partial class LogCashShop : LogBase
{
    public string? UserId;
    public string? CharId;
    public string? CharName;
    public int DataId;
    public int PriceGold;
    public int PriceCash;
    public int Gold;
    public int Cash;

    /// <summary>What has been paid with premium currency, and doing what.</summary>
    internal static void Write(IPlayerCharacterData character, int dataId, int priceCash, string deed)
    {
        // With no log kept, the method leaves before anything is built.
        if (PlayerLog.Current is not { } client)
            return;
        // PriceGold isn't set and stays 0. Map also carries the deed: "Opened box" in "Town"
        // becomes "Opened box at Town".
        var entry = new LogCashShop
        {
            UserId = character.UserId,
            CharId = character.Id,
            CharName = character.CharacterName,
            DataId = dataId,
            PriceCash = priceCash,
            Gold = character.Gold,
            Cash = character.UserCash,
            Map = $"{deed} at {character.CurrentMapName}",
            Location = character.GetLocationString(),
        };
        // Nobody awaits the sending, so play goes on meanwhile.
        client.LogAsync(LogApiPath.CashShopBuy, character.GetConnectionId(), entry).Forget();
    }
}
