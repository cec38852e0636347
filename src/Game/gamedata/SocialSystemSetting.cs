/*
 * Holds the authored limits and prices of parties and guilds, mostly as fields with read-only
 * properties. Three things are worked out at first use and kept: the items and currencies a new
 * guild costs, and the experience table. The benefit methods look up a guild's tier in
 * guildBenefitDatas.
 */
namespace Torvane;

/// <summary>The rules of parties and guilds.</summary>
public partial class SocialSystemSetting : Definition
{
    public int maxPartyMember = 8;
    public bool partyMemberCanInvite;
    public bool partyMemberCanKick;
    public int maxGuildMember = 50;
    public int minGuildNameLength = 2;
    public int maxGuildNameLength = 16;
    public int minGuildRoleNameLength = 2;
    public int maxGuildRoleNameLength = 16;
    public int maxGuildMessageLength = 140;
    public int maxGuildMessage2Length = 140;

    /// <summary>Those of a new guild; the first is the leader's.</summary>
    public GuildRoleData[] guildMemberRoles =
    [
        new() { roleName = "Master", canInvite = true, canKick = true, canUseStorage = true },
        new() { roleName = "Member 1" },
        new() { roleName = "Member 2" },
        new() { roleName = "Member 3" },
        new() { roleName = "Member 4" },
        new() { roleName = "Member 5" },
    ];

    public byte maxShareExpPercentage = 20;
    /// <summary>
    /// Read through CreateGuildRequireItems, which combines the rows into one amount for an item.
    /// </summary>
    public ItemAmount[] createGuildRequireItems = [];
    public CurrencyAmount[] createGuildRequireCurrencies = [];
    public int createGuildRequiredGold = 1000;

    /// <summary>What each level takes to reach the next.</summary>
    public int[]? guildExpTree;

    /// <summary>Without a table, the curve below makes one for so many levels.</summary>
    public bool guildCalculateExp;

    /// <summary>
    /// Gives the curve both its number of entries and its upper level. At 0 no curve is made, even
    /// with guildCalculateExp set.
    /// </summary>
    public int guildMaxLevel;
    public Int32GraphCalculator guildExpCalculator = new();

    /// <summary>What guilds may ask of each other's members, by tier.</summary>
    public GuildBenefitData[] guildBenefitDatas = [];

    public int RequestItemHelpCountToSuccess;
    public int MaxPlayerItemHelpCount;
    public int RequestHelpItemRewardAmount;
    /// <summary>
    /// Filled at first use; later changes to the authored rows don't reach it.
    /// </summary>
    private Dictionary<BaseItem, int>? cacheRequireItems;
    private Dictionary<Currency, int>? cacheRequireCurrencies;

    public class GuildBenefitData
    {
        public int MaxRequestItem;

        /// <summary>A day.</summary>
        public int LimitedHelpReward;

        public ItemAmount[] requestableItems = [];
    }

    public int MaxPartyMember => maxPartyMember;

    public bool PartyMemberCanInvite => partyMemberCanInvite;

    public bool PartyMemberCanKick => partyMemberCanKick;

    public int MaxGuildMember => maxGuildMember;

    public int MinGuildNameLength => minGuildNameLength;

    public int MaxGuildNameLength => maxGuildNameLength;

    public int MinGuildRoleNameLength => minGuildRoleNameLength;

    public int MaxGuildRoleNameLength => maxGuildRoleNameLength;

    public int MaxGuildMessageLength => maxGuildMessageLength;

    public int MaxGuildMessage2Length => maxGuildMessage2Length;

    public GuildRoleData[] GuildMemberRoles => guildMemberRoles;

    public byte MaxShareExpPercentage => maxShareExpPercentage;

    public int CreateGuildRequiredGold => createGuildRequiredGold;

    /// <summary>
    /// CanCreateGuild and DecreaseCreateGuildResource both read this table, so the items asked for
    /// are the items taken.
    /// </summary>
    public Dictionary<BaseItem, int> CreateGuildRequireItems => cacheRequireItems ??= GameDataHelpers.CombineItems(createGuildRequireItems);

    public Dictionary<Currency, int> CreateGuildRequireCurrencies =>
        cacheRequireCurrencies ??= GameDataHelpers.CombineCurrencies(createGuildRequireCurrencies);

    /// <summary>
    /// Gives one entry for a level, with level 1 at index 0.
    /// </summary>
    public int[] GuildExpTree
    {
        // A table that is already set wins over the curve, even an empty one. With guildMaxLevel 3
        // the curve is asked for levels 1, 2 and 3, and the three results are stored in
        // guildExpTree. Without a table or a curve the result is a single 0.
        get => guildExpTree ??= guildCalculateExp && guildMaxLevel > 0
            ? [.. Enumerable.Range(1, guildMaxLevel).Select(level => guildExpCalculator.Calculate(level, guildMaxLevel))]
            : [0];
        // Setting null keeps the present table instead of clearing it.
        set => guildExpTree = value ?? guildExpTree;
    }

    /// <param name="tier">From 1; beyond the table the nearest counts.</param>
    public int GetMaxRequestItem(int tier) => GetBenefits(tier)?.MaxRequestItem ?? 0;

    /// <summary>
    /// Without any benefit rows the answer is 0.
    /// </summary>
    public int GetMaxHelpRewardPerDay(int tier) => GetBenefits(tier)?.LimitedHelpReward ?? 0;

    /// <summary>Those of the lower tiers, too.</summary>
    public ItemAmount[] GetRequestableItem(int tier) => [.. guildBenefitDatas.Take(tier).SelectMany(benefits => benefits.requestableItems)];

    /// <summary>
    /// The tier is brought into the table: with three rows, tier 0 or 1 gives the first, tier 2 the
    /// second, and tier 5 the third. The empty table is dealt with first, because Clamp throws when
    /// its upper bound is -1. GetRequestableItem doesn't come through here, so tier 0 gives it no
    /// items.
    /// </summary>
    private GuildBenefitData? GetBenefits(int tier) =>
        guildBenefitDatas.Length == 0 ? null : guildBenefitDatas[Math.Clamp(tier - 1, 0, guildBenefitDatas.Length - 1)];
}
