/*
 * Creates parties on a host and handles joining, leaving, kicking and changes of leader or
 * settings. Changes to an existing party go through Change, which checks, edits, stores and then
 * tells the members. Creating, joining and leaving also touch the acting character, so they spell
 * out their own steps. Party and character each record the membership, and both sides have to be
 * kept in step: Release clears the character's side, RemoveMember or RemoveParty the other.
 */
using Engine.Net;

namespace Torvane;

/// <summary>Parties of a host. They live as long as it runs.</summary>
public partial class LanRpgServerPartyMessageHandlers : BaseServerPartyMessageHandlers, IServerPartyMessageHandlers
{
    /// <summary>The last one given away. No number comes twice, also when another game is hosted.</summary>
    public static int Id { get; private set; }

    public Task HandleRequestCreateParty(RequestContext context, RequestCreatePartyMessage request, RequestAnswer<ResponseCreatePartyMessage> answer) =>
        ServerRequest.Handle(context, answer, (IPlayerCharacterData character, out UITextKeys message) =>
        {
            var result = character.CanCreateParty();
            message = result.GameMessage;
            if (!result.IsSuccess)
                return false;
            // The number is raised only after the check has passed, so a refused request uses none
            // up. The first party gets 1.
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

    /// <summary>
    /// The check looks at the character alone; the two sharing settings are taken as they were
    /// sent.
    /// </summary>
    public Task HandleRequestChangePartySetting(
        RequestContext context, RequestChangePartySettingMessage request, RequestAnswer<ResponseChangePartySettingMessage> answer) =>
        Change(context, answer, Parties.CanChangePartySetting,
            party => party.Setting(request.shareExp, request.shareItem),
            Messages.SendSetPartySettingToMembers);

    public Task HandleRequestAcceptPartyInvitation(
        RequestContext context, RequestAcceptPartyInvitationMessage request, RequestAnswer<ResponseAcceptPartyInvitationMessage> answer) =>
        ServerRequest.Handle(context, answer, (IPlayerCharacterData character, out UITextKeys message) =>
        {
            var result = Parties.CanAcceptPartyInvitation(request.partyId, character);
            message = result.GameMessage;
            if (!result.IsSuccess)
                return false;
            var party = result.Party!;
            character.PartyId = party.id;
            // Taken after PartyId is set, so that the member's data is drawn from a character who
            // already belongs to the party.
            var member = SocialCharacterData.Create(character);
            party.AddMember(member);
            Parties.SetParty(party.id, party);
            // The newcomer receives the whole party first; the members are then told of the one
            // addition.
            Messages.SendSetFullPartyData(context.ConnectionId, party);
            Messages.SendAddPartyMemberToMembers(party, member);
            // Replaces the text of the check with the one that EndInvitation returns. It comes
            // last, so the invitation is ended only when the character has joined.
            message = EndInvitation(party.id, character, request.inviterId, UITextKeys.UI_PARTY_INVITATION_ACCEPTED);
            return true;
        });

    public Task HandleRequestKickMemberFromParty(
        RequestContext context, RequestKickMemberFromPartyMessage request, RequestAnswer<ResponseKickMemberFromPartyMessage> answer) =>
        Change(context, answer, character => Parties.CanKickMemberFromParty(character, request.memberId),
            party =>
            {
                // Release clears the kicked character and tells his client. He is then taken out
                // of the party before Change sends its notice, so that notice works on the party
                // without him.
                Release(party.id, request.memberId);
                party.RemoveMember(request.memberId);
            },
            party => Messages.SendRemovePartyMemberToMembers(party, request.memberId));

    /// <summary>With its leader goes the party.</summary>
    public Task HandleRequestLeaveParty(RequestContext context, EmptyMessage request, RequestAnswer<ResponseLeavePartyMessage> answer) =>
        ServerRequest.Handle(context, answer, (IPlayerCharacterData character, out UITextKeys message) =>
        {
            var result = Parties.CanLeaveParty(character);
            message = result.GameMessage;
            if (!result.IsSuccess)
                return false;
            var party = result.Party!;
            if (party.IsLeader(character.Id))
            {
                // The ids are copied first, so the loop runs over a fixed list whatever Release
                // sets off. The leader must be among them, as nothing else in this branch clears
                // his own party.
                foreach (var id in party.GetMemberIds().ToArray())
                    Release(party.id, id);
                Parties.RemoveParty(party.id);
                // Returns before the steps for an ordinary member, because SetParty would put the
                // removed party back.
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
        ServerRequest.Handle(context, answer, (IPlayerCharacterData character, out UITextKeys message) =>
        {
            var result = check(character);
            message = result.GameMessage;
            if (!result.IsSuccess)
                return false;
            // Stored after the edit and before the notice. A successful check must bring its party
            // along, as it is not tested for null.
            change(result.Party!);
            Parties.SetParty(result.PartyId, result.Party);
            tell(result.Party!);
            return true;
        });

    /// <summary>
    /// Works from the ids alone, so it doesn't matter whether the member is still in the party.
    /// Both the character and his connection must be found; otherwise nothing is cleared or sent.
    /// </summary>
    private static void Release(int partyId, string memberId)
    {
        if (!Users.TryGetPlayerCharacterById(memberId, out var member) || !Users.TryGetConnectionId(memberId, out var connectionId))
            return;
        member.ClearParty();
        Messages.SendClearPartyData(connectionId, partyId);
    }
}
