using Engine.Net;

namespace Torvane;

/// <summary>Parties of a host. They live as long as it runs.</summary>
public partial class LanRpgServerPartyMessageHandlers : Component, IServerPartyMessageHandlers
{
    /// <summary>The last one given away. No number comes twice, also when another game is hosted.</summary>
    public static int Id { get; private set; }

    private static IServerPartyHandlers Parties => GameInstance.ServerPartyHandlers!;

    private static IServerUserHandlers Users => GameInstance.ServerUserHandlers!;

    private static IServerGameMessageHandlers Messages => GameInstance.ServerGameMessageHandlers!;

    public Task HandleRequestCreateParty(RequestContext context, RequestCreatePartyMessage request, RequestAnswer<ResponseCreatePartyMessage> answer) =>
        ServerRequest.Handle(context, answer, null, (IPlayerCharacterData character, out UITextKeys message) =>
        {
            var result = character.CanCreateParty();
            message = result.GameMessage;
            if (!result.IsSuccess)
                return false;
            var party = new PartyData(++Id, request.shareExp, request.shareItem, SocialCharacterData.Create(character));
            Parties.SetParty(party.id, party);
            character.PartyId = party.id;
            Messages.SendSetFullPartyData(context.ConnectionId, party);
            return true;
        });

    public Task HandleRequestChangePartyLeader(
        RequestContext context, RequestChangePartyLeaderMessage request, RequestAnswer<ResponseChangePartyLeaderMessage> answer) =>
        Change(context, answer, character => Parties.CanChangePartyLeader(character, request.memberId),
            party => party.SetLeader(request.memberId),
            Messages.SendSetPartyLeaderToMembers);

    public Task HandleRequestChangePartySetting(
        RequestContext context, RequestChangePartySettingMessage request, RequestAnswer<ResponseChangePartySettingMessage> answer) =>
        Change(context, answer, Parties.CanChangePartySetting,
            party => party.Setting(request.shareExp, request.shareItem),
            Messages.SendSetPartySettingToMembers);

    public Task HandleRequestSendPartyInvitation(
        RequestContext context, RequestSendPartyInvitationMessage request, RequestAnswer<ResponseSendPartyInvitationMessage> answer) =>
        ServerRequest.Handle(context, answer, null, (IPlayerCharacterData inviter, out UITextKeys message) =>
        {
            message = UITextKeys.UI_ERROR_CHARACTER_NOT_FOUND;
            if (!Users.TryGetPlayerCharacterById<IPlayerCharacterData>(request.inviteeId, out var invitee) || !Users.TryGetConnectionId(invitee.Id, out var connectionId))
                return false;
            var result = Parties.CanSendPartyInvitation(inviter, invitee);
            message = result.GameMessage;
            if (!result.IsSuccess)
                return false;
            Parties.AppendPartyInvitation(result.PartyId, invitee.Id);
            Messages.SendNotifyPartyInvitation(connectionId, new PartyInvitationData
            {
                InviterId = inviter.Id,
                InviterName = inviter.CharacterName,
                InviterLevel = inviter.Level,
                PartyId = result.PartyId,
                ShareExp = result.Party!.shareExp,
                ShareItem = result.Party.shareItem,
            });
            return true;
        });

    public Task HandleRequestAcceptPartyInvitation(
        RequestContext context, RequestAcceptPartyInvitationMessage request, RequestAnswer<ResponseAcceptPartyInvitationMessage> answer) =>
        ServerRequest.Handle(context, answer, null, (IPlayerCharacterData character, out UITextKeys message) =>
        {
            var result = Parties.CanAcceptPartyInvitation(request.partyId, character);
            message = result.GameMessage;
            if (!result.IsSuccess)
                return false;
            var party = result.Party!;
            character.PartyId = party.id;
            var member = SocialCharacterData.Create(character);
            party.AddMember(member);
            Parties.SetParty(party.id, party);
            Messages.SendSetFullPartyData(context.ConnectionId, party);
            Messages.SendAddPartyMemberToMembers(party, member);
            message = EndInvitation(party, character, request.inviterId, UITextKeys.UI_PARTY_INVITATION_ACCEPTED);
            return true;
        });

    public Task HandleRequestDeclinePartyInvitation(
        RequestContext context, RequestDeclinePartyInvitationMessage request, RequestAnswer<ResponseDeclinePartyInvitationMessage> answer) =>
        ServerRequest.Handle(context, answer, null, (IPlayerCharacterData character, out UITextKeys message) =>
        {
            var result = Parties.CanDeclinePartyInvitation(request.partyId, character);
            message = result.IsSuccess
                ? EndInvitation(result.Party!, character, request.inviterId, UITextKeys.UI_PARTY_INVITATION_DECLINED)
                : result.GameMessage;
            return result.IsSuccess;
        });

    public Task HandleRequestKickMemberFromParty(
        RequestContext context, RequestKickMemberFromPartyMessage request, RequestAnswer<ResponseKickMemberFromPartyMessage> answer) =>
        Change(context, answer, character => Parties.CanKickMemberFromParty(character, request.memberId),
            party =>
            {
                Release(party.id, request.memberId);
                party.RemoveMember(request.memberId);
            },
            party => Messages.SendRemovePartyMemberToMembers(party, request.memberId));

    /// <summary>With its leader goes the party.</summary>
    public Task HandleRequestLeaveParty(RequestContext context, EmptyMessage request, RequestAnswer<ResponseLeavePartyMessage> answer) =>
        ServerRequest.Handle(context, answer, null, (IPlayerCharacterData character, out UITextKeys message) =>
        {
            var result = Parties.CanLeaveParty(character);
            message = result.GameMessage;
            if (!result.IsSuccess)
                return false;
            var party = result.Party!;
            if (party.IsLeader(character.Id))
            {
                foreach (var id in party.GetMemberIds().ToArray())
                    Release(party.id, id);
                Parties.RemoveParty(party.id);
                return true;
            }
            Release(party.id, character.Id);
            party.RemoveMember(character.Id);
            Parties.SetParty(party.id, party);
            Messages.SendRemovePartyMemberToMembers(party, character.Id);
            return true;
        });

    private static Task Change<TResponse>(
        RequestContext context,
        RequestAnswer<TResponse> answer,
        Func<IPlayerCharacterData, ValidatePartyRequestResult> check,
        Action<PartyData> change,
        Action<PartyData> tell
    )
        where TResponse : ResponseMessage, new() =>
        ServerRequest.Handle(context, answer, null, (IPlayerCharacterData character, out UITextKeys message) =>
        {
            var result = check(character);
            message = result.GameMessage;
            if (!result.IsSuccess)
                return false;
            change(result.Party!);
            Parties.SetParty(result.PartyId, result.Party);
            tell(result.Party!);
            return true;
        });

    // Only a member of that party can have sent the invitation, whoever the answer names.
    private static UITextKeys EndInvitation(PartyData party, IPlayerCharacterData invitee, string inviterId, UITextKeys outcome)
    {
        Parties.RemovePartyInvitation(party.id, invitee.Id);
        if (party.ContainsMemberId(inviterId))
            Messages.SendGameMessageByCharacterId(inviterId, outcome);
        return outcome;
    }

    private static void Release(int partyId, string memberId)
    {
        if (!Users.TryGetPlayerCharacterById(memberId, out var member) || !Users.TryGetConnectionId(memberId, out var connectionId))
            return;
        member.ClearParty();
        Messages.SendClearPartyData(connectionId, partyId);
    }
}
