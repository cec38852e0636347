/*
 * Gives each message and request of the game the number by which both sides know it, so client and
 * server must be built with the same values. Messages and requests are counted separately, and the
 * same number may occur in both. A request's attribute carries its handler family, the condition
 * on its sender and, where needed, its types and texts. The conditions are members of Sender,
 * brought in by the static using and passed by name, as attributes take only constants. Constants
 * are copied into assemblies that use them, so a changed number needs those rebuilt as well.
 */
using static Torvane.Sender;

namespace Torvane;

/// <summary>The numbers of the game's messages and requests. Numbers below 100 are the network layer's own.</summary>
public static partial class GameNetworkingConsts
{
    // Messages
    public const ushort GameMessage = 100;
    /// <summary>
    /// As a message 101 is Warp, as a request it is CashShopBuy; a number means something only
    /// together with its kind.
    /// </summary>
    public const ushort Warp = 101;
    public const ushort Chat = 102;
    public const ushort UpdatePartyMember = 103;
    public const ushort UpdateParty = 104;
    public const ushort UpdateGuildMember = 105;
    public const ushort UpdateGuild = 106;
    public const ushort UpdateMapInfo = 107;
    public const ushort NotifyOnlineCharacter = 108;
    public const ushort NotifyRewardExp = 109;
    public const ushort NotifyRewardGold = 110;
    public const ushort NotifyRewardItem = 111;
    public const ushort UpdateTimeOfDay = 112;
    public const ushort NotifyStorageOpened = 113;
    public const ushort NotifyStorageClosed = 114;
    public const ushort NotifyStorageItemsUpdated = 115;
    public const ushort NotifyPartyInvitation = 116;
    public const ushort NotifyGuildInvitation = 117;
    public const ushort NotifyRewardCurrency = 118;
    public const ushort EntityState = 119;
    public const ushort HitRegistration = 120;
    public const ushort FormattedGameMessage = 121;
    /// <summary>
    /// The run jumps from 121 to 190 here. These values have no bearing on the requests, which end
    /// at 189 in their own numbering.
    /// </summary>
    public const ushort GuildMemberRequestHelp = 190;
    public const ushort HelpRequestItemFulfilled = 191;
    public const ushort UpdateUnfulfillHelpRequest = 192;
    public const ushort HostNews = 193;

    // Requests, in a numbering of their own. Each belongs to a family of handlers, and says what its sender must be.
    [Request("CashShop", nameof(IsPlayer))] public const ushort CashShopInfo = 100;
    /// <summary>
    /// nameof yields just the text "IsPlayer", but the compiler checks that Sender has such a
    /// member, so a renamed condition can't go unnoticed here.
    /// </summary>
    [Request("CashShop", nameof(IsPlayer))] public const ushort CashShopBuy = 101;
    [Request("CashShop", nameof(IsPlayer))] public const ushort CashPackageInfo = 102;
    [Request("CashShop", nameof(IsPlayer))] public const ushort CashPackageBuyValidation = 103;
    [Request("Mail", nameof(IsPlayer))] public const ushort MailList = 104;
    [Request("Mail", nameof(IsPlayer))] public const ushort ReadMail = 105;
    [Request("Mail", nameof(IsPlayer))] public const ushort ClaimMailItems = 106;
    [Request("Mail", nameof(IsPlayer))] public const ushort DeleteMail = 107;
    [Request("Mail", nameof(IsPlayer))] public const ushort SendMail = 108;
    /// <summary>
    /// Moving items in or out of storage asks for CanMoveItem, the condition that SwapOrMergeItem
    /// has too, although that one belongs to the Inventory family.
    /// </summary>
    [Request("Storage", nameof(CanMoveItem))] public const ushort MoveItemFromStorage = 109;
    [Request("Storage", nameof(CanMoveItem))] public const ushort MoveItemToStorage = 110;
    [Request("Storage", nameof(IsPlayer))] public const ushort SwapOrMergeStorageItem = 111;
    [Request("Inventory", nameof(CanMoveItem))] public const ushort SwapOrMergeItem = 112;
    /// <summary>
    /// Putting on and taking off have separate conditions, CanEquipItem and CanUnEquipItem, so a
    /// change to one leaves the other pair as it is.
    /// </summary>
    [Request("Inventory", nameof(CanEquipItem))] public const ushort EquipWeapon = 113;
    [Request("Inventory", nameof(CanEquipItem))] public const ushort EquipArmor = 114;
    [Request("Inventory", nameof(CanUnEquipItem))] public const ushort UnEquipWeapon = 115;
    [Request("Inventory", nameof(CanUnEquipItem))] public const ushort UnEquipArmor = 116;
    [Request("Party", nameof(IsPlayer))] public const ushort CreateParty = 117;
    [Request("Party", nameof(IsPlayer))] public const ushort ChangePartyLeader = 118;
    [Request("Party", nameof(IsPlayer))] public const ushort ChangePartySetting = 119;
    [Request("Party", nameof(IsPlayer))] public const ushort SendPartyInvitation = 120;
    [Request("Party", nameof(IsPlayer))] public const ushort AcceptPartyInvitation = 121;
    [Request("Party", nameof(IsPlayer))] public const ushort DeclinePartyInvitation = 122;
    [Request("Party", nameof(IsPlayer))] public const ushort KickMemberFromParty = 123;
    [Request("Party", nameof(IsPlayer))] public const ushort LeaveParty = 124;
    [Request("Guild", nameof(IsPlayer))] public const ushort CreateGuild = 125;
    [Request("Guild", nameof(IsPlayer))] public const ushort ChangeGuildLeader = 126;
    [Request("Guild", nameof(IsPlayer))] public const ushort ChangeGuildMessage = 127;
    [Request("Guild", nameof(IsPlayer))] public const ushort ChangeGuildRole = 128;
    [Request("Guild", nameof(IsPlayer))] public const ushort ChangeMemberGuildRole = 129;
    [Request("Guild", nameof(IsPlayer))] public const ushort SendGuildInvitation = 130;
    [Request("Guild", nameof(IsPlayer))] public const ushort AcceptGuildInvitation = 131;
    [Request("Guild", nameof(IsPlayer))] public const ushort DeclineGuildInvitation = 132;
    [Request("Guild", nameof(IsPlayer))] public const ushort KickMemberFromGuild = 133;
    [Request("Guild", nameof(IsPlayer))] public const ushort LeaveGuild = 134;
    [Request("Guild", nameof(IsPlayer))] public const ushort IncreaseGuildSkillLevel = 135;
    /// <summary>
    /// The answer's type is named outright here, as the request's own name doesn't appear in it.
    /// IsQuiet marks this one and seven more, among them the notification requests and the lists of
    /// friends and requests.
    /// </summary>
    [Request("Friend", nameof(IsPlayer), Answer = typeof(ResponseSocialCharacterListMessage), IsQuiet = true)] public const ushort FindCharacters = 136;
    [Request("Friend", nameof(IsPlayer), IsQuiet = true)] public const ushort GetFriends = 137;
    [Request("Friend", nameof(IsPlayer))] public const ushort AddFriend = 138;
    [Request("Friend", nameof(IsPlayer))] public const ushort RemoveFriend = 139;
    [Request("Bank", nameof(IsPlayer))] public const ushort DepositUserGold = 140;
    [Request("Bank", nameof(IsPlayer))] public const ushort WithdrawUserGold = 141;
    [Request("Bank", nameof(IsPlayer))] public const ushort DepositGuildGold = 142;
    [Request("Bank", nameof(IsPlayer))] public const ushort WithdrawGuildGold = 143;
    /// <summary>
    /// Numbers don't follow families: Storage has 109 to 111 and goes on here with 144 and 145. The
    /// family comes from the attribute alone, so a new request can take any free number.
    /// </summary>
    [Request("Storage", nameof(IsPlayer))] public const ushort OpenStorage = 144;
    [Request("Storage", nameof(IsPlayer))] public const ushort CloseStorage = 145;
    /// <summary>
    /// Stands apart from EquipWeapon and EquipArmor by number, but shares their family and
    /// condition.
    /// </summary>
    [Request("Inventory", nameof(CanEquipItem))] public const ushort SwitchEquipWeaponSet = 146;
    [Request("Character", nameof(IsPlayer))] public const ushort IncreaseAttributeAmount = 147;
    [Request("Character", nameof(IsPlayer))] public const ushort IncreaseSkillLevel = 148;
    /// <summary>
    /// One item or several, the condition is the same; the pairs for repairing and selling below
    /// keep to that too.
    /// </summary>
    [Request("Inventory", nameof(CanLetDismantle))] public const ushort DismantleItem = 149;
    [Request("Inventory", nameof(CanLetDismantle))] public const ushort DismantleItems = 150;
    /// <summary>
    /// Putting an enhancer in has a condition of its own; taking one out is ruled by
    /// CanRemoveEnhancerFromItem, which DestroyEnhancer shares.
    /// </summary>
    [Request("Inventory", nameof(CanEnhanceSocketItem))] public const ushort EnhanceSocketItem = 151;
    [Request("Inventory", nameof(CanLetRefine))] public const ushort RefineItem = 152;
    [Request("Inventory", nameof(CanRemoveEnhancerFromItem))] public const ushort RemoveEnhancerFromItem = 153;
    [Request("Inventory", nameof(CanLetRepair))] public const ushort RepairItem = 154;
    [Request("Inventory", nameof(CanLetRepair))] public const ushort RepairEquipItems = 155;
    [Request("Inventory", nameof(CanSellToMerchant))] public const ushort SellItem = 156;
    [Request("Inventory", nameof(CanSellToMerchant))] public const ushort SellItems = 157;
    [Request("Friend", nameof(IsPlayer))] public const ushort SendFriendRequest = 158;
    [Request("Friend", nameof(IsPlayer))] public const ushort AcceptFriendRequest = 159;
    [Request("Friend", nameof(IsPlayer))] public const ushort DeclineFriendRequest = 160;
    [Request("Guild", nameof(IsPlayer))] public const ushort SendGuildRequest = 161;
    [Request("Guild", nameof(IsPlayer))] public const ushort AcceptGuildRequest = 162;
    [Request("Guild", nameof(IsPlayer))] public const ushort DeclineGuildRequest = 163;
    [Request("Character", nameof(IsPlayer))] public const ushort Respawn = 164;
    [Request("Mail", nameof(IsPlayer), IsQuiet = true)] public const ushort MailNotification = 165;
    [Request("Friend", nameof(IsPlayer), IsQuiet = true)] public const ushort GetFriendRequests = 166;
    [Request("Guild", nameof(IsPlayer), IsQuiet = true)] public const ushort GetGuildRequests = 167;
    [Request("Guild", nameof(IsPlayer), IsQuiet = true)] public const ushort FindGuilds = 168;
    /// <summary>
    /// A number of its own beside ChangeGuildMessage with 127, but with types named after that
    /// request, so a change to either type reaches this one as well.
    /// </summary>
    [Request("Guild", nameof(IsPlayer), Record = typeof(RequestChangeGuildMessageMessage), Answer = typeof(ResponseChangeGuildMessageMessage))]
    public const ushort ChangeGuildMessage2 = 169;
    [Request("Guild", nameof(IsPlayer))] public const ushort ChangeGuildOptions = 170;
    [Request("Guild", nameof(IsPlayer))] public const ushort ChangeGuildAutoAcceptRequests = 171;
    [Request("Mail", nameof(IsPlayer))] public const ushort ClaimAllMailsItems = 172;
    [Request("Mail", nameof(IsPlayer))] public const ushort DeleteAllMails = 173;
    [Request("Gacha", nameof(IsPlayer))] public const ushort GachaInfo = 174;
    [Request("Gacha", nameof(IsPlayer))] public const ushort OpenGacha = 175;
    [Request("Guild", nameof(IsPlayer))] public const ushort GetGuildInfo = 176;
    /// <summary>
    /// IsAnybody instead of IsPlayer: this request and the three for available icons, frames and
    /// titles are the only ones here that have it.
    /// </summary>
    [Request("OnlineCharacter", nameof(IsAnybody))] public const ushort GetOnlineCharacterData = 177;
    [Request("Friend", nameof(IsPlayer), IsQuiet = true)] public const ushort FriendRequestNotification = 178;
    [Request("Guild", nameof(IsPlayer), IsQuiet = true)] public const ushort GuildRequestNotification = 179;
    [Request("Character", nameof(IsAnybody))] public const ushort AvailableIcons = 180;
    [Request("Character", nameof(IsAnybody))] public const ushort AvailableFrames = 181;
    [Request("Character", nameof(IsAnybody))] public const ushort AvailableTitles = 182;
    /// <summary>
    /// Choosing an icon, frame or title asks for a player, unlike listing what is available.
    /// </summary>
    [Request("Character", nameof(IsPlayer))] public const ushort SetIcon = 183;
    [Request("Character", nameof(IsPlayer))] public const ushort SetFrame = 184;
    [Request("Character", nameof(IsPlayer))] public const ushort SetTitle = 185;
    /// <summary>
    /// The one Inventory request here whose condition is plain IsPlayer.
    /// </summary>
    [Request("Inventory", nameof(IsPlayer))] public const ushort SortItems = 186;
    /// <summary>
    /// Has the condition of RemoveEnhancerFromItem, 153, and types named after it, so changes to
    /// those concern both. The rule is a plain text, which the compiler doesn't check, unlike the
    /// names given by nameof or typeof.
    /// </summary>
    [Request("Inventory", nameof(CanRemoveEnhancerFromItem), Record = typeof(RequestRemoveEnhancerFromItemMessage),
        Answer = typeof(ResponseRemoveEnhancerFromItemMessage), Rule = "DestroyEnhancerFromItem")]
    public const ushort DestroyEnhancer = 187;
    /// <summary>
    /// Has the condition of RefineItem, and in addition names the text for a refusal.
    /// </summary>
    [Request("Inventory", nameof(CanLetRefine), Refusal = UITextKeys.UI_ERROR_CANNOT_REFINE)] public const ushort ReforgeItem = 188;
    /// <summary>
    /// Its condition is CanRefineItem, not the CanLetRefine of RefineItem and ReforgeItem, though
    /// its refusal text is the same as ReforgeItem's. Both types are general ones rather than named
    /// after the request.
    /// </summary>
    [Request("Inventory", nameof(CanRefineItem), Record = typeof(RequestEmptyMessage),
        Answer = typeof(ResponseCommonMessage), Refusal = UITextKeys.UI_ERROR_CANNOT_REFINE)]
    public const ushort CraftLiquidFromWaterSource = 189;
    /// <summary>
    /// These four carry no attribute, so no family, sender or type is stated for them here. From
    /// 500 to 503 they lie clear of both runs above.
    /// </summary>
    public const ushort PartyLeaderId = 500;
    public const ushort DailyRewardList = 501;
    public const ushort DailyRewardClaim = 502;
    public const ushort DailyRewardBuyPass = 503;
}
