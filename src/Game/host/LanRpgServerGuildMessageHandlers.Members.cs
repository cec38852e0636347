/*
 * Handles joining, leaving and being thrown out of a guild, changes of its leader and roles, and
 * what becomes of its property. Guilds decides whether a request is allowed; then the guild is
 * changed and players are told. Kicks and role changes pass these steps to Change, while joining
 * and leaving do them here. A character's guild fields and the guild's member list have to agree,
 * so Release goes with RemoveMember unless the whole guild is removed. HandOver empties a guild
 * that ends, and HandOverForgotten the storages whose guild isn't there any more.
 */
using System.Globalization;
using Engine.Net;

namespace Torvane;

// Who comes, who goes, and who is who.
public partial class LanRpgServerGuildMessageHandlers
{
    public Task HandleRequestAcceptGuildInvitation(
        RequestContext context, RequestAcceptGuildInvitationMessage request, RequestAnswer<ResponseAcceptGuildInvitationMessage> answer) =>
        ServerRequest.Handle(context, answer, (IPlayerCharacterData character, out UITextKeys message) =>
        {
            var result = Guilds.CanAcceptGuildInvitation(request.guildId, character);
            message = result.GameMessage;
            if (!result.IsSuccess)
                return false;
            var guild = result.Guild!;
            character.GuildId = guild.id;
            guild.AddMember(SocialCharacterData.Create(character));
            // The role is read from the guild, so the character has to be added first. The members
            // are sent data created again further down, after guild id and role are set.
            character.GuildRole = guild.GetMemberRole(character.Id);
            Guilds.SetGuild(guild.id, guild);
            Messages.SendSetFullGuildData(context.ConnectionId, guild);
            Messages.SendAddGuildMemberToMembers(guild, SocialCharacterData.Create(character));
            message = EndInvitation(guild.id, character, request.inviterId, UITextKeys.UI_GUILD_INVITATION_ACCEPTED);
            return true;
        });

    public Task HandleRequestKickMemberFromGuild(
        RequestContext context, RequestKickMemberFromGuildMessage request, RequestAnswer<ResponseKickMemberFromGuildMessage> answer) =>
        Change(context, answer, character => Guilds.CanKickMemberFromGuild(character, request.memberId),
            guild =>
            {
                Release(guild.id, request.memberId);
                guild.RemoveMember(request.memberId);
            },
            guild => Messages.SendRemoveGuildMemberToMembers(guild, request.memberId));

    /// <summary>With its leader goes the guild.</summary>
    public Task HandleRequestLeaveGuild(RequestContext context, EmptyMessage request, RequestAnswer<ResponseLeaveGuildMessage> answer) =>
        ServerRequest.Handle(context, answer, (IPlayerCharacterData character, out UITextKeys message) =>
        {
            var result = Guilds.CanLeaveGuild(character);
            message = result.GameMessage;
            if (!result.IsSuccess)
                return false;
            var guild = result.Guild!;
            if (guild.IsLeader(character.Id))
            {
                // Has to come before RemoveGuild, while bank and storage still belong to a guild.
                // The leader is the first heir looked for.
                HandOver(guild);
                // The ids are copied, so the loop doesn't depend on the guild's own list while
                // members are released.
                foreach (var id in guild.GetMemberIds().ToArray())
                    Release(guild.id, id);
                // No other news is sent from here: Release has already told each member who is
                // present.
                Guilds.RemoveGuild(guild.id);
                return true;
            }
            Release(guild.id, character.Id);
            guild.RemoveMember(character.Id);
            Guilds.SetGuild(guild.id, guild);
            Messages.SendRemoveGuildMemberToMembers(guild, character.Id);
            return true;
        });

    public Task HandleRequestChangeGuildLeader(
        RequestContext context, RequestChangeGuildLeaderMessage request, RequestAnswer<ResponseChangeGuildLeaderMessage> answer) =>
        Change(context, answer, character => Guilds.CanChangeGuildLeader(character, request.memberId),
            guild => guild.SetLeader(request.memberId),
            guild =>
            {
                Messages.SendSetGuildLeaderToMembers(guild);
                Messages.SendSetGuildMemberRoleToMembers(guild, request.memberId, GuildData.LeaderRole);
            });

    public Task HandleRequestChangeGuildRole(
        RequestContext context, RequestChangeGuildRoleMessage request, RequestAnswer<ResponseChangeGuildRoleMessage> answer)
    {
        var role = request.guildRoleData;
        // Capped before the check, so the role that is stored is also the one sent to members.
        // With a maximum of 20, a share of 35 becomes 20 and one of 10 stays.
        role.shareExpPercentage = Math.Min(role.shareExpPercentage, GameInstance.Singleton.SocialSystemSetting.MaxShareExpPercentage);
        return Change(context, answer, character => Guilds.CanChangeGuildRole(character, request.guildRole, role.roleName),
            guild => guild.SetRole(request.guildRole, role),
            guild => Messages.SendSetGuildRoleToMembers(guild, request.guildRole, role));
    }

    public Task HandleRequestChangeMemberGuildRole(
        RequestContext context, RequestChangeMemberGuildRoleMessage request, RequestAnswer<ResponseChangeMemberGuildRoleMessage> answer) =>
        Change(context, answer, character => Guilds.CanChangeGuildMemberRole(character, request.memberId),
            guild => guild.SetMemberRole(request.memberId, request.guildRole),
            guild => Messages.SendSetGuildMemberRoleToMembers(guild, request.memberId, guild.GetMemberRole(request.memberId)));

    /// <summary>Before a guild ends, its leader gets what is in its bank and its storage; if he isn't here, another member or the host.</summary>
    public static void HandOver(GuildData guild)
    {
        // Without an heir nothing is emptied, and gold and items stay where they are.
        if (FindHeir(guild) is not { } heir)
            return;
        heir.Gold = heir.Gold.Increase(guild.gold);
        // Keeps a second call for the same guild from paying the gold out again; the storage is
        // emptied below to the same end.
        guild.gold = 0;
        // The guild's number as culture-free text is the owner id, and HandOverForgotten parses it
        // back the same way.
        var storageId = new StorageId(StorageType.Guild, guild.id.ToString(CultureInfo.InvariantCulture));
        heir.IncreaseItems(GameInstance.ServerStorageHandlers!.GetStorageItems(storageId));
        heir.FillEmptySlots();
        GameInstance.ServerStorageHandlers.SetStorageItems(storageId, []);
    }

    /// <summary>A game that was killed had no time to end its guilds, and the next ones may have their numbers.</summary>
    public static void HandOverForgotten(IPlayerCharacterData host)
    {
        host.Gold = host.Gold.Increase(GameInstance.Singleton.SaveSystem.TakeForgottenGold());
        var storages = GameInstance.ServerStorageHandlers!.GetAllStorageItems();
        // Goes through a copy, since entries are removed from the storages on the way.
        foreach (var (storageId, items) in storages.ToArray())
        {
            // Skips storages that aren't a guild's, and those whose guild exists. Storage "7"
            // stays while there is a guild 7 and goes to the host otherwise, as does one whose
            // owner id is no number.
            if (storageId.storageType != StorageType.Guild
                || int.TryParse(storageId.storageOwnerId, CultureInfo.InvariantCulture, out var id) && Guilds.ContainsGuild(id))
                continue;
            host.IncreaseItems(items);
            storages.Remove(storageId);
        }
    }

    private static IPlayerCharacterData? FindHeir(GuildData guild)
    {
        // The leader comes first. If he is among the members too, he is only looked up twice.
        foreach (var id in guild.GetMemberIds().Prepend(guild.leaderId))
        {
            if (Users.TryGetPlayerCharacterById(id, out var member))
                return member;
        }
        // Nobody of the guild is here, so it falls to this device's own character, or to nobody if
        // there is none.
        return GameInstance.PlayingCharacterEntity;
    }

    private static void Release(int guildId, string memberId)
    {
        // A member who is away is passed over. Both lookups come before any change, so no
        // character is cleared without his client being told.
        if (!Users.TryGetPlayerCharacterById(memberId, out var member) || !Users.TryGetConnectionId(memberId, out var connectionId))
            return;
        member.ClearGuild();
        Messages.SendClearGuildData(connectionId, guildId);
    }
}
