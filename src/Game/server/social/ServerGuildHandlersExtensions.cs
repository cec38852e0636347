/*
 * Decides whether a character may do something with a guild, and answers with either a UITextKeys
 * error saying why not or the guild's id together with the guild. Checks run from top to bottom
 * and the first that fails gives the answer, so their order decides which error the player sees.
 * TryFind looks up the character's own guild, FindAsLeader also demands that he leads it, and
 * CanChangeMessage and CanAnswerRequest build on these for several public checks. Limits come from
 * the game's social settings. No answer is kept, so it holds only for the moment: ask right before
 * making the change.
 */
using System.Diagnostics.CodeAnalysis;

namespace Torvane;

/// <summary>Who may do what with a guild. They only ask; nothing changes here.</summary>
public static partial class ServerGuildHandlersExtensions
{
    /// <summary>
    /// Passed to CanChangeMessage as the longest length that still passes: 1000 characters are
    /// accepted, 1001 are refused.
    /// </summary>
    private const int LongestOptions = 1000;

    /// <summary>
    /// Read anew at each use, so GameInstance.Singleton has to exist before a check that needs a
    /// limit is called.
    /// </summary>
    private static SocialSystemSetting Setting => GameInstance.Singleton.SocialSystemSetting;

    /// <summary>
    /// Null and empty are caught before Length is read, and count as too short even if the minimum
    /// is 0. Both limits are inclusive: with 3 and 16, say, names of 3 and of 16 characters pass,
    /// while 2 and 17 don't. Which characters are allowed isn't asked here; FindWhyNoGuild adds
    /// that.
    /// </summary>
    public static ValidateGuildRequestResult CanCreateGuild(this IPlayerCharacterData playerCharacter, string? guildName)
    {
        if (string.IsNullOrEmpty(guildName) || guildName.Length < Setting.MinGuildNameLength)
            return UITextKeys.UI_ERROR_GUILD_NAME_TOO_SHORT;
        if (guildName.Length > Setting.MaxGuildNameLength)
            return UITextKeys.UI_ERROR_GUILD_NAME_TOO_LONG;
        // Membership is an id above 0 throughout these checks; 0 or less counts as having no
        // guild.
        if (playerCharacter.GuildId > 0)
            return UITextKeys.UI_ERROR_JOINED_ANOTHER_GUILD;
        // The settings have the last word and supply the message if they refuse. A pass carries id
        // 0 and null, because there is no guild yet, so callers can't take one from it.
        return Setting.CanCreateGuild(playerCharacter, out var gameMessage) ? new ValidateGuildRequestResult(0, null) : gameMessage;
    }

    /// <summary>None if he can found one of this name, unless another guild has it.</summary>
    public static UITextKeys FindWhyNoGuild(this IPlayerCharacterData founder, string name) =>
        founder.CanCreateGuild(name).GameMessage is var fault && fault != UITextKeys.NONE ? fault
        : Writing.GuildName.Allows(name) ? UITextKeys.NONE
        : UITextKeys.UI_ERROR_INVALID_GUILD_NAME;

    /// <summary>
    /// The leader has to name another member of his guild. Whoever leads already gets an answer of
    /// his own before membership is asked; otherwise handing the guild to oneself could pass.
    /// </summary>
    public static ValidateGuildRequestResult CanChangeGuildLeader(
        this IServerGuildHandlers handlers, IPlayerCharacterData playerCharacter, string memberId)
    {
        // The pattern only gives the returned key a name within the condition. NONE means that the
        // character leads the guild that was found.
        if (handlers.FindAsLeader(playerCharacter, out var guild) is var refusal && refusal != UITextKeys.NONE)
            return refusal;
        // After NONE the guild is set, but FindAsLeader's signature doesn't tell the compiler so;
        // hence the exclamation mark.
        if (guild!.IsLeader(memberId))
            return UITextKeys.UI_ERROR_ALREADY_IS_GUILD_LEADER;
        return guild.ContainsMemberId(memberId)
            ? new ValidateGuildRequestResult(playerCharacter.GuildId, guild)
            : UITextKeys.UI_ERROR_CHARACTER_NOT_JOINED_GUILD;
    }

    public static ValidateGuildRequestResult CanChangeGuildMessage(
        this IServerGuildHandlers handlers, IPlayerCharacterData playerCharacter, string? guildMessage) =>
        handlers.CanChangeMessage(playerCharacter, guildMessage, Setting.MaxGuildMessageLength);

    /// <summary>
    /// Takes the same path as the first message but is measured against a limit of its own, so the
    /// two may differ in length.
    /// </summary>
    public static ValidateGuildRequestResult CanChangeGuildMessage2(
        this IServerGuildHandlers handlers, IPlayerCharacterData playerCharacter, string? guildMessage) =>
        handlers.CanChangeMessage(playerCharacter, guildMessage, Setting.MaxGuildMessage2Length);

    /// <summary>
    /// Asks for leadership alone, for changes that bring no text to measure. The overload with a
    /// string checks its length as well, so the arguments decide how much is checked.
    /// </summary>
    public static ValidateGuildRequestResult CanChangeGuildOptions(this IServerGuildHandlers handlers, IPlayerCharacterData playerCharacter) =>
        handlers.FindAsLeader(playerCharacter, out var guild) is var refusal && refusal != UITextKeys.NONE
            ? refusal
            : new ValidateGuildRequestResult(playerCharacter.GuildId, guild);

    /// <summary>What they say is up to the members' clients, but everybody gets it.</summary>
    public static ValidateGuildRequestResult CanChangeGuildOptions(
        this IServerGuildHandlers handlers, IPlayerCharacterData playerCharacter, string? options) =>
        handlers.CanChangeMessage(playerCharacter, options, LongestOptions);

    /// <summary>
    /// The role has to exist in the guild before its name is measured, so an unavailable role is
    /// reported even if the name is bad too. Null and empty names are too short, and both length
    /// limits are inclusive.
    /// </summary>
    public static ValidateGuildRequestResult CanChangeGuildRole(
        this IServerGuildHandlers handlers, IPlayerCharacterData playerCharacter, byte guildRole, string? roleName)
    {
        if (handlers.FindAsLeader(playerCharacter, out var guild) is var refusal && refusal != UITextKeys.NONE)
            return refusal;
        if (!guild!.IsRoleAvailable(guildRole))
            return UITextKeys.UI_ERROR_GUILD_ROLE_NOT_AVAILABLE;
        if (string.IsNullOrEmpty(roleName) || roleName.Length < Setting.MinGuildRoleNameLength)
            return UITextKeys.UI_ERROR_GUILD_ROLE_NAME_TOO_SHORT;
        return roleName.Length > Setting.MaxGuildRoleNameLength
            ? UITextKeys.UI_ERROR_GUILD_ROLE_NAME_TOO_LONG
            : new ValidateGuildRequestResult(playerCharacter.GuildId, guild);
    }

    /// <summary>
    /// Only the leader may do this, and not to himself: his own id is refused before membership is
    /// asked. Leadership passes on by way of CanChangeGuildLeader.
    /// </summary>
    public static ValidateGuildRequestResult CanChangeGuildMemberRole(
        this IServerGuildHandlers handlers, IPlayerCharacterData playerCharacter, string memberId)
    {
        if (handlers.FindAsLeader(playerCharacter, out var guild) is var refusal && refusal != UITextKeys.NONE)
            return refusal;
        if (guild!.IsLeader(memberId))
            return UITextKeys.UI_ERROR_CANNOT_CHANGE_GUILD_LEADER_ROLE;
        return guild.ContainsMemberId(memberId)
            ? new ValidateGuildRequestResult(playerCharacter.GuildId, guild)
            : UITextKeys.UI_ERROR_CHARACTER_NOT_JOINED_GUILD;
    }

    /// <summary>
    /// The guild is the one asked for, not the requester's own, so it is looked up by guildId
    /// instead of through TryFind. Whether it has room is asked in CanAnswerRequest.
    /// </summary>
    public static ValidateGuildRequestResult CanSendGuildRequest(
        this IServerGuildHandlers handlers, IPlayerCharacterData requesterCharacter, int guildId)
    {
        if (requesterCharacter.GuildId > 0)
            return UITextKeys.UI_ERROR_JOINED_ANOTHER_GUILD;
        return guildId > 0 && handlers.TryGetGuild(guildId, out var guild)
            ? new ValidateGuildRequestResult(guildId, guild)
            : UITextKeys.UI_ERROR_GUILD_NOT_FOUND;
    }

    /// <summary>
    /// Accepting and declining share CanAnswerRequest and differ only in the key for somebody
    /// without the right to invite.
    /// </summary>
    public static ValidateGuildRequestResult CanAcceptGuildRequest(this IServerGuildHandlers handlers, IPlayerCharacterData managerCharacter) =>
        handlers.CanAnswerRequest(managerCharacter, UITextKeys.UI_ERROR_CANNOT_ACCEPT_GUILD_REQUEST);

    public static ValidateGuildRequestResult CanDeclineGuildRequest(this IServerGuildHandlers handlers, IPlayerCharacterData managerCharacter) =>
        handlers.CanAnswerRequest(managerCharacter, UITextKeys.UI_ERROR_CANNOT_DECLINE_GUILD_REQUEST);

    /// <summary>
    /// Room in the guild isn't asked here but in CanAcceptGuildInvitation, since members can come
    /// and go before the answer.
    /// </summary>
    public static ValidateGuildRequestResult CanSendGuildInvitation(
        this IServerGuildHandlers handlers, IPlayerCharacterData inviterCharacter, IPlayerCharacterData inviteeCharacter)
    {
        if (!handlers.TryFind(inviterCharacter, out var guild))
            return UITextKeys.UI_ERROR_NOT_JOINED_GUILD;
        if (!guild.CanInvite(inviterCharacter.Id))
            return UITextKeys.UI_ERROR_CANNOT_SEND_GUILD_INVITATION;
        return inviteeCharacter.GuildId > 0
            ? UITextKeys.UI_ERROR_CHARACTER_JOINED_ANOTHER_GUILD
            : new ValidateGuildRequestResult(inviterCharacter.GuildId, guild);
    }

    /// <summary>
    /// The invitation is looked for first: whoever has none learns only that, even if the guild is
    /// gone or he has joined another.
    /// </summary>
    public static ValidateGuildRequestResult CanAcceptGuildInvitation(
        this IServerGuildHandlers handlers, int guildId, IPlayerCharacterData inviteeCharacter)
    {
        if (!handlers.HasGuildInvitation(guildId, inviteeCharacter.Id))
            return UITextKeys.UI_ERROR_GUILD_INVITATION_NOT_FOUND;
        if (inviteeCharacter.GuildId > 0)
            return UITextKeys.UI_ERROR_JOINED_ANOTHER_GUILD;
        if (guildId < 1 || !handlers.TryGetGuild(guildId, out var guild))
            return UITextKeys.UI_ERROR_GUILD_NOT_FOUND;
        // Full means at or above the limit: with 20 places, 19 members leave room for one more, 20
        // don't.
        return guild.CountMember() >= guild.MaxMember() ? UITextKeys.UI_ERROR_GUILD_MEMBER_REACHED_LIMIT : new ValidateGuildRequestResult(guildId, guild);
    }

    /// <summary>
    /// The invitee's own guild isn't looked at, so he can still decline after joining another one.
    /// </summary>
    public static ValidateGuildRequestResult CanDeclineGuildInvitation(
        this IServerGuildHandlers handlers, int guildId, IPlayerCharacterData inviteeCharacter)
    {
        if (!handlers.HasGuildInvitation(guildId, inviteeCharacter.Id))
            return UITextKeys.UI_ERROR_GUILD_INVITATION_NOT_FOUND;
        return guildId > 0 && handlers.TryGetGuild(guildId, out var guild)
            ? new ValidateGuildRequestResult(guildId, guild)
            : UITextKeys.UI_ERROR_GUILD_NOT_FOUND;
    }

    /// <summary>
    /// The target's leadership is checked before the right to kick, so naming the leader gets the
    /// same answer whoever asks. A leader naming himself ends there too; the answer about kicking
    /// oneself is left for other members with the right.
    /// </summary>
    public static ValidateGuildRequestResult CanKickMemberFromGuild(
        this IServerGuildHandlers handlers, IPlayerCharacterData playerCharacter, string memberId)
    {
        if (!handlers.TryFind(playerCharacter, out var guild))
            return UITextKeys.UI_ERROR_NOT_JOINED_GUILD;
        if (guild.IsLeader(memberId))
            return UITextKeys.UI_ERROR_CANNOT_KICK_GUILD_LEADER;
        if (!guild.CanKick(playerCharacter.Id))
            return UITextKeys.UI_ERROR_CANNOT_KICK_GUILD_MEMBER;
        if (memberId == playerCharacter.Id)
            return UITextKeys.UI_ERROR_CANNOT_KICK_YOURSELF_FROM_GUILD;
        // A smaller number ranks higher: somebody with role 2 can't kick role 1, but can kick role
        // 2 or 3.
        if (guild.TryGetMemberRole(memberId, out var role) && role < playerCharacter.GuildRole)
            return UITextKeys.UI_ERROR_CANNOT_KICK_HIGHER_GUILD_MEMBER;
        return guild.ContainsMemberId(memberId)
            ? new ValidateGuildRequestResult(playerCharacter.GuildId, guild)
            : UITextKeys.UI_ERROR_CHARACTER_NOT_JOINED_GUILD;
    }

    /// <summary>
    /// Membership is enough, for the leader too; what then becomes of the guild is up to the
    /// caller.
    /// </summary>
    public static ValidateGuildRequestResult CanLeaveGuild(this IServerGuildHandlers handlers, IPlayerCharacterData playerCharacter) =>
        handlers.TryFind(playerCharacter, out var guild)
            ? new ValidateGuildRequestResult(playerCharacter.GuildId, guild)
            : UITextKeys.UI_ERROR_NOT_JOINED_GUILD;

    /// <summary>
    /// Membership alone decides, just as for leaving; the amount has no influence on the answer.
    /// </summary>
    public static ValidateGuildRequestResult CanIncreaseGuildExp(this IServerGuildHandlers handlers, IPlayerCharacterData playerCharacter, int exp) =>
        handlers.CanLeaveGuild(playerCharacter);

    /// <summary>
    /// The skill has to be known to the game before the guild is looked up, so a wrong dataId is
    /// reported even to somebody without a guild.
    /// </summary>
    public static ValidateGuildRequestResult CanIncreaseGuildSkillLevel(
        this IServerGuildHandlers handlers, IPlayerCharacterData playerCharacter, int dataId)
    {
        if (!GameInstance.GuildSkills.ContainsKey(dataId))
            return UITextKeys.UI_ERROR_INVALID_GUILD_SKILL_DATA;
        if (handlers.FindAsLeader(playerCharacter, out var guild) is var refusal && refusal != UITextKeys.NONE)
            return refusal;
        if (guild!.IsSkillReachedMaxLevel(dataId))
            return UITextKeys.UI_ERROR_GUILD_SKILL_REACHED_MAX_LEVEL;
        // One point is enough for a pass. It isn't spent here.
        return guild.skillPoint <= 0 ? UITextKeys.UI_ERROR_NOT_ENOUGH_GUILD_SKILL_POINT : new ValidateGuildRequestResult(playerCharacter.GuildId, guild);
    }

    /// <summary>
    /// A null message passes: its length is null, and comparing null with a number gives false.
    /// </summary>
    private static ValidateGuildRequestResult CanChangeMessage(
        this IServerGuildHandlers handlers, IPlayerCharacterData playerCharacter, string? guildMessage, int longest)
    {
        if (handlers.FindAsLeader(playerCharacter, out var guild) is var refusal && refusal != UITextKeys.NONE)
            return refusal;
        return guildMessage?.Length > longest ? UITextKeys.UI_ERROR_GUILD_MESSAGE_TOO_LONG : new ValidateGuildRequestResult(playerCharacter.GuildId, guild);
    }

    private static ValidateGuildRequestResult CanAnswerRequest(
        this IServerGuildHandlers handlers, IPlayerCharacterData managerCharacter, UITextKeys withoutRight)
    {
        if (!handlers.TryFind(managerCharacter, out var guild))
            return UITextKeys.UI_ERROR_GUILD_NOT_FOUND;
        if (!guild.CanInvite(managerCharacter.Id))
            return withoutRight;
        return guild.CountMember() >= guild.MaxMember()
            ? UITextKeys.UI_ERROR_GUILD_MEMBER_REACHED_LIMIT
            : new ValidateGuildRequestResult(managerCharacter.GuildId, guild);
    }

    /// <summary>
    /// Returns NONE only if the guild was found and the character leads it. If he merely belongs to
    /// it, the guild is set all the same, so go by the key and not by the guild.
    /// </summary>
    private static UITextKeys FindAsLeader(this IServerGuildHandlers handlers, IPlayerCharacterData character, out GuildData? guild)
    {
        if (!handlers.TryFind(character, out guild))
            return UITextKeys.UI_ERROR_NOT_JOINED_GUILD;
        return guild.IsLeader(character.Id) ? UITextKeys.NONE : UITextKeys.UI_ERROR_NOT_GUILD_LEADER;
    }

    private static bool TryFind(this IServerGuildHandlers handlers, IPlayerCharacterData character, [NotNullWhen(true)] out GuildData? guild)
    {
        // Has to be set first: with an id of 0 or less the lookup is skipped, and an out parameter
        // needs a value on each path.
        guild = null;
        return character.GuildId > 0 && handlers.TryGetGuild(character.GuildId, out guild);
    }
}
