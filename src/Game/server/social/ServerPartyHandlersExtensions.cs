/*
 * Decides whether a character may do something with a party, and answers with either a UITextKeys
 * error or the party's id together with the party. The first check that fails gives the answer, so
 * reordering them changes which error the player sees. Checks on one's own party start with
 * TryFind, while those on an invitation take a party id or the party itself, the id overload
 * looking the party up and passing it on. Nothing is remembered between calls, so a pass holds
 * only as long as the party and its invitations stay as they are.
 */
using System.Diagnostics.CodeAnalysis;

namespace Torvane;

/// <summary>Who may do what with a party. They only ask; nothing changes here.</summary>
public static partial class ServerPartyHandlersExtensions
{
    /// <summary>
    /// A pass carries id 0 and null, as there is no party yet. A PartyId of 0 or less counts as
    /// having none.
    /// </summary>
    public static ValidatePartyRequestResult CanCreateParty(this IPlayerCharacterData playerCharacter) =>
        playerCharacter.PartyId > 0 ? UITextKeys.UI_ERROR_JOINED_ANOTHER_PARTY : new ValidatePartyRequestResult(0, null);

    /// <summary>
    /// The caller's own leadership is checked before anything about the target, so an ordinary
    /// member learns nothing about memberId. Naming the present leader is refused separately, as he
    /// could otherwise pass as a member.
    /// </summary>
    public static ValidatePartyRequestResult CanChangePartyLeader(
        this IServerPartyHandlers handlers, IPlayerCharacterData playerCharacter, string memberId)
    {
        if (!handlers.TryFind(playerCharacter, out var party))
            return UITextKeys.UI_ERROR_NOT_JOINED_PARTY;
        if (!party.IsLeader(playerCharacter.Id))
            return UITextKeys.UI_ERROR_NOT_PARTY_LEADER;
        if (party.IsLeader(memberId))
            return UITextKeys.UI_ERROR_ALREADY_IS_PARTY_LEADER;
        if (!party.ContainsMemberId(memberId))
            return UITextKeys.UI_ERROR_CHARACTER_NOT_JOINED_PARTY;
        return new(playerCharacter.PartyId, party);
    }

    /// <summary>
    /// Only leadership counts; the new settings aren't passed in, so whatever they need checked is
    /// up to the caller.
    /// </summary>
    public static ValidatePartyRequestResult CanChangePartySetting(this IServerPartyHandlers handlers, IPlayerCharacterData playerCharacter)
    {
        if (!handlers.TryFind(playerCharacter, out var party))
            return UITextKeys.UI_ERROR_NOT_JOINED_PARTY;
        return party.IsLeader(playerCharacter.Id) ? new ValidatePartyRequestResult(playerCharacter.PartyId, party) : UITextKeys.UI_ERROR_NOT_PARTY_LEADER;
    }

    /// <summary>
    /// The right to invite is asked of the party by the inviter's id. Whether there is room isn't
    /// asked until the invitation is accepted.
    /// </summary>
    public static ValidatePartyRequestResult CanSendPartyInvitation(
        this IServerPartyHandlers handlers, IPlayerCharacterData inviterCharacter, IPlayerCharacterData inviteeCharacter)
    {
        if (!handlers.TryFind(inviterCharacter, out var party))
            return UITextKeys.UI_ERROR_NOT_JOINED_PARTY;
        if (!party.CanInvite(inviterCharacter.Id))
            return UITextKeys.UI_ERROR_CANNOT_SEND_PARTY_INVITATION;
        if (inviteeCharacter.PartyId > 0)
            return UITextKeys.UI_ERROR_CHARACTER_JOINED_ANOTHER_PARTY;
        return new(inviterCharacter.PartyId, party);
    }

    /// <summary>
    /// Finds the party first, so an unknown id gives the answer that there is no such party, even
    /// if there is no invitation either. For guilds it is the other way round: there the invitation
    /// comes first.
    /// </summary>
    public static ValidatePartyRequestResult CanAcceptPartyInvitation(
        this IServerPartyHandlers handlers, int partyId, IPlayerCharacterData inviteeCharacter) =>
        partyId > 0 && handlers.TryGetParty(partyId, out var party)
            ? handlers.CanAcceptPartyInvitation(party, inviteeCharacter)
            : UITextKeys.UI_ERROR_PARTY_NOT_FOUND;

    /// <summary>
    /// For callers that already hold the party. The id for the invitation and for the result is
    /// taken from the party itself, so the two can't disagree.
    /// </summary>
    public static ValidatePartyRequestResult CanAcceptPartyInvitation(
        this IServerPartyHandlers handlers, PartyData party, IPlayerCharacterData inviteeCharacter)
    {
        if (!handlers.HasPartyInvitation(party.id, inviteeCharacter.Id))
            return UITextKeys.UI_ERROR_PARTY_INVITATION_NOT_FOUND;
        if (inviteeCharacter.PartyId > 0)
            return UITextKeys.UI_ERROR_JOINED_ANOTHER_PARTY;
        // Full means at or above the limit: with 5 places, a party of 4 takes one more, a party of
        // 5 doesn't.
        if (party.CountMember() >= party.MaxMember())
            return UITextKeys.UI_ERROR_PARTY_MEMBER_REACHED_LIMIT;
        return new(party.id, party);
    }

    public static ValidatePartyRequestResult CanDeclinePartyInvitation(
        this IServerPartyHandlers handlers, int partyId, IPlayerCharacterData inviteeCharacter) =>
        partyId > 0 && handlers.TryGetParty(partyId, out var party)
            ? handlers.CanDeclinePartyInvitation(party, inviteeCharacter)
            : UITextKeys.UI_ERROR_PARTY_NOT_FOUND;

    /// <summary>
    /// Needs nothing but the invitation: neither a full party nor one joined meanwhile keeps the
    /// invitee from declining.
    /// </summary>
    public static ValidatePartyRequestResult CanDeclinePartyInvitation(
        this IServerPartyHandlers handlers, PartyData party, IPlayerCharacterData inviteeCharacter) =>
        handlers.HasPartyInvitation(party.id, inviteeCharacter.Id)
            ? new ValidatePartyRequestResult(party.id, party)
            : UITextKeys.UI_ERROR_PARTY_INVITATION_NOT_FOUND;

    /// <summary>
    /// The leader is protected before the caller's right is looked at, so a leader naming himself
    /// is told that leaders can't be kicked. Unlike in a guild, no ranks are compared: with the
    /// right to kick, any other member can be chosen.
    /// </summary>
    public static ValidatePartyRequestResult CanKickMemberFromParty(
        this IServerPartyHandlers handlers, IPlayerCharacterData playerCharacter, string memberId)
    {
        if (!handlers.TryFind(playerCharacter, out var party))
            return UITextKeys.UI_ERROR_NOT_JOINED_PARTY;
        if (party.IsLeader(memberId))
            return UITextKeys.UI_ERROR_CANNOT_KICK_PARTY_LEADER;
        if (!party.CanKick(playerCharacter.Id))
            return UITextKeys.UI_ERROR_CANNOT_KICK_PARTY_MEMBER;
        if (memberId == playerCharacter.Id)
            return UITextKeys.UI_ERROR_CANNOT_KICK_YOURSELF_FROM_PARTY;
        if (!party.ContainsMemberId(memberId))
            return UITextKeys.UI_ERROR_CHARACTER_NOT_JOINED_PARTY;
        return new(playerCharacter.PartyId, party);
    }

    /// <summary>
    /// The leader may leave like anybody else; finding a successor or ending the party isn't
    /// decided here.
    /// </summary>
    public static ValidatePartyRequestResult CanLeaveParty(this IServerPartyHandlers handlers, IPlayerCharacterData playerCharacter) =>
        handlers.TryFind(playerCharacter, out var party)
            ? new ValidatePartyRequestResult(playerCharacter.PartyId, party)
            : UITextKeys.UI_ERROR_NOT_JOINED_PARTY;

    /// <summary>
    /// True promises the caller a party that isn't null, by way of NotNullWhen; that is why the
    /// checks above use it without an exclamation mark.
    /// </summary>
    private static bool TryFind(this IServerPartyHandlers handlers, IPlayerCharacterData character, [NotNullWhen(true)] out PartyData? party)
    {
        // Needed because the lookup is skipped for ids of 0 or less, and the out parameter must
        // have a value even then.
        party = null;
        return character.PartyId > 0 && handlers.TryGetParty(character.PartyId, out party);
    }
}
