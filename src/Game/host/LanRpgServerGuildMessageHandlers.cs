/*
 * Creates guilds for players on a host, changes them and describes them to whoever asks. A change
 * passes a check, an edit and a notice to Change, which runs them in that order inside
 * ServerRequest.Handle and stores the guild between edit and notice. Creation has its own path, as
 * there is no guild to check or edit yet. The lookup of a guild changes nothing and answers
 * directly. The lambdas return false to refuse, with the reason in message.
 */
using Engine.Net;

namespace Torvane;

/// <summary>Guilds of a host. They live as long as it runs.</summary>
public partial class LanRpgServerGuildMessageHandlers : BaseServerGuildMessageHandlers, IServerGuildMessageHandlers
{
    /// <summary>The last one given away. No number comes twice, also when another game is hosted.</summary>
    public static int Id { get; private set; }

    public Task HandleRequestCreateGuild(RequestContext context, RequestCreateGuildMessage request, RequestAnswer<ResponseCreateGuildMessage> answer) =>
        ServerRequest.Handle(context, answer, (IPlayerCharacterData character, out UITextKeys message) =>
        {
            // This check gives a text instead of a result object: NONE lets the creation go on,
            // and any other value is the reason for the refusal. It comes first, so a refusal uses
            // up no number and costs nothing.
            message = character.FindWhyNoGuild(request.guildName);
            if (message != UITextKeys.NONE)
                return false;
            var setting = GameInstance.Singleton.SocialSystemSetting;
            // Id is raised before it is used, so the first guild gets 1, the next 2, and 0 is not
            // given to any.
            var guild = new GuildData(++Id, request.guildName, SocialCharacterData.Create(character), setting.GuildMemberRoles);
            setting.DecreaseCreateGuildResource(character);
            Guilds.SetGuild(guild.id, guild);
            character.GuildId = guild.id;
            // The role is asked of the guild, so the guild must already have been built with this
            // character in it.
            character.GuildRole = guild.GetMemberRole(character.Id);
            character.SharedGuildExp = 0;
            Messages.SendSetFullGuildData(context.ConnectionId, guild);
            return true;
        });

    public Task HandleRequestChangeGuildMessage(
        RequestContext context, RequestChangeGuildMessageMessage request, RequestAnswer<ResponseChangeGuildMessageMessage> answer) =>
        Change(context, answer, character => Guilds.CanChangeGuildMessage(character, request.message),
            guild => guild.guildMessage = request.message,
            Messages.SendSetGuildMessageToMembers);

    /// <summary>
    /// Shares its request and response types with the first guild message; the check, the field and
    /// the notice are what differ.
    /// </summary>
    public Task HandleRequestChangeGuildMessage2(
        RequestContext context, RequestChangeGuildMessageMessage request, RequestAnswer<ResponseChangeGuildMessageMessage> answer) =>
        Change(context, answer, character => Guilds.CanChangeGuildMessage2(character, request.message),
            guild => guild.guildMessage2 = request.message,
            Messages.SendSetGuildMessage2ToMembers);

    public Task HandleRequestChangeGuildOptions(
        RequestContext context, RequestChangeGuildOptionsMessage request, RequestAnswer<ResponseChangeGuildOptionsMessage> answer) =>
        Change(context, answer, character => Guilds.CanChangeGuildOptions(character, request.options),
            guild => guild.options = request.options,
            Messages.SendSetGuildOptionsToMembers);

    /// <summary>
    /// Relies on the permission check for guild options, in the form that looks at the character
    /// and not at a new value.
    /// </summary>
    public Task HandleRequestChangeGuildAutoAcceptRequests(
        RequestContext context, RequestChangeGuildAutoAcceptRequestsMessage request, RequestAnswer<ResponseChangeGuildAutoAcceptRequestsMessage> answer) =>
        Change(context, answer, Guilds.CanChangeGuildOptions,
            guild => guild.autoAcceptRequests = request.autoAcceptRequests,
            Messages.SendSetGuildAutoAcceptRequestsToMembers);

    public Task HandleRequestIncreaseGuildSkillLevel(
        RequestContext context, RequestIncreaseGuildSkillLevelMessage request, RequestAnswer<ResponseIncreaseGuildSkillLevelMessage> answer) =>
        Change(context, answer, character => Guilds.CanIncreaseGuildSkillLevel(character, request.dataId),
            guild => guild.AddSkillLevel(request.dataId),
            guild =>
            {
                // One change needs two notices: the level of the skill, then the guild's own
                // level, experience and skill points.
                Messages.SendSetGuildSkillLevelToMembers(guild, request.dataId);
                Messages.SendSetGuildLevelExpSkillPointToMembers(guild);
            });

    /// <summary>Anybody may ask about any guild.</summary>
    public Task HandleRequestGetGuildInfo(RequestContext context, RequestGetGuildInfoMessage request, RequestAnswer<ResponseGetGuildInfoMessage> answer)
    {
        // The asker must have a character in the game, but his own guild is not looked at.
        if (!Users.TryGetPlayerCharacter(context.ConnectionId, out _))
            answer(ResponseCode.Error, new() { message = UITextKeys.UI_ERROR_NOT_LOGGED_IN });
        else if (!Guilds.TryGetGuild(request.guildId, out var guild))
            answer(ResponseCode.Error, new() { message = UITextKeys.UI_ERROR_GUILD_NOT_FOUND });
        else
            answer(ResponseCode.Success, new() { guild = Describe(guild) });
        // The answer has been given by now, so there is nothing left to wait for.
        return Task.CompletedTask;
    }

    private static Task Change<TResponse>(
        RequestContext context,
        RequestAnswer<TResponse> answer,
        Func<IPlayerCharacterData, ValidateGuildRequestResult> check,
        Action<GuildData> change,
        Action<GuildData> tell
    )
        where TResponse : ResponseMessage, new() =>
        ServerRequest.Handle(context, answer, (IPlayerCharacterData character, out UITextKeys message) =>
        {
            var result = check(character);
            message = result.GameMessage;
            if (!result.IsSuccess)
                return false;
            // A successful check must bring its guild along, since it is used from here on without
            // a test for null. Roles are handed out before the notice, so whatever the notice sets
            // off finds them up to date.
            change(result.Guild!);
            Guilds.SetGuild(result.GuildId, result.Guild);
            GiveRoles(result.Guild!);
            tell(result.Guild!);
            return true;
        });

    // What a member may do is read from the character in some places and from the guild in others.
    private static void GiveRoles(GuildData guild)
    {
        foreach (var id in guild.GetMemberIds())
        {
            // Members without a character in the game are passed over.
            if (Users.TryGetPlayerCharacterById(id, out var member))
                member.GuildRole = guild.GetMemberRole(id);
        }
    }
}
