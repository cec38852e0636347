/*
 * Keeps parties in their own table, while membership lies in partyId of the characters, where 0
 * means none. A change to an existing party goes through HoldParty, which touches the row, reads
 * the party with its members and tests whether the asker may do it. After that comes the write,
 * and ReadParty builds the answer from what is then stored.
 */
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
            // Matches only a character without a party: one that already has partyId 7 isn't moved
            // to the new one.
            store.Change("update characters set partyId = @id where id = @LeaderCharacterId and partyId = 0", new { id, request.LeaderCharacterId });
            return ReadParty(store, id);
        });

    protected Task UpdateParty(RequestContext context, string askerId, UpdatePartyReq request, RequestAnswer<PartyResp> answer) =>
        DoAside(answer, store =>
        {
            HoldParty(store, context, request.PartyId, LedBy(askerId));
            store.Execute("update parties set shareExp = @ShareExp, shareItem = @ShareItem where id = @PartyId", request);
            return ReadParty(store, request.PartyId);
        });

    protected Task UpdatePartyLeader(RequestContext context, string askerId, UpdatePartyLeaderReq request, RequestAnswer<PartyResp> answer) =>
        DoAside(answer, store =>
        {
            var party = HoldParty(store, context, request.PartyId, LedBy(askerId));
            // Membership is taken from the party as read under HoldParty. A leader from outside
            // would fail LedBy afterwards, and nobody could change the party.
            if (!party.IsMember(request.LeaderCharacterId ?? ""))
                throw new StoreRefusal();
            store.Execute("update parties set leaderId = @LeaderCharacterId where id = @PartyId", request);
            return ReadParty(store, request.PartyId);
        });

    protected Task DeleteParty(RequestContext context, string askerId, DeletePartyReq request, RequestAnswer<EmptyMessage> answer) =>
        DoAside(answer, store =>
        {
            // Must come before the writes, since the right of the asker is read from the very rows
            // that they delete and clear.
            HoldParty(store, context, request.PartyId, LedBy(askerId));
            store.Execute("delete from parties where id = @PartyId", request);
            store.Execute("update characters set partyId = 0 where partyId = @PartyId", request);
        });

    /// <summary>Whoever has invited the character asks.</summary>
    protected Task UpdateCharacterParty(RequestContext context, string askerId, UpdateCharacterPartyReq request, RequestAnswer<PartyResp> answer) =>
        DoAside(answer, store =>
        {
            var (id, member) = (request.PartyId, request.SocialCharacterData);
            Require(store, context, "id", member.id);
            // The asker is the one who invited, so Require looks at the joining character and not,
            // as in the other overload of HoldParty, at the party.
            HoldParty(store, id, party => party.IsMember(askerId) && party.CanInvite(askerId));
            // Free or already in this party, so a repeated request does no harm. Joining 5 while
            // in 9 matches no row.
            store.Change("update characters set partyId = @id where characters.id = @character and partyId in (0, @id)", new { id, character = member.id });
            var response = ReadParty(store, id);
            // The new member is already counted here, hence > and not >=: with room for 8, the
            // eighth passes and the ninth is refused.
            if (response.PartyData!.CountMember() > response.PartyData.MaxMember())
                throw new StoreRefusal();
            // Puts the sent character data into the answer; of the stored character only partyId
            // was changed.
            response.PartyData.UpdateMember(member with { partyId = id });
            return response;
        });

    /// <summary>Its leader stays: he hands it over first, or ends it.</summary>
    protected Task ClearCharacterParty(RequestContext context, string askerId, ClearCharacterPartyReq request, RequestAnswer<EmptyMessage> answer) =>
        DoAside(answer, store =>
        {
            var member = request.CharacterId ?? "";
            // Anyone but the leader may leave by himself; removing another takes CanKick. In both
            // cases the asker must be a member. A character who isn't in this party passes the
            // test if CanKick allows it, but the update then matches no row.
            HoldParty(store, context, request.PartyId, party =>
                !party.IsLeader(member) && party.IsMember(askerId) && (askerId == member || party.CanKick(askerId)));
            store.Execute("update characters set partyId = 0 where id = @CharacterId and partyId = @PartyId", request);
        });

    protected Task ReadParty(RequestContext context, ReadPartyReq request, RequestAnswer<PartyResp> answer) =>
        DoAside(answer, store => ReadParty(store, request.PartyId));

    private static PartyData HoldParty(StoreSession store, RequestContext context, int id, Predicate<PartyData> isAllowed)
    {
        Require(store, context, "partyId", id);
        return HoldParty(store, id, isAllowed);
    }

    // As with guilds.
    private static PartyData HoldParty(StoreSession store, int id, Predicate<PartyData> isAllowed)
    {
        // Changes no value. Writing before reading lets a transaction take its lock first, so that
        // the members tested below can't be changed meanwhile by another one that holds the same
        // party.
        store.Change("update parties set leaderId = leaderId where id = @id", new { id });
        var party = ReadParty(store, id).PartyData!;
        return isAllowed(party) ? party : throw new StoreRefusal();
    }

    /// <summary>
    /// Both tests are needed: leaderId can name a character whose own partyId no longer points to
    /// the group.
    /// </summary>
    private static Predicate<SocialGroupData> LedBy(string askerId) => group => group.IsMember(askerId) && group.IsLeader(askerId);

    private static PartyResp ReadParty(StoreSession store, int id)
    {
        // An unknown id gives an answer without PartyData and not an error.
        if (store.Find<PartyData>("select id, leaderId, shareExp, shareItem from parties where id = @id", new { id }) is not { } party)
            return new PartyResp();
        foreach (var member in store.Read<SocialCharacterData>($"select {MemberColumns} from characters where partyId = @id", new { id }))
            party.AddMember(member);
        return new PartyResp { PartyData = party };
    }
}
