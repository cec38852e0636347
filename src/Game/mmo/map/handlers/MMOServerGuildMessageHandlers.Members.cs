/*
 * Changes who belongs to a guild, who leads it and what its roles allow. Each request runs through
 * Change, which finds the sender, takes a turn under the guild's id, checks the rules against what
 * this map knows, lets the database make the change, and then tells the guild and answers. A
 * refusal by the database hints that this map's knowledge is old, so Change reads the guild again
 * and repeats the check to find the reason. Remove serves both kicking and leaving, and
 * IsChestInUse helps a leaving leader to tell why his guild couldn't be deleted.
 */
using System.Globalization;
using Engine.Net;

namespace Torvane.MMO;

// Who comes, who goes, and who is who.
public partial class MMOServerGuildMessageHandlers
{
    /// <summary>
    /// The character isn't in the guild yet, so his own GuildId can't name the turn. The id from
    /// the request is passed as joined instead.
    /// </summary>
    public Task HandleRequestAcceptGuildInvitation(
        RequestContext context, RequestAcceptGuildInvitationMessage request, RequestAnswer<ResponseAcceptGuildInvitationMessage> answer) =>
        Change(context, answer, character => Guilds.CanAcceptGuildInvitation(request.guildId, character), async (character, id) =>
        {
            // The database is asked in the name of whoever FindInviter returns, not of the one who
            // joins. If this map doesn't know the guild, the role falls back to 0.
            var joined = await OnlineHandler.Database.UpdateCharacterGuildAsync(FindInviter(id, character, request.inviterId), new()
            {
                GuildId = id,
                GuildRole = Guilds.TryGetGuild(id, out var guild) ? guild.LowestMemberRole : (byte)0,
                SocialCharacterData = SocialCharacterData.Create(character),
            });
            // Only a join that the database has kept ends the invitation here, so a failed try
            // doesn't use it up.
            if (joined.IsSuccess)
                EndInvitation(id, character, request.inviterId, UITextKeys.UI_GUILD_INVITATION_ACCEPTED);
            return joined;
        }, UITextKeys.UI_GUILD_INVITATION_ACCEPTED, joined: request.guildId);

    public Task HandleRequestKickMemberFromGuild(
        RequestContext context, RequestKickMemberFromGuildMessage request, RequestAnswer<ResponseKickMemberFromGuildMessage> answer) =>
        Change(context, answer, character => Guilds.CanKickMemberFromGuild(character, request.memberId), (character, id) =>
            Remove(character.Id, id, request.memberId));

    /// <summary>With its leader goes the guild.</summary>
    public Task HandleRequestLeaveGuild(RequestContext context, EmptyMessage request, RequestAnswer<ResponseLeaveGuildMessage> answer) =>
        Change(context, answer, Guilds.CanLeaveGuild, async (character, id) =>
        {
            // A guild that this map doesn't know counts as led by somebody else: the character
            // just leaves, and nothing is deleted.
            if (!Guilds.TryGetGuild(id, out var guild) || !guild.IsLeader(character.Id))
                return await Remove(character.Id, id, character.Id);
            // A refusal is passed on only while the chest is in use, and Change then answers with
            // the refusal text given below. When the leader leaves alone instead, IsRefused is
            // cleared, because a failure there would otherwise be blamed on the chest. A deletion
            // that worked carries no guild data, so TellGuild gets the id without any.
            var deleted = await OnlineHandler.Database.DeleteGuildAsync(character.Id, new() { GuildId = id });
            // If it isn't for the chest, somebody else leads by now, and he leaves alone.
            return deleted.IsRefused && !await IsChestInUse(id)
                ? await Remove(character.Id, id, character.Id) with { IsRefused = false }
                : new() { IsError = deleted.IsError, IsRefused = deleted.IsRefused };
        }, refusal: UITextKeys.UI_ERROR_GUILD_STORAGE_NOT_EMPTY);

    public Task HandleRequestChangeGuildLeader(
        RequestContext context, RequestChangeGuildLeaderMessage request, RequestAnswer<ResponseChangeGuildLeaderMessage> answer) =>
        Change(context, answer, character => Guilds.CanChangeGuildLeader(character, request.memberId), (character, id) =>
            OnlineHandler.Database.UpdateGuildLeaderAsync(character.Id, new() { GuildId = id, LeaderCharacterId = request.memberId }));

    public Task HandleRequestChangeGuildRole(
        RequestContext context, RequestChangeGuildRoleMessage request, RequestAnswer<ResponseChangeGuildRoleMessage> answer)
    {
        var role = request.guildRoleData;
        // Too high a share is lowered, not refused: with a maximum of 20, a request for 50 is
        // saved as 20.
        role.shareExpPercentage = Math.Min(role.shareExpPercentage, GameInstance.Singleton.SocialSystemSetting.MaxShareExpPercentage);
        return Change(context, answer, character => Guilds.CanChangeGuildRole(character, request.guildRole, role.roleName), (character, id) =>
            OnlineHandler.Database.UpdateGuildRoleAsync(character.Id, new() { GuildId = id, GuildRole = request.guildRole, GuildRoleData = role }));
    }

    public Task HandleRequestChangeMemberGuildRole(
        RequestContext context, RequestChangeMemberGuildRoleMessage request, RequestAnswer<ResponseChangeMemberGuildRoleMessage> answer) =>
        Change(context, answer, character => Guilds.CanChangeGuildMemberRole(character, request.memberId), (character, id) =>
            OnlineHandler.Database.UpdateGuildMemberRoleAsync(
                character.Id, new() { GuildId = id, GuildRole = request.guildRole, MemberCharacterId = request.memberId }));

    private static async Task<bool> IsChestInUse(int guildId)
    {
        var chest = await OnlineHandler.Database.ReadStorageItemsAsync(
            new() { StorageType = StorageType.Guild, StorageOwnerId = guildId.ToString(CultureInfo.InvariantCulture) });
        // An answer with an error of its own counts as in use, and so does a single filled slot. A
        // missing list or one of empty slots doesn't, nor does a call that failed altogether.
        return !chest.IsError && (chest.Response.Error != UITextKeys.NONE || chest.Response.StorageItems?.Exists(item => item.NotEmptySlot()) == true);
    }

    /// <param name="refusal">If this map doesn't know why.</param>
    /// <param name="joined">The guild that the character doesn't belong to yet.</param>
    /// <param name="newMember">Whom it takes in, wherever he is.</param>
    private static async Task Change<TResponse>(
        RequestContext context,
        RequestAnswer<TResponse> answer,
        Func<IPlayerCharacterData, ValidateGuildRequestResult> check,
        Func<IPlayerCharacterData, int, Task<DatabaseApiResult<GuildResp>>> change,
        UITextKeys outcome = UITextKeys.NONE,
        UITextKeys refusal = UITextKeys.UI_ERROR_INTERNAL_SERVER_ERROR,
        int joined = 0,
        string newMember = "")
        where TResponse : ResponseMessage, new()
    {
        if (ServerRequest.FindSender(context, answer) is not { } character)
            return;
        // With joined at 7 and the character in no guild, the turn is that of guild 7. Without
        // joined, it's that of the character's own guild.
        await OnlineHandler.Map.GuildTurns.Take(() => joined > 0 ? joined : character.GuildId, async () =>
        {
            // Checked within the turn and not before it, since a change that went first may have
            // altered the guild or the character's place in it.
            var allowed = check(character);
            if (!allowed.IsSuccess)
            {
                answer.Answer(allowed.GameMessage);
                return;
            }
            var changed = await change(character, allowed.GuildId);
            // This has to be tested before IsError: Remove sets both when the database refuses,
            // and the other order would never read the guild again.
            if (changed.IsRefused)
            {
                // It has changed elsewhere, and this map hasn't heard of it.
                await OnlineHandler.Map.ReadGuild(allowed.GuildId);
                // If the check fails on the guild as just read, its message is the real reason. If
                // it still passes, this map can't explain the refusal, and the caller's text is
                // used.
                allowed = check(character);
                answer.Answer(allowed.IsSuccess ? refusal : allowed.GameMessage);
            }
            else if (changed.IsError)
            {
                answer.Answer(UITextKeys.UI_ERROR_INTERNAL_SERVER_ERROR);
            }
            else
            {
                OnlineHandler.Map.TellGuild(allowed.GuildId, changed.Response.GuildData, newMember);
                answer(ResponseCode.Success, new() { message = outcome });
                Messages.SendGameMessageByCharacterId(newMember, outcome);
            }
        });
    }

    /// <summary>
    /// Clearing the member doesn't return the guild, so it's read afterwards, and Change can tell
    /// everybody of it without him. A refusal is handed on, so that Change knows to read the guild
    /// again.
    /// </summary>
    private static async Task<DatabaseApiResult<GuildResp>> Remove(string askerId, int guildId, string memberId)
    {
        var removed = await OnlineHandler.Database.ClearCharacterGuildAsync(askerId, new() { CharacterId = memberId, GuildId = guildId });
        return removed.IsError
            ? new() { IsError = true, IsRefused = removed.IsRefused }
            : await OnlineHandler.Database.ReadGuildAsync(new() { GuildId = guildId });
    }
}
