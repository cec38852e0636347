/*
 * Handles requests to send or decline a guild invitation and gives subclasses the steps that end
 * one. An open invitation is noted twice: Guilds holds the pair of guild and invitee, invitations
 * also holds who asked. Sending passes the guild's own check, then notes the inviter, then
 * registers the invitation and notifies the invitee. EndInvitation goes the other way: it removes
 * the registration, finds the inviter and tells him the outcome.
 */
using Engine.Net;

namespace Torvane;

/// <summary>Invitations to guilds. They are the same wherever the guilds themselves are kept.</summary>
public abstract partial class BaseServerGuildMessageHandlers : Component
{
    private readonly Invitations invitations = new();

    /// <summary>
    /// Looked up at each use, so a handler that is set later is found. It must be set before the
    /// first request, since null isn't checked here.
    /// </summary>
    protected static IServerGuildHandlers Guilds => GameInstance.ServerGuildHandlers!;

    protected static IServerUserHandlers Users => GameInstance.ServerUserHandlers!;

    protected static IServerGameMessageHandlers Messages => GameInstance.ServerGameMessageHandlers!;

    public Task HandleRequestSendGuildInvitation(
        RequestContext context, RequestSendGuildInvitationMessage request, RequestAnswer<ResponseSendGuildInvitationMessage> answer) =>
        ServerRequest.Handle(context, answer, (IPlayerCharacterData inviter, out UITextKeys message) =>
        {
            // Covers both lookups: the invitee needs a character here and also a connection that
            // the notice can go to.
            message = UITextKeys.UI_ERROR_CHARACTER_NOT_FOUND;
            if (!Users.TryGetPlayerCharacterById<IPlayerCharacterData>(request.inviteeId, out var invitee)
                || !Users.TryGetConnectionId(invitee.Id, out var connectionId))
                return false;
            var result = Guilds.CanSendGuildInvitation(inviter, invitee);
            message = result.GameMessage;
            if (!result.IsSuccess)
                return false;
            // If the invitation isn't taken up, the request still counts as a success, but nothing
            // is registered and the invitee isn't asked.
            if (!invitations.TryAdd(result.GuildId, invitee.Id, inviter.Id))
                return true;
            (inviter as BasePlayerCharacterEntity)?.CallOwnerHasAsked(QuestionKind.Guild, invitee.CharacterName, InvitationTime.Milliseconds / 1000f);
            // Registered before the notice goes out, so that an answer finds the invitation in
            // place.
            Guilds.AppendGuildInvitation(result.GuildId, invitee.Id);
            Messages.SendNotifyGuildInvitation(connectionId, new GuildInvitationData
            {
                InviterId = inviter.Id,
                InviterName = inviter.CharacterName,
                InviterLevel = inviter.Level,
                GuildId = result.GuildId,
                GuildName = result.Guild!.guildName,
                GuildLevel = result.Guild.level,
            });
            return true;
        });

    public Task HandleRequestDeclineGuildInvitation(
        RequestContext context, RequestDeclineGuildInvitationMessage request, RequestAnswer<ResponseDeclineGuildInvitationMessage> answer) =>
        ServerRequest.Handle(context, answer, (IPlayerCharacterData character, out UITextKeys message) =>
        {
            var result = Guilds.CanDeclineGuildInvitation(request.guildId, character);
            // EndInvitation runs only on success and returns the outcome it was given, so the
            // invitee reads the same text as the inviter.
            message = result.IsSuccess
                ? EndInvitation(result.GuildId, character, request.inviterId, UITextKeys.UI_GUILD_INVITATION_DECLINED)
                : result.GameMessage;
            return result.IsSuccess;
        });

    /// <summary>
    /// The name comes from the invitee's request. EndInvitation goes on with the id returned from
    /// here, not with the one that was named.
    /// </summary>
    protected string FindInviter(int guildId, IPlayerCharacterData invitee, string named) => invitations.FindInviter(guildId, invitee.Id, named);

    protected UITextKeys EndInvitation(int guildId, IPlayerCharacterData invitee, string inviterId, UITextKeys outcome)
    {
        Guilds.RemoveGuildInvitation(guildId, invitee.Id);
        var inviter = FindInviter(guildId, invitee, inviterId);
        // The question can be closed only if the inviter is found as a player entity. The message
        // below is sent in either case.
        if (Users.TryGetPlayerCharacterById<BasePlayerCharacterEntity>(inviter, out var asker))
            asker.CallOwnerIsAnswered(QuestionKind.Guild, invitee.CharacterName);
        Messages.SendGameMessageByCharacterId(inviter, outcome);
        return outcome;
    }

    /// <summary>As everybody may know it.</summary>
    protected static GuildListEntry Describe(GuildData guild) => new()
    {
        Id = guild.id,
        GuildName = guild.guildName,
        Level = guild.level,
        FieldOptions = GuildListFieldOptions.Options,
        Options = guild.options,
    };

    /// <summary>
    /// Answers at once with an empty response, for requests that a subclass doesn't support. The
    /// task is already complete, so nothing is left to await.
    /// </summary>
    protected static Task Refuse<TResponse>(RequestAnswer<TResponse> answer)
        where TResponse : new()
    {
        answer(ResponseCode.Unimplemented, new TResponse());
        return Task.CompletedTask;
    }
}
