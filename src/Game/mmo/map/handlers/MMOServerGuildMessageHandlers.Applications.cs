using Engine.Net;

namespace Torvane.MMO;

// Who looks for a guild, and who wants to join one. That guild may have nobody on this map.
public partial class MMOServerGuildMessageHandlers
{
    public async Task HandleRequestFindGuilds(RequestContext context, RequestFindGuildsMessage request, RequestAnswer<ResponseFindGuildsMessage> answer)
    {
        if (ServerRequest.FindSender(context, answer) is null)
            return;
        var found = await OnlineHandler.Database.FindGuildsAsync(
            new() { GuildName = request.guildName, FieldOptions = request.fieldOptions, Skip = request.skip, Limit = request.take });
        answer(ResponseCode.Success, new() { guilds = found.Response.List ?? [] });
    }

    /// <summary>Some guilds take in everybody who asks.</summary>
    public async Task HandleRequestSendGuildRequest(
        RequestContext context, RequestSendGuildRequestMessage request, RequestAnswer<ResponseSendGuildRequestMessage> answer)
    {
        if (ServerRequest.FindSender(context, answer) is { } character)
            await OnlineHandler.Map.GuildTurns.Take(() => request.guildId, () => Apply(character, request.guildId, answer));
    }

    public Task HandleRequestAcceptGuildRequest(
        RequestContext context, RequestAcceptGuildRequestMessage request, RequestAnswer<ResponseAcceptGuildRequestMessage> answer) =>
        Change(context, answer, Guilds.CanAcceptGuildRequest, (character, id) =>
            OnlineHandler.Database.AcceptGuildApplicationAsync(character.Id, new() { GuildId = id, CharacterId = request.requesterId }),
            UITextKeys.UI_GUILD_REQUEST_ACCEPTED, UITextKeys.UI_ERROR_CHARACTER_NOT_FOUND, newMember: request.requesterId);

    public async Task HandleRequestDeclineGuildRequest(
        RequestContext context, RequestDeclineGuildRequestMessage request, RequestAnswer<ResponseDeclineGuildRequestMessage> answer)
    {
        if (ServerRequest.FindSender(context, answer) is not { } character)
            return;
        var allowed = Guilds.CanDeclineGuildRequest(character);
        if (!allowed.IsSuccess)
            answer.Answer(allowed.GameMessage);
        else if ((await OnlineHandler.Database.DeleteGuildApplicationAsync(
            character.Id, new() { GuildId = allowed.GuildId, CharacterId = request.requesterId })).IsError)
            answer.Answer(UITextKeys.UI_ERROR_INTERNAL_SERVER_ERROR);
        else
        {
            answer(ResponseCode.Success, new() { message = UITextKeys.UI_GUILD_REQUEST_DECLINED });
            Messages.SendGameMessageByCharacterId(request.requesterId, UITextKeys.UI_GUILD_REQUEST_DECLINED);
        }
    }

    public async Task HandleRequestGetGuildRequests(RequestContext context, EmptyMessage request, RequestAnswer<ResponseGetGuildRequestsMessage> answer)
    {
        if (ServerRequest.FindSender(context, answer) is { } character)
            answer(ResponseCode.Success, new() { guildRequests = await ReadApplicants(character) });
    }

    public async Task HandleRequestGuildRequestNotification(
        RequestContext context, EmptyMessage request, RequestAnswer<ResponseGuildRequestNotificationMessage> answer)
    {
        if (ServerRequest.FindSender(context, answer) is { } character)
            answer(ResponseCode.Success, new() { notificationCount = (await ReadApplicants(character)).Count });
    }

    // Only who may answer them has any.
    private static async Task<List<SocialCharacterData>> ReadApplicants(IPlayerCharacterData character) =>
        Guilds.TryGetGuild(character.GuildId, out var guild) && guild.CanInvite(character.Id)
            ? (await OnlineHandler.Database.ReadGuildApplicationsAsync(new() { GuildId = character.GuildId })).Response.List ?? []
            : [];

    private static async Task Apply(IPlayerCharacterData character, int guildId, RequestAnswer<ResponseSendGuildRequestMessage> answer)
    {
        var guild = (await OnlineHandler.Database.ReadGuildAsync(new() { GuildId = guildId })).Response.GuildData;
        if (character.GuildId > 0)
        {
            answer.Answer(UITextKeys.UI_ERROR_JOINED_ANOTHER_GUILD);
        }
        else if (guild is null)
        {
            answer.Answer(UITextKeys.UI_ERROR_GUILD_NOT_FOUND);
        }
        else if (guild.CountMember() >= guild.MaxMember())
        {
            answer.Answer(UITextKeys.UI_ERROR_GUILD_MEMBER_REACHED_LIMIT);
        }
        else if (!guild.autoAcceptRequests)
        {
            var asked = await OnlineHandler.Database.CreateGuildApplicationAsync(new() { GuildId = guildId, CharacterId = character.Id });
            if (asked.IsError)
                answer.Answer(UITextKeys.UI_ERROR_INTERNAL_SERVER_ERROR);
            else
                answer(ResponseCode.Success, new() { message = UITextKeys.UI_GUILD_REQUESTED });
        }
        else if (await OnlineHandler.Database.UpdateCharacterGuildAsync(
            character.Id, new()
            {
                GuildId = guildId,
                GuildRole = guild.LowestMemberRole,
                SocialCharacterData = SocialCharacterData.Create(character)
            }) is { IsSuccess: true } joined)
        {
            OnlineHandler.Map.TellGuild(guildId, joined.Response.GuildData);
            answer(ResponseCode.Success, new() { message = UITextKeys.UI_GUILD_REQUEST_ACCEPTED });
        }
        else
        {
            answer.Answer(UITextKeys.UI_ERROR_INTERNAL_SERVER_ERROR);
        }
    }
}
