/*
 * Tells listeners about guild invitations, changes to a guild or its members, and requests for
 * help. The Notify methods raise static events, and only NotifyGuildUpdated does more: it also
 * puts the guild into the cache. The On properties are bare delegates, which the player's
 * character invokes itself.
 */
namespace Torvane;

public static partial class ClientGuildActions
{
    public static event Action<GuildInvitationData>? onNotifyGuildInvitation;
    public static event Action<UpdateGuildMessage.UpdateType, GuildData?>? onNotifyGuildUpdated;
    public static event Action<UpdateSocialMemberMessage.UpdateType, int, SocialCharacterData>? onNotifyGuildMemberUpdated;
    public static event Action? onNotifyGuildMemberRequestHelp;

    // Raised by the player's character
    public static Action<string, int>? OnGetRequestItemFromGuild { get; set; }
    /// <summary>
    /// A property and not an event, so code outside can invoke it, and a plain = replaces every
    /// listener there is. Use += and -= to leave the others in place.
    /// </summary>
    public static Action<GuildRequestHelpData>? OnUpdateHelpData { get; set; }
    public static Action<GuildRequestHelpData[]>? OnUpdateUnfulfillRequestHelp { get; set; }
    public static Action? OnUpdateItemDailyRequest { get; set; }

    public static void NotifyGuildInvitation(GuildInvitationData invitation) => onNotifyGuildInvitation?.Invoke(invitation);

    /// <summary>Name plates then show the guild as it is now.</summary>
    public static void NotifyGuildUpdated(UpdateGuildMessage.UpdateType updateType, GuildData? guild)
    {
        // Comes before the cache is written, so a listener should take the guild from its argument
        // and not from the cache.
        onNotifyGuildUpdated?.Invoke(updateType, guild);
        // Listeners have heard of the null by now; there is nothing to build an entry from, and
        // this method leaves the cache as it is.
        if (guild is null)
            return;
        // The member counts are worked out at this moment, and the entry keeps these numbers until
        // another is set.
        GuildInfoCacheManager.SetCache(new GuildListEntry
        {
            Id = guild.id,
            GuildName = guild.guildName,
            Level = guild.level,
            FieldOptions = GuildListFieldOptions.All,
            GuildMessage = guild.guildMessage,
            GuildMessage2 = guild.guildMessage2,
            Score = guild.score,
            Options = guild.options,
            AutoAcceptRequests = guild.autoAcceptRequests,
            Rank = guild.rank,
            CurrentMembers = guild.CountMember(),
            MaxMembers = guild.MaxMember(),
        });
    }

    public static void NotifyGuildMemberUpdated(UpdateSocialMemberMessage.UpdateType updateType, int socialId, SocialCharacterData character) =>
        onNotifyGuildMemberUpdated?.Invoke(updateType, socialId, character);

    public static void NotifyGuildMemberRequestHelp() => onNotifyGuildMemberRequestHelp?.Invoke();
}
