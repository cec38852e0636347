using System.Globalization;
using Engine.Net;

namespace Torvane.MMO;

// Who comes, who goes, and who is who.
public partial class MMOServerGuildMessageHandlers
{
    public Task HandleRequestAcceptGuildInvitation(
        RequestContext context, RequestAcceptGuildInvitationMessage request, RequestAnswer<ResponseAcceptGuildInvitationMessage> answer)
    {
        var guild = Guilds.TryGetGuild(request.guildId, out var known) ? known : null;
        return Change(context, answer, character => Guilds.CanAcceptGuildInvitation(request.guildId, character), (character, id) =>
        {
            if (guild is not null)
                EndInvitation(guild, character, request.inviterId, UITextKeys.UI_GUILD_INVITATION_ACCEPTED);
            return OnlineHandler.Database.UpdateCharacterGuildAsync(new()
            {
                GuildId = id,
                GuildRole = guild?.LowestMemberRole ?? 0,
                SocialCharacterData = SocialCharacterData.Create(character),
            });
        }, UITextKeys.UI_GUILD_INVITATION_ACCEPTED);
    }

    public Task HandleRequestKickMemberFromGuild(
        RequestContext context, RequestKickMemberFromGuildMessage request, RequestAnswer<ResponseKickMemberFromGuildMessage> answer) =>
        Change(context, answer, character => Guilds.CanKickMemberFromGuild(character, request.memberId), (_, id) => Remove(id, request.memberId));

    /// <summary>With its leader goes the guild.</summary>
    public Task HandleRequestLeaveGuild(RequestContext context, EmptyMessage request, RequestAnswer<ResponseLeaveGuildMessage> answer) =>
        Change(context, answer, Guilds.CanLeaveGuild, async (character, id) =>
        {
            if (!Guilds.TryGetGuild(id, out var guild) || !guild.IsLeader(character.Id))
                return await Remove(id, character.Id);
            var deleted = await OnlineHandler.Database.DeleteGuildAsync(new() { GuildId = id });
            return new() { IsError = deleted.IsError, IsRefused = deleted.IsRefused && await IsChestInUse(id) };
        }, refusal: UITextKeys.UI_ERROR_GUILD_STORAGE_NOT_EMPTY);

    public Task HandleRequestChangeGuildLeader(
        RequestContext context, RequestChangeGuildLeaderMessage request, RequestAnswer<ResponseChangeGuildLeaderMessage> answer) =>
        Change(context, answer, character => Guilds.CanChangeGuildLeader(character, request.memberId), (_, id) =>
            OnlineHandler.Database.UpdateGuildLeaderAsync(new() { GuildId = id, LeaderCharacterId = request.memberId }));

    public Task HandleRequestChangeGuildRole(
        RequestContext context, RequestChangeGuildRoleMessage request, RequestAnswer<ResponseChangeGuildRoleMessage> answer)
    {
        var role = request.guildRoleData;
        role.shareExpPercentage = Math.Min(role.shareExpPercentage, GameInstance.Singleton.SocialSystemSetting.MaxShareExpPercentage);
        return Change(context, answer, character => Guilds.CanChangeGuildRole(character, request.guildRole, role.roleName), (_, id) =>
            OnlineHandler.Database.UpdateGuildRoleAsync(new() { GuildId = id, GuildRole = request.guildRole, GuildRoleData = role }));
    }

    public Task HandleRequestChangeMemberGuildRole(
        RequestContext context, RequestChangeMemberGuildRoleMessage request, RequestAnswer<ResponseChangeMemberGuildRoleMessage> answer) =>
        Change(context, answer, character => Guilds.CanChangeGuildMemberRole(character, request.memberId), (_, id) =>
            OnlineHandler.Database.UpdateGuildMemberRoleAsync(new() { GuildId = id, GuildRole = request.guildRole, MemberCharacterId = request.memberId }));

    private static async Task<bool> IsChestInUse(int guildId)
    {
        var chest = await OnlineHandler.Database.ReadStorageItemsAsync(new() { StorageType = StorageType.Guild, StorageOwnerId = guildId.ToString(CultureInfo.InvariantCulture) });
        return !chest.IsError && (chest.Response.Error != UITextKeys.NONE || chest.Response.StorageItems?.Exists(item => item.NotEmptySlot()) == true);
    }

    private static async Task Change<TResponse>(
        RequestContext context,
        RequestAnswer<TResponse> answer,
        Func<IPlayerCharacterData, ValidateGuildRequestResult> check,
        Func<IPlayerCharacterData, int, Task<DatabaseApiResult<GuildResp>>> change,
        UITextKeys outcome = UITextKeys.NONE,
        UITextKeys refusal = UITextKeys.UI_ERROR_INTERNAL_SERVER_ERROR)
        where TResponse : ResponseMessage, new()
    {
        if (await ServerRequest.FindSender(context, answer) is not { } character)
            return;
        var allowed = check(character);
        if (!allowed.IsSuccess)
        {
            answer.Answer(allowed.GameMessage);
            return;
        }
        var changed = await change(character, allowed.GuildId);
        if (changed.IsError)
        {
            answer.Answer(changed.IsRefused ? refusal : UITextKeys.UI_ERROR_INTERNAL_SERVER_ERROR);
            return;
        }
        OnlineHandler.Map.TellGuild(allowed.GuildId, changed.Response.GuildData);
        answer(ResponseCode.Success, new() { message = outcome });
    }

    private static async Task<DatabaseApiResult<GuildResp>> Remove(int guildId, string memberId)
    {
        var removed = await OnlineHandler.Database.ClearCharacterGuildAsync(new() { CharacterId = memberId, GuildId = guildId });
        return removed.IsError ? new() { IsError = true } : await OnlineHandler.Database.ReadGuildAsync(new() { GuildId = guildId });
    }
}
