/*
 * Founds parties, changes their leader and settings, and takes members in or out. Each request
 * gives Change a rule and a database call. Change takes a turn under the party's id, checks the
 * rule, awaits the database, and then tells the party and answers. When the database refuses, it
 * reads the party again and repeats the check, so that the player gets the reason that holds now.
 * Remove serves both kicking and leaving.
 */
using Engine.Net;

namespace Torvane.MMO;

/// <summary>Parties lie in the database. The rules are those of a host; the change is the database's, and everybody gets the result.</summary>
public partial class MMOServerPartyMessageHandlers : BaseServerPartyMessageHandlers, IServerPartyMessageHandlers
{
    /// <summary>
    /// The id from the check is ignored, as the party doesn't exist before the database makes it.
    /// Change takes the new id from the database's answer.
    /// </summary>
    public Task HandleRequestCreateParty(RequestContext context, RequestCreatePartyMessage request, RequestAnswer<ResponseCreatePartyMessage> answer) =>
        Change(context, answer, character => character.CanCreateParty(), (character, _) =>
            OnlineHandler.Database.CreatePartyAsync(new() { ShareExp = request.shareExp, ShareItem = request.shareItem, LeaderCharacterId = character.Id }));

    public Task HandleRequestChangePartyLeader(
        RequestContext context, RequestChangePartyLeaderMessage request, RequestAnswer<ResponseChangePartyLeaderMessage> answer) =>
        Change(context, answer, character => Parties.CanChangePartyLeader(character, request.memberId), (character, id) =>
            OnlineHandler.Database.UpdatePartyLeaderAsync(character.Id, new() { PartyId = id, LeaderCharacterId = request.memberId }));

    /// <summary>
    /// Both settings are written each time, so a request has to carry the one that stays the same,
    /// too.
    /// </summary>
    public Task HandleRequestChangePartySetting(
        RequestContext context, RequestChangePartySettingMessage request, RequestAnswer<ResponseChangePartySettingMessage> answer) =>
        Change(context, answer, Parties.CanChangePartySetting, (character, id) =>
            OnlineHandler.Database.UpdatePartyAsync(character.Id, new() { PartyId = id, ShareExp = request.shareExp, ShareItem = request.shareItem }));

    /// <summary>
    /// The party from the request is passed as joined, because the character's own PartyId doesn't
    /// name it yet.
    /// </summary>
    public Task HandleRequestAcceptPartyInvitation(
        RequestContext context, RequestAcceptPartyInvitationMessage request, RequestAnswer<ResponseAcceptPartyInvitationMessage> answer) =>
        Change(context, answer, character => Parties.CanAcceptPartyInvitation(request.partyId, character), async (character, id) =>
        {
            // The database is asked in the name of whoever FindInviter returns, not of the one who
            // joins.
            var joined = await OnlineHandler.Database.UpdateCharacterPartyAsync(
                FindInviter(id, character, request.inviterId), new() { PartyId = id, SocialCharacterData = SocialCharacterData.Create(character) });
            // After a failure the invitation isn't ended here, so the join can be tried again.
            if (joined.IsSuccess)
                EndInvitation(id, character, request.inviterId, UITextKeys.UI_PARTY_INVITATION_ACCEPTED);
            return joined;
        }, UITextKeys.UI_PARTY_INVITATION_ACCEPTED, request.partyId);

    public Task HandleRequestKickMemberFromParty(
        RequestContext context, RequestKickMemberFromPartyMessage request, RequestAnswer<ResponseKickMemberFromPartyMessage> answer) =>
        Change(context, answer, character => Parties.CanKickMemberFromParty(character, request.memberId), (character, id) =>
            Remove(character.Id, id, request.memberId));

    /// <summary>With its leader goes the party.</summary>
    public Task HandleRequestLeaveParty(RequestContext context, EmptyMessage request, RequestAnswer<ResponseLeavePartyMessage> answer) =>
        Change(context, answer, Parties.CanLeaveParty, async (character, id) =>
        {
            // A party that this map doesn't know is treated like one led by somebody else: the
            // character is removed, and the party stays.
            if (!Parties.TryGetParty(id, out var party) || !party.IsLeader(character.Id))
                return await Remove(character.Id, id, character.Id);
            // Only a refusal leads to leaving alone; another failure is handed on as it is. A
            // deletion that worked carries no party data, which is how Change comes to tell of the
            // party without any.
            var deleted = await OnlineHandler.Database.DeletePartyAsync(character.Id, new() { PartyId = id });
            // Somebody else leads by now.
            return deleted.IsRefused ? await Remove(character.Id, id, character.Id) : new() { IsError = deleted.IsError };
        });

    /// <param name="joined">The party that the character doesn't belong to yet.</param>
    private static async Task Change<TResponse>(
        RequestContext context,
        RequestAnswer<TResponse> answer,
        Func<IPlayerCharacterData, ValidatePartyRequestResult> check,
        Func<IPlayerCharacterData, int, Task<DatabaseApiResult<PartyResp>>> change,
        UITextKeys outcome = UITextKeys.NONE,
        int joined = 0)
        where TResponse : ResponseMessage, new()
    {
        if (ServerRequest.FindSender(context, answer) is not { } character)
            return;
        await OnlineHandler.Map.PartyTurns.Take(() => joined > 0 ? joined : character.PartyId, async () =>
        {
            // Checked within the turn, because a change that went first may have altered the party
            // while this one waited.
            var allowed = check(character);
            if (!allowed.IsSuccess)
            {
                answer.Answer(allowed.GameMessage);
                return;
            }
            var changed = await change(character, allowed.PartyId);
            // A refusal is looked at only inside this branch, so whatever the database call
            // returns has to set IsError along with IsRefused, as Remove does.
            if (changed.IsError)
            {
                // If it has changed elsewhere, this map hasn't heard of it.
                if (changed.IsRefused && allowed.PartyId > 0)
                    await OnlineHandler.Map.ReadParty(allowed.PartyId);
                // Repeated after the read, so a rule broken by a change elsewhere gives its own
                // message. If the rule still holds, only the general error is left to say.
                allowed = check(character);
                answer.Answer(allowed.IsSuccess ? UITextKeys.UI_ERROR_INTERNAL_SERVER_ERROR : allowed.GameMessage);
                return;
            }
            // The id in the answer comes first for the sake of new parties: if the check gave 0
            // and the database made party 12, 12 is told. If party 12 was deleted, the answer has
            // no data, and the id comes from the check.
            OnlineHandler.Map.TellParty(changed.Response.PartyData?.id ?? allowed.PartyId, changed.Response.PartyData);
            answer(ResponseCode.Success, new() { message = outcome });
        });
    }

    /// <summary>
    /// Clearing the member doesn't return the party, so it's read afterwards for Change to tell of
    /// it without him. A refusal is handed on, since Change reads the party again only then.
    /// </summary>
    private static async Task<DatabaseApiResult<PartyResp>> Remove(string askerId, int partyId, string memberId)
    {
        var removed = await OnlineHandler.Database.ClearCharacterPartyAsync(askerId, new() { CharacterId = memberId, PartyId = partyId });
        return removed.IsError
            ? new() { IsError = true, IsRefused = removed.IsRefused }
            : await OnlineHandler.Database.ReadPartyAsync(new() { PartyId = partyId });
    }
}
