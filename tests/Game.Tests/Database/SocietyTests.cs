/*
 * These tests cover data that several characters or servers share, where two of them may want the
 * same thing at once. Open sets the scene for each: Ada is held by the meadow, Ben by the cave,
 * and central only looks. The tests then let one server act, often against the other, and read the
 * result anew through a third connection. Who holds a character, a chest or a map decides what is
 * refused.
 */
using Dapper;

namespace Database;

/// <summary>What belongs to several characters or to the map: guilds, parties, storages, mail, buildings.</summary>
public class SocietyTests : ServiceTest
{
    /// <summary>
    /// The fields are filled by Open, which each test calls first.
    /// </summary>
    private DatabaseNetworkManager central = null!;
    private DatabaseNetworkManager meadow = null!;
    private DatabaseNetworkManager cave = null!;
    /// <summary>
    /// Ada and Ben are this side's copies. A change in the store doesn't reach them, so tests use
    /// Read to see it, and what is set here counts only once a save is kept.
    /// </summary>
    private PlayerCharacterData ada = null!;
    private PlayerCharacterData ben = null!;

    [Theory]
    [MemberData(nameof(Stores))]
    public void AGuildIsOneForAllItsMembers(string store)
    {
        Open(store);
        var guild = Finish(meadow.CreateGuildAsync(new() { GuildName = "Foxes", LeaderCharacterId = ada.Id })).Response.GuildData!;
        // Guild names are unique without regard to case. The refusal must leave Ben without a
        // guild, too.
        Assert.True(Finish(cave.CreateGuildAsync(new() { GuildName = "foxes", LeaderCharacterId = ben.Id })).IsError);
        Assert.Equal(0, Read(central, ben).GuildId);
        Assert.Equal(1, Finish(cave.FindGuildNameAsync(new() { GuildName = "FOXES" })).Response.FoundAmount);

        // The first argument names the member by whose right it is done. She needn't be on the
        // server that asks: the cave acts here for Ada, who is on the meadow.
        guild = Finish(cave.UpdateCharacterGuildAsync(
            ada.Id, new() { GuildId = guild.id, GuildRole = 3, SocialCharacterData = SocialCharacterData.Create(ben) })).Response.GuildData!;
        Assert.Equal((2, (byte)3, "Ben"), (guild.CountMember(), guild.GetMemberRole(ben.Id), guild.GetMember(ben.Id).characterName));
        Finish(cave.UpdateGuildRoleAsync(ada.Id, new() { GuildId = guild.id, GuildRole = 3, GuildRoleData = new() { roleName = "Cook", canInvite = true } }));
        Finish(cave.UpdateGuildLeaderAsync(ada.Id, new() { GuildId = guild.id, LeaderCharacterId = ben.Id }));
        // The guild has no gold yet, and its gold can't fall below 0.
        Assert.True(Finish(meadow.ChangeGuildGoldAsync(ada.Id, new() { GuildId = guild.id, ChangeAmount = -1 })).IsError);
        Assert.Equal(9, Finish(meadow.ChangeGuildGoldAsync(ada.Id, new() { GuildId = guild.id, ChangeAmount = 9 })).Response.GuildGold);
        // The first level costs 10, as Open has set it. Of the 15 it leaves 5 and makes level 2,
        // which brings one point for a skill.
        Assert.Equal((2, 5, 1), Progress(Finish(cave.IncreaseGuildExpAsync(new() { GuildId = guild.id, Exp = 15 })).Response.GuildData!));
        Assert.Equal(1, Finish(cave.AddGuildSkillAsync(ben.Id, new() { GuildId = guild.id, SkillId = 7 })).Response.GuildData!.GetSkillLevel(7));
        // The only point was spent on the line before.
        Assert.True(Finish(cave.AddGuildSkillAsync(ben.Id, new() { GuildId = guild.id, SkillId = 7 })).IsError);

        // A save knows nothing of the guild.
        Finish(meadow.UpdateCharacterAsync(new() { CharacterData = ada }));
        // Ada's copy dates from before the guild, yet saving it hasn't taken her out. Her role is
        // 5 since she handed the lead to Ben.
        Assert.Equal((guild.id, (byte)5), (Read(central, ada).GuildId, Read(central, ada).GuildRole));
        guild = Finish(central.ReadGuildAsync(new() { GuildId = guild.id })).Response.GuildData!;
        // Read by a third server, the guild shows what both maps have done to it; the skill point
        // is 0 because it was spent.
        Assert.Equal((ben.Id, 9, "Cook", 1, 0), (guild.leaderId, guild.gold, guild.GetRole(3).roleName, guild.GetSkillLevel(7), guild.skillPoint));
        Finish(cave.DeleteGuildAsync(ben.Id, new() { GuildId = guild.id }));
        var benId = Finish(central.GetUserIdByCharacterNameAsync(new() { CharacterName = ben.CharacterName })).Response.UserId;
        // What a guild owns isn't lost with it: its 9 gold reach the last leader by mail, which
        // goes to his user and not to the character.
        var letter = Assert.Single(Finish(central.MailListAsync(new() { UserId = benId })).Response.List!);
        Assert.Equal(9, Finish(central.GetMailAsync(new() { MailId = letter.Id, UserId = benId })).Response.Mail!.Gold);
        Assert.Equal((0, null), (Read(central, ada).GuildId, Finish(central.ReadGuildAsync(new() { GuildId = guild.id })).Response.GuildData));

        static (int, int, int) Progress(GuildData guild) => (guild.level, guild.exp, guild.skillPoint);
    }

    [Theory]
    [MemberData(nameof(Stores))]
    public void WhoAppliesToGuildsJoinsOne(string store)
    {
        Open(store);
        var foxes = Finish(meadow.CreateGuildAsync(new() { GuildName = "Foxes", LeaderCharacterId = ada.Id })).Response.GuildData!.id;
        var found = Finish(cave.FindGuildsAsync(new() { GuildName = "fo", FieldOptions = GuildListFieldOptions.CurrentMembers })).Response.List!.Single();
        Assert.Equal((foxes, "Foxes", 1), (found.Id, found.GuildName, found.CurrentMembers));
        // A name is found by its beginning, not by any part of it.
        Assert.Empty(Finish(cave.FindGuildsAsync(new() { GuildName = "oxes" })).Response.List!);

        var wish = new GuildApplicationReq { GuildId = foxes, CharacterId = ben.Id };
        // Nobody can be taken in who hasn't applied, even by the leader.
        Assert.True(Finish(meadow.AcceptGuildApplicationAsync(ada.Id, wish)).IsError);
        // Ben is in the cave, so the meadow can't apply in his name. The next line fails for
        // another reason: there is no such guild.
        Assert.True(Finish(meadow.CreateGuildApplicationAsync(wish)).IsError);
        Assert.True(Finish(cave.CreateGuildApplicationAsync(wish with { GuildId = foxes + 1 })).IsError);
        Assert.True(Finish(cave.CreateGuildApplicationAsync(wish)).IsSuccess);
        // Applying again is no error, but it leaves a single entry, as the list shows.
        Assert.True(Finish(cave.CreateGuildApplicationAsync(wish)).IsSuccess);
        Assert.Equal(["Ben"], Applicants());
        Finish(meadow.DeleteGuildApplicationAsync(ada.Id, wish));
        Assert.Empty(Applicants());

        Finish(cave.CreateGuildApplicationAsync(wish));
        Assert.Equal(2, Finish(meadow.AcceptGuildApplicationAsync(ada.Id, wish)).Response.GuildData!.CountMember());
        // Accepting has used up the application, so a second answer to it finds nothing.
        Assert.True(Finish(meadow.AcceptGuildApplicationAsync(ada.Id, wish)).IsError);
        Assert.Equal((foxes, 0), (Read(central, ben).GuildId, Applicants().Count()));

        IEnumerable<string> Applicants() =>
            Finish(meadow.ReadGuildApplicationsAsync(new() { GuildId = foxes })).Response.List!.Select(applicant => applicant.characterName);
    }

    [Theory]
    [MemberData(nameof(Stores))]
    public void MembersOnTwoMapsHelpAndFetchOnce(string store)
    {
        Open(store);
        (Game.SocialSystemSetting.MaxPlayerItemHelpCount, Game.SocialSystemSetting.RequestItemHelpCountToSuccess) = (1, 1);
        var id = Finish(meadow.CreateGuildAsync(new() { GuildName = "Foxes", LeaderCharacterId = ada.Id })).Response.GuildData!.id;
        Finish(cave.UpdateCharacterGuildAsync(ada.Id, new() { GuildId = id, SocialCharacterData = SocialCharacterData.Create(ben) }));
        Ask(meadow, ada, Time.UtcNow.AddMinutes(-1));
        Ask(cave, ben, Time.UtcNow);
        // This copy is kept as it is before anybody helps, to be sent later as the outdated state
        // of another map.
        var copy = Read();
        // Both sent their request with number 1. The store numbers them itself, in the order they
        // came, so two maps can't claim the same number.
        Assert.Equal([(1, ada.Id), (2, ben.Id)], copy.Select(request => (request.RequestId, request.CharacterId)));

        // Ada can't fetch what nobody has helped with, and she can't help herself.
        Assert.Equal((false, false), (Fetch(meadow, ada, 1), Help(meadow, ada, 1)));
        // One help for each player is allowed and one is enough, so Ben's first completes the
        // request and his second is refused.
        Assert.Equal((true, false), (Help(cave, ben, 1), Help(cave, ben, 1)));
        // Only she who asked can fetch, and only once.
        Assert.Equal((false, true, false), (Fetch(cave, ben, 1), Fetch(meadow, ada, 1), Fetch(meadow, ada, 1)));
        // Another map still has it as it was, and some days later nobody knows of it.
        Assert.True(Finish(cave.UpdateGuildHelpAsync(new() { GuildId = id, HelpDatas = copy })).IsSuccess);
        // The outdated copy shows the request as not yet fetched. If the store believed it, she
        // could be given the things twice.
        Assert.False(Fetch(meadow, ada, 1));
        Step(1, 3 * 86_400);
        Finish(cave.UpdateGuildHelpAsync(new() { GuildId = id }));
        Finish(cave.UpdateGuildHelpAsync(new() { GuildId = id, HelpDatas = copy }));
        // Ada's request has been forgotten after three days, and the old copy sent once more
        // doesn't bring it back. Ben's was never fulfilled and is still there.
        Assert.Equal(ben.Id, Assert.Single(Read()).CharacterId);

        GuildRequestHelpData[] Read() => Finish(central.ReadGuildHelpAsync(new() { GuildId = id })).Response.HelpDatas;

        bool Help(IDatabaseClient map, PlayerCharacterData helper, int request) =>
            Finish(map.HelpGuildAsync(new() { GuildId = id, CharacterId = helper.Id, RequestIds = [request] })).IsSuccess;

        bool Fetch(IDatabaseClient map, PlayerCharacterData asker, int request) =>
            Finish(map.CollectGuildHelpAsync(new() { GuildId = id, CharacterId = asker.Id, RequestId = request })).IsSuccess;

        void Ask(IDatabaseClient map, PlayerCharacterData character, DateTime time)
        {
            // Both use the same number on purpose, as maps that know nothing of each other would.
            var request = new GuildRequestHelpData { RequestId = 1, CharacterId = character.Id, RequestTime = time };
            request.InitPayload(new GuildRequestItemPayload { ItemDataId = Stone.DataId });
            Assert.True(Finish(map.UpdateGuildHelpAsync(new() { GuildId = id, HelpDatas = [request] })).IsSuccess);
        }
    }

    [Theory]
    [MemberData(nameof(Stores))]
    public void APartyHasItsMembersAndNoMore(string store)
    {
        Open(store);
        // Ada and Ben fill the party, so Eva is one too many.
        Game.SocialSystemSetting.maxPartyMember = 2;
        var party = Finish(meadow.CreatePartyAsync(new() { LeaderCharacterId = ada.Id, ShareItem = true })).Response.PartyData!;
        Assert.True(Join(ben).IsSuccess);
        var eva = MakeCharacter(central, ada.UserId, "Eva");
        // The cave has to hold her first, so that the refusal below can only come from the full
        // party.
        Take(cave, eva);
        Assert.True(Join(eva).IsError);
        party = Finish(cave.UpdatePartyLeaderAsync(ada.Id, new() { PartyId = party.id, LeaderCharacterId = ben.Id })).Response.PartyData!;
        // A new leader changes neither the members nor what is shared.
        Assert.Equal((ben.Id, 2, false, true), (party.leaderId, party.CountMember(), party.shareExp, party.shareItem));
        // Ben leads now, and it is by his right that Ada is removed, though the cave doesn't hold
        // her.
        Finish(cave.ClearCharacterPartyAsync(ben.Id, new() { PartyId = party.id, CharacterId = ada.Id }));
        Assert.Equal((0, party.id), (Read(central, ada).PartyId, Read(central, ben).PartyId));

        // This hides the Join of the base class, which would add a server. It reads the variable
        // party at each call, so it has to be called after the party is made.
        DatabaseApiResult<PartyResp> Join(PlayerCharacterData character) =>
            Finish(cave.UpdateCharacterPartyAsync(ada.Id, new() { PartyId = party.id, SocialCharacterData = SocialCharacterData.Create(character) }));
    }

    [Theory]
    [MemberData(nameof(Stores))]
    public void AStorageIsOpenForOneAtATimeAndSavedWithIt(string store)
    {
        Open(store);
        var guild = Finish(meadow.CreateGuildAsync(new() { GuildName = "Foxes", LeaderCharacterId = ada.Id })).Response.GuildData!.id;
        Finish(cave.UpdateCharacterGuildAsync(ada.Id, new() { GuildId = guild, GuildRole = 1, SocialCharacterData = SocialCharacterData.Create(ben) }));
        // Ben's role doesn't allow the chest yet; GiveChest changes that for role 1.
        Assert.True(Finish(cave.ReadStorageItemsAsync(new() { StorageType = StorageType.Guild, StorageOwnerId = $"{guild}", ReserverId = ben.Id })).IsError);
        GiveChest(guild);
        // Looking reserves the chest for Ada until it is given up, so Ben is turned away even
        // though his role allows it now.
        Assert.Empty(Look(meadow, ada).StorageItems!);
        Assert.Equal(UITextKeys.UI_ERROR_OTHER_GUILD_MEMBER_ACCESSING_STORAGE, Look(cave, ben).Error);
        // Whoever doesn't have the chest open can't write it, neither directly nor along with a
        // character, as the next line tries.
        Assert.True(Finish(cave.UpdateStorageItemsAsync(new() { StorageType = StorageType.Guild, StorageOwnerId = $"{guild}" })).IsError);
        Assert.True(Finish(cave.UpdateCharacterAsync(new() { CharacterData = ben, StorageItems = [] })).IsError);

        var items = new List<CharacterItem> { CharacterItem.Create(Stone, 1, 5) };
        // The request doesn't say which storage is meant. The items go to the one that Ada has
        // open, in one piece with her own save, so that nothing is in both places or in neither.
        Assert.True(Finish(meadow.UpdateCharacterAsync(new() { CharacterData = ada, StorageItems = items })).IsSuccess);
        items[0].amount = 4;
        // The last write gives the chest up as well. Ben can open it at once and finds the 4 that
        // were written last, not the 5 from before.
        Assert.True(Finish(meadow.UpdateStorageItemsAsync(
            new() { StorageType = StorageType.Guild, StorageOwnerId = $"{guild}", StorageItems = items, DeleteStorageReservation = true })).IsSuccess);
        Assert.Equal(4, Look(cave, ben).StorageItems!.Single().amount);

        // Who leaves closes it.
        Assert.True(Finish(cave.UpdateCharacterAsync(new() { CharacterData = ben, DeleteStorageReservation = true })).IsSuccess);
        // Ben had the chest open and never closed it. His last save did that, or it would stay
        // shut for the others.
        Assert.Equal(UITextKeys.NONE, Look(meadow, ada).Error);

        ReadStorageItemsResp Look(IDatabaseClient map, PlayerCharacterData character) =>
            Finish(map.ReadStorageItemsAsync(new() { StorageType = StorageType.Guild, StorageOwnerId = $"{guild}", ReserverId = character.Id })).Response;
    }

    [Theory]
    [MemberData(nameof(Stores))]
    public void AMailGivesWhatItBringsOnce(string store)
    {
        Open(store);
        var mail = new Mail { Title = "Bread", Gold = 5, Items = { CharacterItem.Create(Stone, 1, 3) } };
        Assert.Equal(UITextKeys.UI_ERROR_MAIL_SEND_NO_RECEIVER, Finish(cave.SendMailAsync(new() { ReceiverId = "nobody", Mail = mail })).Response.Error);
        Assert.True(Finish(cave.SendMailAsync(new() { ReceiverId = ada.UserId, Mail = mail })).IsSuccess);
        // The answer to sending isn't used for the id, so the mail is looked up in her list by its
        // title.
        var id = Finish(meadow.MailListAsync(new() { UserId = ada.UserId, OnlyNewMails = true })).Response.List!.Single(entry => entry.Title == "Bread").Id;
        Assert.Equal(1, Finish(meadow.GetMailNotificationAsync(new() { UserId = ada.UserId })).Response.NotificationCount);
        Assert.True(Finish(meadow.UpdateReadMailStateAsync(new() { MailId = id, UserId = ada.UserId })).Response.Mail!.IsRead);
        // The number of a mail is not enough: it must belong to the user who asks.
        Assert.Equal(UITextKeys.UI_ERROR_MAIL_READ_NOT_ALLOWED,
            Finish(cave.UpdateReadMailStateAsync(new() { MailId = id, UserId = ben.UserId })).Response.Error);
        // What it brings hasn't been claimed yet and would be lost with it. After the claim the
        // same call succeeds.
        Assert.Equal(UITextKeys.UI_ERROR_MAIL_DELETE_NOT_ALLOWED, Delete());

        // Both servers give her the things and ask in the same frame; only one of them may keep that.
        Assert.Equal(3, Finish(Claim()).Response.Mail!.Items.Single().amount);
        ada.Gold = 999;
        // Both are sent before either is waited for. The second claim is refused, and the save
        // from the same frame with it, so things handed out twice don't last: her gold stays at
        // 100 and doesn't become 999.
        var (save, second) = (meadow.UpdateCharacterAsync(new() { CharacterData = ada }), Claim());
        Assert.Equal((true, UITextKeys.UI_ERROR_MAIL_CLAIM_ALREADY_CLAIMED), (Finish(save).IsError, Finish(second).Response.Error));
        Assert.Equal(100, Read(central, ada).Gold);
        Assert.Equal(UITextKeys.NONE, Delete());
        Assert.Empty(Finish(meadow.MailListAsync(new() { UserId = ada.UserId })).Response.List!);

        Task<DatabaseApiResult<UpdateClaimMailItemsStateResp>> Claim() => meadow.UpdateClaimMailItemsStateAsync(new() { MailId = id, UserId = ada.UserId });

        UITextKeys Delete() => Finish(meadow.UpdateDeleteMailStateAsync(new() { MailId = id, UserId = ada.UserId })).Response.Error;
    }

    [Theory]
    [MemberData(nameof(Stores))]
    public void NobodyIsFloodedWithMail(string store)
    {
        Open(store);
        var sent = Enumerable.Range(0, 21).Select(_ => Send(ben.UserId)).ToArray();
        // Twenty unread mails from one sender to one receiver are kept, and the next is refused.
        Assert.Equal((20, UITextKeys.UI_ERROR_MAIL_SEND_NOT_ALLOWED), (sent.Count(error => error == UITextKeys.NONE), sent[^1]));
        // The limit counts for one sender, so it doesn't keep mail from somebody else away.
        Assert.Equal(UITextKeys.NONE, Send(""));
        var first = Finish(meadow.MailListAsync(new() { UserId = ada.UserId })).Response.List!.First(entry => entry.SenderName == ben.UserId).Id;
        // Only unread mails count. Once she has read one, Ben can send another.
        Finish(meadow.UpdateReadMailStateAsync(new() { MailId = first, UserId = ada.UserId }));
        Assert.Equal(UITextKeys.NONE, Send(ben.UserId));

        UITextKeys Send(string sender) =>
            Finish(cave.SendMailAsync(new() { ReceiverId = ada.UserId, Mail = new() { SenderId = sender, SenderName = sender, Title = "Hello" } }))
                .Response.Error;
    }

    [Theory]
    [MemberData(nameof(Stores))]
    public void BuildingsAreWrittenByTheMapThatReadThemLast(string store)
    {
        Open(store);
        // Reading isn't just a look: it makes the meadow the one that may write the buildings of
        // this map and channel.
        Assert.Empty(Look(meadow));
        var house = new BuildingSaveData { Id = "house", CurrentHp = 5, Rotation = new(0, 90, 0), LockPassword = "1234" };
        Assert.True(Finish(meadow.CreateBuildingAsync(new() { ChannelId = "1", MapName = "Meadow", BuildingData = house })).IsSuccess);
        Assert.Equal((5, "1234"), Look(cave).Select(found => (found.CurrentHp, found.LockPassword)).Single());
        // The cave has read them since, so the meadow is outdated and would overwrite what it
        // doesn't know.
        Assert.True(Finish(meadow.UpdateBuildingAsync(new() { ChannelId = "1", MapName = "Meadow", BuildingData = house })).IsError);
        // The building and what lies in it are sent in one request, so they can't come apart.
        Assert.True(Finish(cave.UpdateBuildingAsync(
            new() { ChannelId = "1", MapName = "Meadow", BuildingData = house, StorageItems = [CharacterItem.Create(Stone, 1, 2)] })).IsSuccess);
        var chest = new ReadStorageItemsReq { StorageType = StorageType.Building, StorageOwnerId = "house" };
        Assert.Equal(2, Finish(cave.ReadStorageItemsAsync(chest)).Response.StorageItems!.Single().amount);
        Finish(cave.DeleteBuildingAsync(new() { ChannelId = "1", MapName = "Meadow", BuildingId = "house" }));
        // The storage goes with its building; otherwise a later one with the same id would find
        // the old things.
        Assert.Empty(Finish(cave.ReadStorageItemsAsync(chest)).Response.StorageItems!);

        List<BuildingSaveData> Look(IDatabaseClient map) => Finish(map.ReadBuildingsAsync(new() { ChannelId = "1", MapName = "Meadow" })).Response.List!;
    }

    [Theory]
    [MemberData(nameof(Stores))]
    public void AServerWhoseTimeIsOverStillHasOneMemberAtTheChest(string store)
    {
        Open(store);
        var eva = MakeCharacter(central, MakeUser(central, "eva"), "Eva");
        // Eva is on the same server as Ada, so both ask through one connection, and only the
        // reservation can keep them apart.
        Take(meadow, eva);
        var guild = Finish(meadow.CreateGuildAsync(new() { GuildName = "Owls", LeaderCharacterId = ada.Id })).Response.GuildData!.id;
        Finish(meadow.UpdateCharacterGuildAsync(ada.Id, new() { GuildId = guild, GuildRole = 1, SocialCharacterData = SocialCharacterData.Create(eva) }));
        GiveChest(guild);
        Assert.Equal(UITextKeys.NONE, Ask(ada));
        Join("meadow#2"); // it was believed to be dead
        // The first meadow counts as gone now, but it still runs and asks. Its claim being over
        // must not open the chest for a second member while Ada is at it.
        Assert.Equal(UITextKeys.UI_ERROR_OTHER_GUILD_MEMBER_ACCESSING_STORAGE, Ask(eva));

        UITextKeys Ask(PlayerCharacterData member) =>
            Finish(meadow.ReadStorageItemsAsync(new() { StorageType = StorageType.Guild, StorageOwnerId = $"{guild}", ReserverId = member.Id })).Response.Error;
    }

    [Theory]
    [MemberData(nameof(Stores))]
    public void AMapIsOpenWithoutItsDamagedBuildings(string store)
    {
        Open(store);
        var first = new ReadBuildingsReq { ChannelId = "1", MapName = "Meadow" };
        // A server has to read a map before it may write to it.
        Finish(meadow.ReadBuildingsAsync(first));
        // None of these buildings exists yet. An update creates what it doesn't find.
        foreach (var id in (string[])["house", "hut", "chest"])
            Assert.True(Finish(
                meadow.UpdateBuildingAsync(new()
                {
                    ChannelId = "1",
                    MapName = "Meadow",
                    BuildingData = new() { Id = id },
                    StorageItems = [CharacterItem.Create(Stone, 1, 2)]
                })).IsSuccess);
        using var rows = Service.Database!.Connect();
        // The hut itself can't be read any more; of the chest only the contents are damaged, in
        // another table.
        rows.Execute("update buildings set data = @damaged where id = 'hut'", new { damaged = new byte[] { 7, 7, 7 } });
        rows.Execute("update storages set items = @damaged where storageOwnerId = 'chest'", new { damaged = new byte[] { 7, 7, 7 } });
        // The chest is left out as well. Shown as empty, it would be saved as empty, and the
        // damaged contents would be gone for good.
        Assert.Equal("house", Finish(meadow.ReadBuildingsAsync(first)).Response.List!.Single().Id);
        // All three are still in the table, so leaving them out of the answer deletes nothing.
        Assert.Equal(3, rows.ExecuteScalar<int>("select count(*) from buildings"));
    }

    [Theory]
    [MemberData(nameof(Stores))]
    public void ChestsOfAMapHoldOtherThingsOnEachChannel(string store)
    {
        Open(store);
        // From a time when they shared them.
        using var rows = Service.Database!.Connect();
        // The row is written past the service, with the bare id as the owner and no word of a
        // channel.
        rows.Execute("insert into storages (storageType, storageOwnerId, reserverId, items) values (3, '12', '', @items)",
            new { items = StoreForms.Pack([CharacterItem.Create(Stone, 1, 9)]) });
        // An object of the scene has the same id on every channel, so the id alone can't tell two
        // chests apart.
        var chest = new BuildingSaveData { Id = "12", IsSceneObject = true };
        foreach (var channel in (string[])["1", "2"])
        {
            Finish(meadow.ReadBuildingsAsync(new() { ChannelId = channel, MapName = "Meadow" }));
            Finish(meadow.UpdateBuildingAsync(new() { ChannelId = channel, MapName = "Meadow", BuildingData = chest }));
            // It is read again after the building was saved, as a map that starts anew would do.
            Finish(meadow.ReadBuildingsAsync(new() { ChannelId = channel, MapName = "Meadow" }));
        }
        // The first channel takes over the 9 old things and the second begins with none. If both
        // got them, they would be doubled.
        Assert.Equal((9, 0), (Count("1"), Count("2")));
        Finish(meadow.UpdateBuildingAsync(
            new() { ChannelId = "2", MapName = "Meadow", BuildingData = chest, StorageItems = [CharacterItem.Create(Stone, 1, 4)] }));
        // A write on one channel leaves the other as it was.
        Assert.Equal((9, 4), (Count("1"), Count("2")));

        // The owner is built from channel, map and building by the service's own method, so the
        // test looks where the service has put the things.
        int Count(string channel) => Finish(meadow.ReadStorageItemsAsync(new()
        {
            StorageType = StorageType.Building,
            StorageOwnerId = DatabaseNetworkManager.FindStorageOwner(channel, "Meadow", chest),
        })).Response.StorageItems!.Sum(item => item.amount);
    }

    [Theory]
    [MemberData(nameof(Stores))]
    public void WhatACharacterHasBesidesItsSave(string store)
    {
        Open(store);
        Finish(meadow.CreateFriendAsync(ada.Id, new() { Character1Id = ada.Id, Character2Id = ben.Id, State = FriendStates.Request }));
        Assert.Equal(1, Finish(cave.GetFriendRequestNotificationAsync(new() { CharacterId = ben.Id })).Response.NotificationCount);
        // The friendship is stored from Ada to Ben. ReadById2 searches by the second of them,
        // which is how Ben learns who has asked him.
        Assert.Equal(["Ada"], Finish(cave.ReadFriendsAsync(new() { CharacterId = ben.Id, ReadById2 = true, State = FriendStates.Request }))
            .Response.List!.Select(found => found.characterName));
        // The one who was asked may delete it, too. The two ids keep the order in which it was
        // made.
        Finish(cave.DeleteFriendAsync(ben.Id, new() { Character1Id = ada.Id, Character2Id = ben.Id }));
        Assert.Empty(Finish(meadow.ReadFriendsAsync(new() { CharacterId = ada.Id, State = FriendStates.Request })).Response.List!);

        Finish(meadow.SetUserDailyAsync(new() { CharacterId = ada.Id, RequestCount = 2, ReceivedHelpRewardCount = 3 }));
        Assert.Equal((2, 3), Count());
        Finish(meadow.UpdateBuildHomeAsync(new() { CharacterId = ada.Id, RoomId = 7, CompletedTime = 1L << 40 }));
        var home = Finish(meadow.GetBuildHomeDataAsync(new() { CharacterId = ada.Id })).Response;
        // The time of 1L << 40 doesn't fit into 32 bits, so this fails if it is cut short on the
        // way or in the table.
        Assert.Equal((7, 1L << 40, 0L), (home.RoomId, home.CompletedTime, home.LastClaimTime));
        Step(1, 86_400);
        // Nobody has set them back: counts from another day are read as 0.
        Assert.Equal((0, 0), Count());

        Game.dailyRewardCalendar = new() { days = [new() { item = Stone, passItem = Stone }] };
        // The calendar has a single day, and a reward can be claimed once, so the second call
        // fails.
        Assert.Equal((true, false), (Claim(), Claim()));
        Assert.Single(Finish(meadow.GetDailyTaskListAsync(new() { UserId = ada.UserId })).Response.DailyRewardList!, day => day.isClaimed);

        bool Claim() => Finish(meadow.GetDailyTaskClaimAsync(new() { UserId = ada.UserId })).IsSuccess;

        (int, int) Count()
        {
            var daily = Finish(meadow.GetUserDailyAsync(new() { CharacterId = ada.Id })).Response;
            return (daily.RequestCount, daily.ReceivedHelpRewardCount);
        }
    }

    /// <summary>
    /// The meadow asks by Ada's right, so she must lead the guild. It replaces role 1, which tests
    /// give to the members who are to use the chest.
    /// </summary>
    private void GiveChest(int guild) => Finish(meadow.UpdateGuildRoleAsync(
        ada.Id, new() { GuildId = guild, GuildRole = 1, GuildRoleData = new() { roleName = "Cook", canUseStorage = true } }));

    // Ada is on the meadow, Ben in the cave.
    private void Open(string store)
    {
        // Going from level 1 to 2 takes 10, the next level 20. It is set before the service
        // starts.
        Game.SocialSystemSetting.GuildExpTree = [10, 20];
        Start(store);
        (central, meadow, cave) = (Join(), Join("meadow#1"), Join("cave#1"));
        (ada, ben) = (MakeCharacter(central, MakeUser(central, "ada"), "Ada"), MakeCharacter(central, MakeUser(central, "ben"), "Ben"));
        // From here on only the meadow can save Ada and only the cave Ben; a test that mixes them
        // up is refused.
        Take(meadow, ada);
        Take(cave, ben);
    }
}
