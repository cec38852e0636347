using Engine.Net;

namespace Torvane;

public partial class DatabaseNetworkManager
{
    // What others see of a stored character.
    private const string MemberColumns =
        "id, userId, characterName, dataId, level, factionId, partyId, guildId, guildRole, iconDataId, frameDataId, titleDataId";

    protected Task CreateParty(RequestContext context, CreatePartyReq request, RequestAnswer<PartyResp> answer) =>
        DoAside(answer, store =>
        {
            Require(store, context, "id", request.LeaderCharacterId);
            var id = store.Next("parties");
            store.Execute(
                "insert into parties (id, leaderId, shareExp, shareItem) values (@id, @LeaderCharacterId, @ShareExp, @ShareItem)",
                new { id, request.LeaderCharacterId, request.ShareExp, request.ShareItem });
            store.Change("update characters set partyId = @id where id = @LeaderCharacterId and partyId = 0", new { id, request.LeaderCharacterId });
            return ReadParty(store, id);
        });

    protected Task UpdateParty(RequestContext context, UpdatePartyReq request, RequestAnswer<PartyResp> answer) =>
        DoAside(answer, store =>
        {
            Require(store, context, "partyId", request.PartyId);
            store.Change("update parties set shareExp = @ShareExp, shareItem = @ShareItem where id = @PartyId", request);
            return ReadParty(store, request.PartyId);
        });

    protected Task UpdatePartyLeader(RequestContext context, UpdatePartyLeaderReq request, RequestAnswer<PartyResp> answer) =>
        DoAside(answer, store =>
        {
            Require(store, context, "partyId", request.PartyId);
            store.Change(
                """
                update parties set leaderId = @LeaderCharacterId
                where id = @PartyId and exists (select 1 from characters where characters.id = @LeaderCharacterId and partyId = @PartyId)
                """,
                request);
            return ReadParty(store, request.PartyId);
        });

    protected Task DeleteParty(RequestContext context, DeletePartyReq request, RequestAnswer<EmptyMessage> answer) =>
        DoAside(answer, store =>
        {
            Require(store, context, "partyId", request.PartyId);
            store.Execute("delete from parties where id = @PartyId", request);
            store.Execute("update characters set partyId = 0 where partyId = @PartyId", request);
        });

    protected Task UpdateCharacterParty(RequestContext context, UpdateCharacterPartyReq request, RequestAnswer<PartyResp> answer) =>
        DoAside(answer, store =>
        {
            Require(store, context, "id", request.SocialCharacterData.id);
            var (id, member) = (request.PartyId, request.SocialCharacterData);
            // Who comes at the same moment waits here.
            store.Change("update parties set leaderId = leaderId where id = @id", new { id });
            store.Change("update characters set partyId = @id where characters.id = @character and partyId in (0, @id)", new { id, character = member.id });
            var response = ReadParty(store, id);
            if (response.PartyData!.CountMember() > response.PartyData.MaxMember())
                throw new StoreRefusal();
            response.PartyData.UpdateMember(member with { partyId = id });
            return response;
        });

    protected Task ClearCharacterParty(RequestContext context, ClearCharacterPartyReq request, RequestAnswer<EmptyMessage> answer) =>
        DoAside(answer, store =>
        {
            Require(store, context, "partyId", request.PartyId);
            store.Execute("update characters set partyId = 0 where id = @CharacterId and partyId = @PartyId", request);
        });

    protected Task ReadParty(RequestContext context, ReadPartyReq request, RequestAnswer<PartyResp> answer) =>
        DoAside(answer, store => ReadParty(store, request.PartyId));

    private static PartyResp ReadParty(StoreSession store, int id)
    {
        if (store.Find<PartyData>("select id, leaderId, shareExp, shareItem from parties where id = @id", new { id }) is not { } party)
            return new PartyResp();
        foreach (var member in store.Read<SocialCharacterData>($"select {MemberColumns} from characters where partyId = @id", new { id }))
            party.AddMember(member);
        return new PartyResp { PartyData = party };
    }
}
