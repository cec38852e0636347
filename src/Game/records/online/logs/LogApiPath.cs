/*
 * Names the paths that log entries are sent under, passed as the url of IPlayerLog.LogAsync. The
 * item, crafting, upgrade, socketing and cash shop logs pick theirs inside their own Write
 * methods.
 */
namespace Torvane;

/// <summary>Each belongs to one kind of record.</summary>
public static class LogApiPath
{
    public const string UserLogin = "user-login";
    /// <summary>
    /// The value says select where the name says enter; only the value is sent.
    /// </summary>
    public const string CharacterEnter = "character-select";
    public const string CashShopBuy = "cash-shop-buy";
    public const string Gacha = "gacha";
    public const string AddAttribute = "add-attribute";
    public const string Skill = "skill";
    public const string LevelUp = "level-up";
    public const string Item = "item";
    public const string Storage = "storage";
    public const string Crafting = "crafting";
    public const string Upgrade = "upgrade";
    public const string Socketing = "socketing";
    public const string Chat = "chat";
    public const string Deal = "deal";
    public const string Inventory = "inventory";
    public const string Currency = "currency";
}
