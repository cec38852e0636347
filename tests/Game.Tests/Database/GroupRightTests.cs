/*
 * Checks that the service itself decides by the asking character, the first argument of a request,
 * whether a guild, a party or a friendship may change. Open has to run first in each test: it
 * starts the service, joins it three times, makes four characters and founds the guild and the
 * party that Ada leads. The tests then send requests for different askers and look at IsError, or
 * read the result back through central. Several requests name someone else than the asker, since
 * that is what the service must not fall for.
 */
namespace Database;

/// <summary>Who may change a guild, a party or a friendship, whatever the map believes that asks for him.</summary>
public class GroupRightTests : ServiceTest
{
    /// <summary>
    /// Joined without the name of a map. It makes the users and characters and reads back what the
    /// service holds.
    /// </summary>
    private DatabaseNetworkManager central = null!;
    private DatabaseNetworkManager meadow = null!;
    private DatabaseNetworkManager cave = null!;
    private PlayerCharacterData ada = null!;
    private PlayerCharacterData ben = null!;
    private PlayerCharacterData cid = null!;
    private PlayerCharacterData dan = null!;
    /// <summary>
    /// Given out by the service in Open, like that of the party, and 0 until then.
    /// </summary>
    private int guild;
    private int party;

    /// <summary>
    /// Ben as a plain member, Dan as an outsider and an empty id must be refused every wish. Ada
    /// then gets most of the same wishes granted, which shows that the refusals came from missing
    /// rights and not from requests that could never succeed.
    /// </summary>
    [Theory]
    [MemberData(nameof(Stores))]
    public void WhoHasNoRightChangesNothing(string store)
    {
        Open(store);
        // Gives the guild the 50 gold that Ada's own wish takes out again further down.
        Finish(meadow.ChangeGuildGoldAsync(ada.Id, new() { GuildId = guild, ChangeAmount = 50 }));
        // Without this application there would be nothing for Ada to accept.
        Finish(cave.CreateGuildApplicationAsync(new() { GuildId = guild, CharacterId = dan.Id }));
        var wish = new GuildApplicationReq { GuildId = guild, CharacterId = dan.Id };
        var newcomer = SocialCharacterData.Create(dan);
        // A wish returns true if it was refused. The order matters, because Ada's run goes through
        // them by index: the guild is deleted after the other wishes about it, the party at the
        // very end. She leaves out 0 and 15, which would hand the lead to Ben, and 10 and 12,
        // which would take in Dan or drop his application before 11 accepts it. Whoever inserts a
        // wish must adjust those numbers.
        Func<string, Task<bool>>[] wishes =
        [
            async asker => (await cave.UpdateGuildLeaderAsync(asker, new() { GuildId = guild, LeaderCharacterId = ben.Id })).IsError,
            async asker => (await cave.UpdateGuildMessageAsync(asker, new() { GuildId = guild, GuildMessage = "mine" })).IsError,
            async asker => (await cave.UpdateGuildMessage2Async(asker, new() { GuildId = guild, GuildMessage = "mine" })).IsError,
            async asker => (await cave.UpdateGuildOptionsAsync(asker, new() { GuildId = guild, Options = "mine" })).IsError,
            async asker => (await cave.UpdateGuildAutoAcceptRequestsAsync(asker, new() { GuildId = guild, AutoAcceptRequests = true })).IsError,
            async asker =>
                (await cave.UpdateGuildRoleAsync(asker, new() { GuildId = guild, GuildRole = 1, GuildRoleData = new() { roleName = "mine" } })).IsError,
            async asker => (await cave.UpdateGuildMemberRoleAsync(asker, new() { GuildId = guild, GuildRole = 1, MemberCharacterId = ben.Id })).IsError,
            async asker => (await cave.AddGuildSkillAsync(asker, new() { GuildId = guild, SkillId = 7 })).IsError,
            async asker => (await cave.ChangeGuildGoldAsync(asker, new() { GuildId = guild, ChangeAmount = -50 })).IsError,
            async asker => (await cave.ClearCharacterGuildAsync(asker, new() { GuildId = guild, CharacterId = cid.Id })).IsError,
            async asker => (await cave.UpdateCharacterGuildAsync(asker, new() { GuildId = guild, GuildRole = 1, SocialCharacterData = newcomer })).IsError,
            async asker => (await cave.AcceptGuildApplicationAsync(asker, wish)).IsError,
            async asker => (await cave.DeleteGuildApplicationAsync(asker, wish)).IsError,
            async asker => (await cave.DeleteGuildAsync(asker, new() { GuildId = guild })).IsError,
            async asker => (await cave.UpdatePartyAsync(asker, new() { PartyId = party, ShareExp = true })).IsError,
            async asker => (await cave.UpdatePartyLeaderAsync(asker, new() { PartyId = party, LeaderCharacterId = ben.Id })).IsError,
            async asker => (await cave.UpdateCharacterPartyAsync(asker, new() { PartyId = party, SocialCharacterData = newcomer })).IsError,
            async asker => (await cave.ClearCharacterPartyAsync(asker, new() { PartyId = party, CharacterId = cid.Id })).IsError,
            async asker => (await cave.DeletePartyAsync(asker, new() { PartyId = party })).IsError,
        ];
        // A member without rights, somebody from outside, and nobody at all.
        foreach (var asker in new[] { ben.Id, dan.Id, "" })
            Assert.Equal([], Enumerable.Range(0, wishes.Length).Where(i => !Finish(wishes[i](asker))));
        // To a full bank a member brings nothing, and that's no fault of his frame.
        Assert.True(Finish(cave.ChangeGuildGoldAsync(ben.Id, new() { GuildId = guild, ChangeAmount = 0 })).IsSuccess);
        // The one that leads may do all of it; the last ones end what the others need.
        foreach (var i in Enumerable.Range(0, wishes.Length).Where(i => i is not (0 or 7 or 10 or 12 or 15)))
            Assert.False(Finish(wishes[i](ada.Id)), $"{i}");
    }

    [Theory]
    [MemberData(nameof(Stores))]
    public void WhoLeadsCantBeTakenOut(string store)
    {
        Open(store);
        // Ben gets a role that may kick, so the refusals below don't come from a lack of that
        // right.
        Finish(meadow.UpdateGuildRoleAsync(ada.Id, new() { GuildId = guild, GuildRole = 2, GuildRoleData = new() { roleName = "Guard", canKick = true } }));
        Finish(meadow.UpdateGuildMemberRoleAsync(ada.Id, new() { GuildId = guild, GuildRole = 2, MemberCharacterId = ben.Id }));
        Finish(meadow.UpdateGuildMemberRoleAsync(ada.Id, new() { GuildId = guild, GuildRole = 1, MemberCharacterId = cid.Id }));
        // Both are refused: Ada because she leads, and Cid although Ben may kick, as Cid's role 1
        // isn't below Ben's role 2.
        Assert.Equal((true, true), (Send(ben, ada), Send(ben, cid)));

        // She hands over both, and the one who leads from then on leaves in that moment, from another map.
        var handed = (meadow.UpdateGuildLeaderAsync(ada.Id, new() { GuildId = guild, LeaderCharacterId = ben.Id }),
            meadow.UpdatePartyLeaderAsync(ada.Id, new() { PartyId = party, LeaderCharacterId = ben.Id }));
        // Sent before the hand-over has been awaited and over another connection, so either may
        // reach the service first.
        var left = (cave.ClearCharacterGuildAsync(ben.Id, new() { GuildId = guild, CharacterId = ben.Id }),
            cave.ClearCharacterPartyAsync(ben.Id, new() { PartyId = party, CharacterId = ben.Id }));
        // Exactly one of each pair may succeed. If Ben leaves first, he is no member who could be
        // given the lead; if the lead comes first, he can't leave any more.
        Assert.Equal((true, true), (Finish(handed.Item1).IsError != Finish(left.Item1).IsError, Finish(handed.Item2).IsError != Finish(left.Item2).IsError));
        var (ofGuild, ofParty) = (Finish(central.ReadGuildAsync(new() { GuildId = guild })).Response.GuildData!,
            Finish(central.ReadPartyAsync(new() { PartyId = party })).Response.PartyData!);
        // Holds for both outcomes: the leader is Ada if Ben has left, and Ben if he was handed the
        // lead. A leader who is no member would mean that both requests went through.
        Assert.Equal((true, true), (ofGuild.IsMember(ofGuild.leaderId), ofParty.IsMember(ofParty.leaderId)));

        // True means that the service has refused to take the member out.
        bool Send(PlayerCharacterData asker, PlayerCharacterData member) =>
            Finish(cave.ClearCharacterGuildAsync(asker.Id, new() { GuildId = guild, CharacterId = member.Id })).IsError;
    }

    [Theory]
    [MemberData(nameof(Stores))]
    public void AFriendStaysOne(string store)
    {
        Open(store);
        Assert.True(Ask(ben, ada, ben, FriendStates.Friend).IsError); // nobody has asked him
        // The one who asks for a friendship stands first in the pair, and the other one has to
        // accept the pair in that same order.
        Assert.True(Ask(ada, ada, ben, FriendStates.Request).IsSuccess);
        Assert.True(Ask(ada, ben, ada, FriendStates.Friend).IsError); // she can't accept for him
        Assert.True(Ask(ben, ada, ben, FriendStates.Friend).IsSuccess);
        // Between friends a new request is refused from either side, so it can't turn the
        // friendship back into a mere request.
        Assert.True(Ask(ada, ada, ben, FriendStates.Request).IsError);
        Assert.True(Ask(ben, ben, ada, FriendStates.Request).IsError);
        // Cid belongs to neither side of this friendship.
        Assert.True(End(cid, ada, ben).IsError);
        Assert.True(End(ben, ada, ben).IsError); // that would only decline
        Assert.Equal(("Ben", "Ada"), (FriendsOf(ada), FriendsOf(ben)));
        // A friend ends the friendship by naming himself first, and it then vanishes from both
        // lists.
        Assert.True(End(ben, ben, ada).IsSuccess);
        Assert.Equal(("", ""), (FriendsOf(ada), FriendsOf(ben)));

        // The asker is given apart from the pair, so that one character can try to speak for
        // another.
        DatabaseApiResult Ask(PlayerCharacterData asker, PlayerCharacterData first, PlayerCharacterData second, byte state) =>
            Finish(MapOf(asker).CreateFriendAsync(asker.Id, new() { Character1Id = first.Id, Character2Id = second.Id, State = state }));

        DatabaseApiResult End(PlayerCharacterData asker, PlayerCharacterData first, PlayerCharacterData second) =>
            Finish(MapOf(asker).DeleteFriendAsync(asker.Id, new() { Character1Id = first.Id, Character2Id = second.Id }));

        // Gives the names joined by commas, and an empty text if there are no friends.
        string FriendsOf(PlayerCharacterData character) =>
            string.Join(",", Finish(central.ReadFriendsAsync(new() { CharacterId = character.Id })).Response.List!.Select(friend => friend.characterName));

        // A request goes out from the map that its asker is on.
        DatabaseNetworkManager MapOf(PlayerCharacterData character) => character == ada ? meadow : cave;
    }

    // Ada is on the meadow and leads; Ben and Cid are members, Dan is none. They are in the cave.
    private void Open(string store)
    {
        Game.SocialSystemSetting.GuildExpTree = [10];
        Start(store);
        (central, meadow, cave) = (Join(), Join("meadow#1"), Join("cave#1"));
        (ada, ben, cid, dan) = (Make("Ada"), Make("Ben"), Make("Cid"), Make("Dan"));
        // Ada is taken by the meadow before it founds the guild and the party in her name.
        Take(meadow, ada);
        guild = Finish(meadow.CreateGuildAsync(new() { GuildName = "Foxes", LeaderCharacterId = ada.Id })).Response.GuildData!.id;
        party = Finish(meadow.CreatePartyAsync(new() { LeaderCharacterId = ada.Id })).Response.PartyData!.id;
        // Dan is taken by the cave like the others but is left out of the loop below, which makes
        // him the outsider.
        foreach (var other in new[] { ben, cid, dan })
            Take(cave, other);
        // Ada is the asker here although the requests come from the cave, since it takes her right
        // to add members. Success is asserted at once, because a scene that failed to build would
        // later look like a rightful refusal.
        foreach (var member in new[] { ben, cid })
        {
            Assert.True(Finish(cave.UpdateCharacterGuildAsync(
                ada.Id, new() { GuildId = guild, GuildRole = 5, SocialCharacterData = SocialCharacterData.Create(member) })).IsSuccess);
            Assert.True(Finish(
                cave.UpdateCharacterPartyAsync(ada.Id, new() { PartyId = party, SocialCharacterData = SocialCharacterData.Create(member) })).IsSuccess);
        }

        // Each character belongs to a user of its own with the same name.
        PlayerCharacterData Make(string name) => MakeCharacter(central, MakeUser(central, name), name);
    }
}
