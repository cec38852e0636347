/*
 * Handles requests to send or decline a party invitation and lets subclasses end one in the same
 * way. Parties decides whether an invitation is allowed and holds the open ones, while invitations
 * links each to the character who asked. A sent invitation has to pass both before the invitee is
 * notified. Every ending goes through EndInvitation, so that the registration is dropped and the
 * inviter hears of it.
 */
using Engine.Net;

namespace Torvane;

/// <summary>Invitations to parties. They are the same wherever the parties themselves are kept.</summary>
public abstract partial class BaseServerPartyMessageHandlers : Component
{
    /// <summary>
    /// Belongs to this instance, so sending and ending an invitation must go through the same
    /// handler object for the inviter to be found.
    /// </summary>
    private readonly Invitations invitations = new();

    protected static IServerPartyHandlers Parties => GameInstance.ServerPartyHandlers!;

    protected static IServerUserHandlers Users => GameInstance.ServerUserHandlers!;

    protected static IServerGameMessageHandlers Messages => GameInstance.ServerGameMessageHandlers!;

    public Task HandleRequestSendPartyInvitation(
        RequestContext context, RequestSendPartyInvitationMessage request, RequestAnswer<ResponseSendPartyInvitationMessage> answer) =>
        ServerRequest.Handle(context, answer, (IPlayerCharacterData inviter, out UITextKeys message) =>
        {
            message = UITextKeys.UI_ERROR_CHARACTER_NOT_FOUND;
            if (!Users.TryGetPlayerCharacterById<IPlayerCharacterData>(request.inviteeId, out var invitee)
                || !Users.TryGetConnectionId(invitee.Id, out var connectionId))
                return false;
            // The result also supplies the party's id and data used below, so these come from the
            // check and not from the client.
            var result = Parties.CanSendPartyInvitation(inviter, invitee);
            message = result.GameMessage;
            if (!result.IsSuccess)
                return false;
            // Nothing below runs for an invitation that is turned down here, yet the inviter gets
            // a success with the message from the check.
            if (!invitations.TryAdd(result.PartyId, invitee.Id, inviter.Id))
                return true;
            (inviter as BasePlayerCharacterEntity)?.CallOwnerHasAsked(QuestionKind.Party, invitee.CharacterName, InvitationTime.Milliseconds / 1000f);
            // Must come before the notice, because declining is checked against Parties.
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

    public Task HandleRequestDeclinePartyInvitation(
        RequestContext context, RequestDeclinePartyInvitationMessage request, RequestAnswer<ResponseDeclinePartyInvitationMessage> answer) =>
        ServerRequest.Handle(context, answer, (IPlayerCharacterData character, out UITextKeys message) =>
        {
            var result = Parties.CanDeclinePartyInvitation(request.partyId, character);
            // The id of the checked result is used from here on, not the one in the request. On
            // failure the invitation stays as it is.
            message = result.IsSuccess
                ? EndInvitation(result.PartyId, character, request.inviterId, UITextKeys.UI_PARTY_INVITATION_DECLINED)
                : result.GameMessage;
            return result.IsSuccess;
        });

    protected string FindInviter(int partyId, IPlayerCharacterData invitee, string named) => invitations.FindInviter(partyId, invitee.Id, named);

    /// <summary>
    /// Call it only after a successful check, as it checks nothing itself. The outcome is passed
    /// in, so that other endings than declining can use the same steps.
    /// </summary>
    protected UITextKeys EndInvitation(int partyId, IPlayerCharacterData invitee, string inviterId, UITextKeys outcome)
    {
        Parties.RemovePartyInvitation(partyId, invitee.Id);
        // Works after the removal above because the inviter is kept in invitations, not in
        // Parties.
        var inviter = FindInviter(partyId, invitee, inviterId);
        if (Users.TryGetPlayerCharacterById<BasePlayerCharacterEntity>(inviter, out var asker))
            asker.CallOwnerIsAnswered(QuestionKind.Party, invitee.CharacterName);
        Messages.SendGameMessageByCharacterId(inviter, outcome);
        return outcome;
    }
}
