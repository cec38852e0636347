/*
 * These tests check the promises of the database service itself: frames kept whole, characters
 * saved by one holder, names that are unique, and data that outlasts a stop. Named askers stand
 * for map servers, whose requests of one frame succeed or fail together; the unnamed one has each
 * request judged by itself and serves to look at the result. Most tests run on each kind of store,
 * as the two differ in locking and in comparing text.
 */
using Dapper;
using Engine.Storage;

namespace Database;

/// <summary>What the store keeps, refuses and gives back, on each kind of store.</summary>
public class ServiceTests : ServiceTest
{
    [Theory]
    [MemberData(nameof(Stores))]
    public void WhatAMapServerSendsInAFrameIsKeptAsAWholeOrNotAtAll(string store)
    {
        Start(store);
        var (central, map) = (Join(), Join("meadow#1"));
        var user = MakeUser(central, "ada");
        var (ada, ben) = (MakeCharacter(central, user, "Ada"), MakeCharacter(central, user, "Ben"));
        Take(map, ada);
        Take(map, ben);

        (ada.Gold, ben.Gold) = (30, 170);
        // The parts of a tuple are worked out from left to right, so Send is over before the store
        // is read. The bank has 0 and can't give 10, so both characters still have their 100.
        Assert.Equal((true, true, true), (Send(-10), Read(central, ada).Gold == 100, Read(central, ben).Gold == 100));
        Assert.Equal((false, true, true), (Send(10), Read(central, ada).Gold == 30, Read(central, ben).Gold == 170));
        Assert.Equal(10, Finish(central.GetGoldAsync(new() { UserId = user })).Response.Gold);

        // Whoever asks for many gets each answer by itself.
        var (refused, kept) =
            (central.ChangeGoldAsync(new() { UserId = user, ChangeAmount = -11 }), central.ChangeGoldAsync(new() { UserId = user, ChangeAmount = 5 }));
        // The bank has 10: taking 11 is refused, yet adding 5 from the same frame is kept and
        // makes 15.
        Assert.Equal((true, 15), (Finish(refused).IsError, Finish(kept).Response.Gold));

        bool Send(int change)
        {
            // All three are sent before the first is waited for. Waiting in between would spread
            // them over several frames, and they would no longer share their fate.
            var first = map.UpdateCharacterAsync(new() { CharacterData = ada });
            var bank = map.ChangeGoldAsync(new() { UserId = user, ChangeAmount = change });
            var last = map.UpdateCharacterAsync(new() { CharacterData = ben });
            Assert.Equal(Finish(bank).IsError, Finish(first).IsError);
            Assert.Equal(Finish(bank).IsError, Finish(last).IsError);
            return Finish(bank).IsError;
        }
    }

    [Theory]
    [MemberData(nameof(Stores))]
    public void OnlyTheHolderOfACharacterSavesIt(string store)
    {
        Start(store);
        var (central, meadow, cave) = (Join(), Join("meadow#1"), Join("cave#1"));
        var ada = MakeCharacter(central, MakeUser(central, "ada"), "Ada");
        Assert.NotNull(Take(meadow, ada));
        Assert.Null(Take(cave, ada));
        // The refusal carries the character as the store has it, with 100 gold and not the 1 that
        // was sent.
        Assert.Equal((true, 100), (Save(cave, 1).IsError, Save(cave, 1).Response.CharacterData!.Gold));
        // Adding cash can't fail for want of cash. It is refused because this server doesn't hold
        // a character of the user.
        Assert.True(Finish(cave.ChangeCashAsync(new() { UserId = ada.UserId, ChangeAmount = 5 })).IsError);
        // The last save gives the character up, so even the server that had it is refused from
        // then on, and the cave may take it.
        Assert.True(Save(meadow, 2, isLast: true).IsSuccess);
        Assert.True(Save(meadow, 3).IsError);
        Assert.Equal(2, Take(cave, ada)!.Gold);

        // Its process has been started again.
        var secondCave = Join("cave#2");
        // The newer process of the cave takes her from the older one at once, without waiting for
        // it to give her up.
        Assert.NotNull(Take(secondCave, ada));
        Assert.True(Save(cave, 4).IsError);

        // It has been away too long.
        secondCave.StopClient();
        // A holder that has just lost its connection keeps its characters for a while, as it may
        // come back with a newer state. Only after the 250 steps is she free.
        Assert.Null(Take(meadow, ada));
        Step(250);
        Assert.Equal(2, Take(meadow, ada)!.Gold);

        DatabaseApiResult<CharacterResp> Save(IDatabaseClient map, int gold, bool isLast = false)
        {
            ada.Gold = gold;
            return Finish(map.UpdateCharacterAsync(new() { CharacterData = ada, DeleteStorageReservation = isLast }));
        }
    }

    [Theory]
    [MemberData(nameof(Stores))]
    public void ManyServersAtOnceLoseNothing(string store)
    {
        // It leaves room for exactly the six players made below; the last line of the test tries a
        // seventh.
        Game.maxCharacterSaves = 6;
        Start(store);
        var central = Join();
        var user = MakeUser(central, "ada");
        var maps = Enumerable.Range(0, 6).Select(i => Join($"map{i}#1")).ToArray();
        var players = maps.Select((map, i) => Take(map, MakeCharacter(central, user, $"Player{i}"))!).ToArray();
        var guild = Finish(maps[0].CreateGuildAsync(new() { GuildName = "Foxes", LeaderCharacterId = players[0].Id })).Response.GuildData!.id;
        // The leader stands for the right to take in members; without being in the guild, the
        // others couldn't change its gold.
        for (var i = 1; i < maps.Length; i++)
            Finish(maps[i].UpdateCharacterGuildAsync(players[0].Id, new() { GuildId = guild, SocialCharacterData = SocialCharacterData.Create(players[i]) }));

        // They change the same rows in opposite order, so some have to wait and some to begin anew.
        var changes = new List<Task<DatabaseApiResult<GuildGoldResp>>>();
        for (var round = 0; round < 50; round++)
        {
            for (var i = 0; i < maps.Length; i++)
            {
                players[i].Gold--;
                // Even servers change the bank before the guild and odd ones the guild before the
                // bank. Two of them can thus each hold the row that the other needs.
                if (i % 2 == 0)
                    maps[i].ChangeGoldAsync(new() { UserId = user, ChangeAmount = 1 });
                // Only this answer is looked at later. A frame is kept as a whole, so it speaks
                // for the other two requests as well.
                changes.Add(maps[i].ChangeGuildGoldAsync(players[i].Id, new() { GuildId = guild, ChangeAmount = 1 }));
                if (i % 2 == 1)
                    maps[i].ChangeGoldAsync(new() { UserId = user, ChangeAmount = 1 });
                maps[i].UpdateCharacterAsync(new() { CharacterData = players[i] });
            }
            // One step for each round keeps the three requests of a server in one frame.
            Step();
        }
        Assert.All(Finish(Task.WhenAll(changes)), change => Assert.True(change.IsSuccess));
        // 6 servers with 50 rounds each add 1 at a time, which makes 300. A change that was lost
        // or done twice when a frame began anew would show here.
        Assert.Equal((300, 300), (Finish(central.GetGuildGoldAsync(new() { GuildId = guild })).Response.GuildGold,
            Finish(central.GetGoldAsync(new() { UserId = user })).Response.Gold));
        // Each had 100 and paid 1 in each of the 50 rounds.
        Assert.All(players, player => Assert.Equal(50, Read(central, player).Gold));
        Assert.True(Finish(central.CreateCharacterAsync(new() { UserId = user, CharacterData = new() { Id = "x", CharacterName = "OneTooMany" } })).IsError);
    }

    [Fact]
    public void OfAFrameThatIsPartlyNonsenseNothingIsKept()
    {
        Start("SQLite");
        var (central, map) = (Join(), Join("meadow#1"));
        var ada = MakeCharacter(central, MakeUser(central, "ada"), "Ada");
        Take(map, ada);
        ada.Gold = 1;
        // The message ends behind the type of the request, so there is no amount to read. The save
        // after it is sound and must be refused all the same.
        map.Client.Send(1, writer => writer.WriteByte((byte)DatabaseRequestTypes.RequestChangeGold));
        Assert.True(Finish(map.UpdateCharacterAsync(new() { CharacterData = ada })).IsError);
        Assert.Equal(100, Read(central, ada).Gold);
    }

    [Fact]
    public void WhoSignsInDuringARestartIsAnsweredAfterIt()
    {
        Start("SQLite");
        var central = Join();
        var id = MakeUser(central, "ada");
        // The port was chosen by the system. It is written down here so that the service comes
        // back where the asker looks for it.
        Service.networkPort = Service.Server.Port;
        Service.StopServer();
        // It is asked while nobody listens. The request has to wait in the asker until the
        // connection stands again, and then be answered without being sent anew by the caller.
        var answer = central.ValidateUserLoginAsync(new() { Username = "ada", Password = "word" });
        Step();
        Assert.True(Service.StartServer());
        Await(() => answer.IsCompleted, frame: 0.05);
        var login = Finish(answer);
        Assert.Equal((true, id), (login.IsSuccess, login.Response.UserId));
    }

    [Theory]
    [MemberData(nameof(Stores))]
    public void NoNameComesTwice(string store)
    {
        Start(store);
        var central = Join();
        var user = MakeUser(central, "ada");
        // User names are compared without regard to case, and so are the names of characters
        // below.
        Assert.True(Finish(central.CreateUserLoginAsync(new() { Username = "ADA", Password = "word" })).IsError);
        Assert.Equal(1, Finish(central.FindUsernameAsync(new() { Username = "Ada" })).Response.FoundAmount);
        var thai = MakeCharacter(central, user, "ขวัญ");
        MakeCharacter(central, user, "Ada");
        Assert.True(Finish(central.CreateCharacterAsync(new() { UserId = user, CharacterData = new() { Id = "x", CharacterName = "aDA" } })).IsError);
        // A space at the end makes another name, which a database may see differently by default.
        // The id "x" is still free, since the character before it was refused.
        Assert.True(Finish(central.CreateCharacterAsync(new() { UserId = user, CharacterData = new() { Id = "x", CharacterName = "Ada " } })).IsSuccess);
        // Ids are compared with regard to case, unlike names, so "X" may stand beside "x".
        Assert.True(Finish(central.CreateCharacterAsync(new() { UserId = user, CharacterData = new() { Id = "X", CharacterName = "Eva" } })).IsSuccess);
        Assert.Equal(thai.Id, Finish(central.GetIdByCharacterNameAsync(new() { CharacterName = "ขวัญ" })).Response.Id);
        // The search ignores case as well, and both spellings come back as they were written.
        Assert.Equal(["Ada", "Ada "], Finish(central.FindCharactersAsync(new() { CharacterName = "ad" })).Response.List!.Select(found => found.characterName));
    }

    [Theory]
    [MemberData(nameof(Stores))]
    public void EverythingIsThereAgainAfterAStop(string store)
    {
        Start(store);
        var central = Join();
        var ada = MakeCharacter(central, MakeUser(central, "ada"), "Ada");
        var map = Join("meadow#1");
        Take(map, ada);
        // Fill overwrites these too, and with other ids the save would concern somebody else, so
        // they are put back afterwards.
        var (id, user) = (ada.Id, ada.UserId);
        Fill(ada);
        (ada.Id, ada.UserId, ada.CharacterName) = (id, user, "Ada");
        // The store writes the 77 itself. The save below brings another value from Fill, which
        // must not replace it.
        Assert.True(Finish(central.SetCharacterUnmuteTimeByNameAsync(new() { CharacterName = "ada", UnmuteTime = 77 })).IsSuccess);
        Assert.True(Finish(central.SetUserUnbanTimeByCharacterNameAsync(new() { CharacterName = "ada", UnbanTime = 78 })).IsSuccess);
        Finish(map.UpdateCharacterAsync(new() { CharacterData = ada, SummonBuffs = [new() { id = "b", dataId = 4 }] }));

        Service.StopServer();
        Assert.True(Service.StartServer());
        // With port 0 the service may come back on another port, so a new connection is needed.
        central = Join();
        var back = Read(central, ada);
        // These have other writers than the save.
        (ada.PartyId, ada.GuildId, ada.GuildRole, ada.SharedGuildExp, ada.UserGold, ada.UserCash, ada.UnmuteTime) = (0, 0, 0, 0, 0, 0, 77);
        (ada.LastUpdate, back.Summons[0].id) = (back.LastUpdate, ada.Summons[0].id);
        // Comparing the whole text also covers members that are added later: one that the store
        // forgets makes the two differ.
        Assert.Equal(Json.ToDatabaseJson(ada), Json.ToDatabaseJson(back));
        Assert.Equal(78, Finish(central.GetUserUnbanTimeAsync(new() { UserId = user })).Response.UnbanTime);
        Assert.Equal(["b"], Finish(central.GetSummonBuffsAsync(new() { CharacterId = id })).Response.SummonBuffs!.Select(buff => buff.id));
    }

    [Theory]
    [InlineData("damaged")]
    [InlineData("")]
    public void DamagedBuffsOfSummonsKeepNobodyOut(string stored)
    {
        Start("SQLite");
        var central = Join();
        var ada = MakeCharacter(central, MakeUser(central, "ada"), "Ada");
        // The bytes are written past the service, straight into the table. The connection is
        // closed before the service is asked.
        using (var connection = Service.Database!.Connect())
            connection.Execute("update characters set summonBuffs = @bytes", new { bytes = System.Text.Encoding.UTF8.GetBytes(stored) });
        var found = Finish(central.GetSummonBuffsAsync(new() { CharacterId = ada.Id }));
        Assert.True(found.IsSuccess);
        Assert.Empty(found.Response.SummonBuffs!);
    }

    [Theory]
    [MemberData(nameof(Stores))]
    public void AStoreHasOneServiceAndOneThatKnowsIt(string store)
    {
        Start(store);
        var second = new GameObject("Second").Add<DatabaseNetworkManager>();
        (second.Database, second.networkPort) = (Service.Database, 0);
        // Both have the same database, and the first is still running on it.
        Assert.False(second.StartServer());
        Service.StopServer();
        // Steps that a crash has left out are made up for, and a file is copied first.
        ChangeVersion(-5);
        // The store seems five steps behind, though its tables are up to date. Each step must
        // therefore bear being done again.
        Assert.True(second.StartServer());
        second.StopServer();
        // The folder need not exist with MariaDB, and nothing is copied there.
        var copies = Directory.Exists(AppFolders.Data) ? Directory.GetFiles(AppFolders.Data, "*.version*") : [];
        Assert.Equal(store == "SQLite" ? 1 : 0, copies.Length);
        // The copy holds as much as the store, so only its owner may read it. Windows has no such
        // modes, and asking for them would throw.
        if (store == "SQLite" && !OperatingSystem.IsWindows())
            Assert.Equal(UnixFileMode.UserRead | UnixFileMode.UserWrite, File.GetUnixFileMode(copies[0]));
        // Now the store is one step ahead of what the service knows, and it must leave it alone.
        ChangeVersion(1);
        Assert.False(second.StartServer());
        // The version fits again, so the refusal that follows comes from the address and the
        // secret alone.
        ChangeVersion(-1);
        (second.listenAddress, second.secret) = ("", "");
        Assert.False(second.StartServer());

        void ChangeVersion(int by)
        {
            using var connection = Service.Database!.Connect();
            // The number is changed by a difference, so the test needn't know the current version.
            connection.Execute("update counters set value = value + @by where name = 'schema'", new { by });
        }
    }
}
