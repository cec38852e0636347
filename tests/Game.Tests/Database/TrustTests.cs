/*
 * Runs two scenarios against the stores that Stores lists: requests that can't be met, sent side
 * by side with good ones, and requests from a map server about a player who is on another map.
 * Open has to come first in each test, since it starts the store and fills the managers and
 * characters the rest relies on. Calls are started on a manager and waited for with Finish. What
 * they left behind is then read back, mostly through central, so the verdict doesn't depend on
 * what the meadow answered.
 */
namespace Database;

/// <summary>What a map server may change, and what the wish of one player can't spoil for everybody else on the map.</summary>
public class TrustTests : ServiceTest
{
    /// <summary>
    /// Handed in where an id, a name or an option text is expected, to get 60,000 characters into a
    /// request.
    /// </summary>
    private static readonly string endless = new('x', 60_000);

    /// <summary>
    /// The managers and characters are null until Open has run. Central joins without a map name,
    /// the other two with one.
    /// </summary>
    private DatabaseNetworkManager central = null!;
    private DatabaseNetworkManager meadow = null!;
    private DatabaseNetworkManager cave = null!;
    private PlayerCharacterData ada = null!;
    private PlayerCharacterData ben = null!;

    [Theory]
    [MemberData(nameof(Stores))]
    public void AWishThatCantBeLeavesTheOthersTheirSaves(string store)
    {
        Open(store);
        // The guild has to be real: some wishes fail only in another detail, such as the id guild
        // + 1, and the question at the end needs its name as the answer.
        var guild = Finish(meadow.CreateGuildAsync(new() { GuildName = "Foxes", LeaderCharacterId = ada.Id })).Response.GuildData!.id;
        // Each wish is a function, so that nothing is sent until the loop reaches it. Built as
        // plain tasks they would all start here, and no failure could be pinned to one of them.
        Func<Task>[] wishes =
        [
            () => meadow.CreateFriendAsync(ada.Id, new() { Character1Id = ada.Id, Character2Id = endless, State = FriendStates.Friend }),
            () => meadow.CreateFriendAsync(ada.Id, new() { Character1Id = ada.Id, Character2Id = "nobody", State = FriendStates.Request }),
            () => meadow.UpdateGuildOptionsAsync(ada.Id, new() { GuildId = guild, Options = endless }),
            () => meadow.UpdateGuildMessageAsync(ada.Id, new() { GuildId = guild + 1, GuildMessage = "" }),
            () => meadow.UpdateGuildLeaderAsync(ada.Id, new() { GuildId = guild, LeaderCharacterId = "nobody" }),
            () => meadow.AddGuildSkillAsync(ada.Id, new() { GuildId = guild, SkillId = 7 }),
            () => meadow.UpdatePartyAsync(ada.Id, new() { PartyId = 5 }),
            () => meadow.UpdatePartyLeaderAsync(ada.Id, new() { PartyId = 5, LeaderCharacterId = ada.Id }),
            () => meadow.UpdateCharacterPartyAsync(ada.Id, new() { PartyId = 5, SocialCharacterData = SocialCharacterData.Create(ada) }),
            () => meadow.ReadStorageItemsAsync(new() { StorageType = StorageType.Player, StorageOwnerId = endless, ReserverId = ada.Id }),
            () => meadow.FindCharactersAsync(new() { CharacterName = endless }),
            () => meadow.GetMailAsync(new() { MailId = endless, UserId = ada.UserId }),
            () => meadow.GetDailyTaskListAsync(new() { UserId = ada.UserId }),
        ];
        var spoilt = new List<int>();
        for (var i = 0; i < wishes.Length; i++)
        {
            // The gold changes in each round, so every save has something new to write.
            ada.Gold++;
            // The wish is started but not waited for, so Ada's save is sent while it may still be
            // under way. Finishing it first would take away the very overlap being tested. It is
            // finished only after the save, so it can't reach into the next round, and its own
            // result isn't looked at.
            var wish = wishes[i]();
            if (Finish(meadow.UpdateCharacterAsync(new() { CharacterData = ada })).IsError)
                spoilt.Add(i);
            Finish(wish);
        }
        // Joining the indexes makes a failure readable: "0,4" would mean that the first and the
        // fifth wish cost Ada her save.
        Assert.Equal("", string.Join(",", spoilt));
        // Nor does what can't be spoil questions, whoever asks them.
        var (refused, question) = (meadow.ChangeGoldAsync(new() { UserId = ada.UserId, ChangeAmount = -1 }), meadow.ReadGuildAsync(new() { GuildId = guild }));
        // Both requests were started before either is finished here. The gold change must fail,
        // while the guild question sent right after it still gets its name.
        Assert.Equal((true, "Foxes"), (Finish(refused).IsError, Finish(question).Response.GuildData?.guildName));
        // The first wish asked for a finished friendship with an impossible partner, and no trace
        // of it may remain.
        Assert.Empty(Finish(central.ReadFriendsAsync(new() { CharacterId = ada.Id, State = FriendStates.Friend })).Response.List!);
    }

    [Theory]
    [MemberData(nameof(Stores))]
    public void AMapServerChangesNothingOfThoseWhoAreElsewhere(string store)
    {
        Open(store);
        // Ben's guild, party and storage reservation are made through the cave, where he is, and
        // his token through central. These are the things the meadow then tries to change.
        var guild = Finish(cave.CreateGuildAsync(new() { GuildName = "Foxes", LeaderCharacterId = ben.Id })).Response.GuildData!.id;
        var party = Finish(cave.CreatePartyAsync(new() { LeaderCharacterId = ben.Id })).Response.PartyData!.id;
        Finish(central.UpdateAccessTokenAsync(new() { UserId = ben.UserId, AccessToken = "own" }));
        Finish(cave.ReadStorageItemsAsync(new() { StorageType = StorageType.Player, StorageOwnerId = ben.UserId, ReserverId = ben.Id }));

        // The results of the meadow's attempts are dropped on purpose: what counts is the state
        // found afterwards, not whether a call reported an error.
        Finish(meadow.UpdateAccessTokenAsync(new() { UserId = ben.UserId, AccessToken = "stolen" }));
        Finish(meadow.ClearCharacterGuildAsync(ben.Id, new() { GuildId = guild, CharacterId = ben.Id }));
        Finish(meadow.DeleteGuildAsync(ben.Id, new() { GuildId = guild }));
        Finish(meadow.ClearCharacterPartyAsync(ben.Id, new() { PartyId = party, CharacterId = ben.Id }));
        Finish(meadow.UpdatePartyAsync(ben.Id, new() { PartyId = party, ShareExp = true }));
        Finish(meadow.DeletePartyAsync(ben.Id, new() { PartyId = party }));
        Finish(meadow.CreateFriendAsync(ben.Id, new() { Character1Id = ben.Id, Character2Id = ben.Id, State = FriendStates.Friend }));
        // This call names no owner, so it must not reach the reservation that the cave made for
        // Ben.
        Finish(meadow.DeleteAllReservedStorageAsync());

        Assert.True(Finish(central.ValidateAccessTokenAsync(new() { UserId = ben.UserId, AccessToken = "own" })).Response.IsPass);
        // Ben is read anew from central, because the object held here wouldn't show a change made
        // in the store.
        Assert.Equal((guild, party), (Read(central, ben).GuildId, Read(central, ben).PartyId));
        Assert.False(Finish(central.ReadPartyAsync(new() { PartyId = party })).Response.PartyData!.shareExp);
        Assert.Empty(Finish(central.ReadFriendsAsync(new() { CharacterId = ben.Id, State = FriendStates.Friend })).Response.List!);
        // The reservation is checked by using it: the cave saves storage items for Ben and gives
        // the reservation up in the same call.
        Assert.True(Finish(cave.UpdateCharacterAsync(
            new() { CharacterData = ben, StorageItems = [CharacterItem.Create(Stone, 1, 5)], DeleteStorageReservation = true })).IsSuccess);

        // Nor does a character of its own open what belongs to others.
        Assert.Empty(Look(StorageType.Player, ben.UserId));
        Assert.Empty(Look(StorageType.Guild, $"{guild}"));

        // Ada really is on the meadow, so only the owner is foreign here. A missing list counts as
        // an empty one.
        List<CharacterItem> Look(StorageType type, string owner) =>
            Finish(meadow.ReadStorageItemsAsync(new() { StorageType = type, StorageOwnerId = owner, ReserverId = ada.Id })).Response.StorageItems ?? [];
    }

    // Ada is on the meadow, Ben in the cave.
    private void Open(string store)
    {
        Start(store);
        (central, meadow, cave) = (Join(), Join("meadow#1"), Join("cave#1"));
        (ada, ben) = (MakeCharacter(central, MakeUser(central, "ada"), "Ada"), MakeCharacter(central, MakeUser(central, "ben"), "Ben"));
        // Who is taken where carries the second test: with Ben on the meadow too, its attempts
        // would be rightful.
        Take(meadow, ada);
        Take(cave, ben);
    }
}
