using Engine.Net;

namespace Torvane.MMO;

// Who looks for a guild, and who wants to join one. That guild may have nobody on this map.
public partial class MMOServerGuildMessageHandlers
{
    public async Task HandleRequestFindGuilds(RequestContext context, RequestFindGuildsMessage request, RequestAnswer<ResponseFindGuildsMessage> answer)
    {
        if (await ServerRequest.FindSender(context, answer) is null)
            return;
        var found = await OnlineHandler.Database.FindGuildsAsync(
            new() { GuildName = request.guildName, FieldOptions = request.fieldOptions, Skip = request.skip, Limit = request.take });
        answer(ResponseCode.Success, new() { guilds = found.Response.List ?? [] });
    }

    /// <summary>Some guilds take in everybody who asks.</summary>
    public async Task HandleRequestSendGuildRequest(
        RequestContext context, RequestSendGuildRequestMessage request, RequestAnswer<ResponseSendGuildRequestMessage> answer)
    {
        if (await ServerRequest.FindSender(context, answer) is not { } character)
            return;
        var guild = (await OnlineHandler.Database.ReadGuildAsync(new() { GuildId = request.guildId })).Response.GuildData;
        if (character.GuildId > 0)
            answer.Answer(UITextKeys.UI_ERROR_JOINED_ANOTHER_GUILD);
        else if (guild is null)
            answer.Answer(UITextKeys.UI_ERROR_GUILD_NOT_FOUND);
        else if (guild.CountMember() >= guild.MaxMember())
            answer.Answer(UITextKeys.UI_ERROR_GUILD_MEMBER_REACHED_LIMIT);
        else if (guild.autoAcceptRequests)
            Finish(answer, guild.id, await OnlineHandler.Database.UpdateCharacterGuildAsync(
                new() { GuildId = guild.id, GuildRole = guild.LowestMemberRole, SocialCharacterData = SocialCharacterData.Create(character) }));
        else if ((await OnlineHandler.Database.CreateGuildApplicationAsync(new() { GuildId = guild.id, CharacterId = character.Id })).IsError)
            answer.Answer(UITextKeys.UI_ERROR_INTERNAL_SERVER_ERROR);
        else
            answer(ResponseCode.Success, new() { message = UITextKeys.UI_GUILD_REQUESTED });
    }

    public async Task HandleRequestAcceptGuildRequest(
        RequestContext context, RequestAcceptGuildRequestMessage request, RequestAnswer<ResponseAcceptGuildRequestMessage> answer)
    {
        if (await ServerRequest.FindSender(context, answer) is not { } character)
            return;
        var allowed = Guilds.CanAcceptGuildRequest(character);
        if (!allowed.IsSuccess)
            answer.Answer(allowed.GameMessage);
        else if (!(await ReadApplicants(character)).Exists(applicant => applicant.id == request.requesterId))
            answer.Answer(UITextKeys.UI_ERROR_CHARACTER_NOT_FOUND);
        else
            Finish(
                answer, allowed.GuildId,
                await OnlineHandler.Database.AcceptGuildApplicationAsync(new() { GuildId = allowed.GuildId, CharacterId = request.requesterId }),
                request.requesterId);
    }

    public async Task HandleRequestDeclineGuildRequest(
        RequestContext context, RequestDeclineGuildRequestMessage request, RequestAnswer<ResponseDeclineGuildRequestMessage> answer)
    {
        if (await ServerRequest.FindSender(context, answer) is not { } character)
            return;
        var allowed = Guilds.CanDeclineGuildRequest(character);
        if (!allowed.IsSuccess)
            answer.Answer(allowed.GameMessage);
        else if ((await OnlineHandler.Database.DeleteGuildApplicationAsync(new() { GuildId = allowed.GuildId, CharacterId = request.requesterId })).IsError)
            answer.Answer(UITextKeys.UI_ERROR_INTERNAL_SERVER_ERROR);
        else
            answer(ResponseCode.Success, new() { message = UITextKeys.UI_GUILD_REQUEST_DECLINED });
    }

    public async Task HandleRequestGetGuildRequests(RequestContext context, EmptyMessage request, RequestAnswer<ResponseGetGuildRequestsMessage> answer)
    {
        if (await ServerRequest.FindSender(context, answer) is { } character)
            answer(ResponseCode.Success, new() { guildRequests = await ReadApplicants(character) });
    }

    public async Task HandleRequestGuildRequestNotification(
        RequestContext context, EmptyMessage request, RequestAnswer<ResponseGuildRequestNotificationMessage> answer)
    {
        if (await ServerRequest.FindSender(context, answer) is { } character)
            answer(ResponseCode.Success, new() { notificationCount = (await ReadApplicants(character)).Count });
    }

    // Only who may answer them has any.
    private static async Task<List<SocialCharacterData>> ReadApplicants(IPlayerCharacterData character) =>
        Guilds.TryGetGuild(character.GuildId, out var guild) && guild.CanInvite(character.Id)
            ? (await OnlineHandler.Database.ReadGuildApplicationsAsync(new() { GuildId = character.GuildId })).Response.List ?? []
            : [];

    private static void Finish<TResponse>(RequestAnswer<TResponse> answer, int guildId, DatabaseApiResult<GuildResp> joined, string newMember = "")
        where TResponse : ResponseMessage, new()
    {
        if (joined.IsError)
        {
            answer.Answer(UITextKeys.UI_ERROR_INTERNAL_SERVER_ERROR);
            return;
        }
        OnlineHandler.Map.TellGuild(guildId, joined.Response.GuildData, newMember);
        answer(ResponseCode.Success, new() { message = UITextKeys.UI_GUILD_REQUEST_ACCEPTED });
    }
}
