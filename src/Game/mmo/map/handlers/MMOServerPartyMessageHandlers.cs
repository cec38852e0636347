using Engine.Net;

namespace Torvane.MMO;

/// <summary>Parties lie in the database. The rules are those of a host; the change is the database's, and everybody gets the result.</summary>
public partial class MMOServerPartyMessageHandlers : BaseServerPartyMessageHandlers, IServerPartyMessageHandlers
{
    public Task HandleRequestCreateParty(RequestContext context, RequestCreatePartyMessage request, RequestAnswer<ResponseCreatePartyMessage> answer) =>
        Change(context, answer, character => character.CanCreateParty(), (character, _) =>
            OnlineHandler.Database.CreatePartyAsync(new() { ShareExp = request.shareExp, ShareItem = request.shareItem, LeaderCharacterId = character.Id }));

    public Task HandleRequestChangePartyLeader(
        RequestContext context, RequestChangePartyLeaderMessage request, RequestAnswer<ResponseChangePartyLeaderMessage> answer) =>
        Change(context, answer, character => Parties.CanChangePartyLeader(character, request.memberId), (_, id) =>
            OnlineHandler.Database.UpdatePartyLeaderAsync(new() { PartyId = id, LeaderCharacterId = request.memberId }));

    public Task HandleRequestChangePartySetting(
        RequestContext context, RequestChangePartySettingMessage request, RequestAnswer<ResponseChangePartySettingMessage> answer) =>
        Change(context, answer, Parties.CanChangePartySetting, (_, id) =>
            OnlineHandler.Database.UpdatePartyAsync(new() { PartyId = id, ShareExp = request.shareExp, ShareItem = request.shareItem }));

    public async Task HandleRequestAcceptPartyInvitation(
        RequestContext context, RequestAcceptPartyInvitationMessage request, RequestAnswer<ResponseAcceptPartyInvitationMessage> answer)
    {
        var party = Parties.TryGetParty(request.partyId, out var known) ? known : null;
        await Change(context, answer, character => Parties.CanAcceptPartyInvitation(request.partyId, character), (character, id) =>
        {
            if (party is not null)
                EndInvitation(party, character, request.inviterId, UITextKeys.UI_PARTY_INVITATION_ACCEPTED);
            return OnlineHandler.Database.UpdateCharacterPartyAsync(new() { PartyId = id, SocialCharacterData = SocialCharacterData.Create(character) });
        }, UITextKeys.UI_PARTY_INVITATION_ACCEPTED);
    }

    public Task HandleRequestKickMemberFromParty(
        RequestContext context, RequestKickMemberFromPartyMessage request, RequestAnswer<ResponseKickMemberFromPartyMessage> answer) =>
        Change(context, answer, character => Parties.CanKickMemberFromParty(character, request.memberId), (_, id) => Remove(id, request.memberId));

    /// <summary>With its leader goes the party.</summary>
    public Task HandleRequestLeaveParty(RequestContext context, EmptyMessage request, RequestAnswer<ResponseLeavePartyMessage> answer) =>
        Change(context, answer, Parties.CanLeaveParty, async (character, id) =>
        {
            if (!Parties.TryGetParty(id, out var party) || !party.IsLeader(character.Id))
                return await Remove(id, character.Id);
            return new() { IsError = (await OnlineHandler.Database.DeletePartyAsync(new() { PartyId = id })).IsError };
        });

    private static async Task Change<TResponse>(
        RequestContext context,
        RequestAnswer<TResponse> answer,
        Func<IPlayerCharacterData, ValidatePartyRequestResult> check,
        Func<IPlayerCharacterData, int, Task<DatabaseApiResult<PartyResp>>> change,
        UITextKeys outcome = UITextKeys.NONE)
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
        var changed = await change(character, allowed.PartyId);
        if (changed.IsError)
        {
            answer.Answer(UITextKeys.UI_ERROR_INTERNAL_SERVER_ERROR);
            return;
        }
        OnlineHandler.Map.TellParty(changed.Response.PartyData?.id ?? allowed.PartyId, changed.Response.PartyData);
        answer(ResponseCode.Success, new() { message = outcome });
    }

    private static async Task<DatabaseApiResult<PartyResp>> Remove(int partyId, string memberId)
    {
        var removed = await OnlineHandler.Database.ClearCharacterPartyAsync(new() { CharacterId = memberId, PartyId = partyId });
        return removed.IsError ? new() { IsError = true } : await OnlineHandler.Database.ReadPartyAsync(new() { PartyId = partyId });
    }
}
