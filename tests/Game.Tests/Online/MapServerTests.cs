/*
 * Drives a running map server through its players' requests: entering, saving, gold, warps,
 * guilds, friends, parties, letters, storages and fighting. A request goes out through
 * LightPlayer.Ask and is carried to its answer by Run. The result is then looked for in up to
 * three places: the answer's message, the character in the map's world, and the database by way of
 * Read. Where another map server is needed, a TestServer linked to the central server plays it, or
 * the test changes the database behind the map's back. What happens in the background is awaited
 * with Until.
 */
using Dapper;
using Engine.Net;
using Torvane.MMO;

namespace Online;

public sealed class MapServerTests : MapServerTest
{
    /// <summary>
    /// The message alone tells how it went: NONE if the gold was moved, or else the reason why not.
    /// </summary>
    private UITextKeys Deposit(LightPlayer player, int gold) =>
        Run(player.Ask<RequestDepositUserGoldMessage, ResponseDepositUserGoldMessage>(GameNetworkingConsts.DepositUserGold, new() { gold = gold })).message;

    private UITextKeys Withdraw(LightPlayer player, int gold) =>
        Run(player.Ask<RequestWithdrawUserGoldMessage, ResponseWithdrawUserGoldMessage>(GameNetworkingConsts.WithdrawUserGold, new() { gold = gold })).message;

    /// <summary>
    /// Both false tries are half right: the first has Ada's user and character with a wrong token,
    /// the second her user and token with Bob's character. Ada herself comes last, which also shows
    /// that the refusals haven't shut her out.
    /// </summary>
    [Fact]
    public void NobodyEntersAsSomebodyElse()
    {
        var (ada, bob) = (MakePlayer("Ada"), MakePlayer("Bob"));
        Assert.False(Run(Return(ada.UserId, ada.CharacterId, "wrong").Enter(Map.Server.Port)));
        Assert.False(Run(Return(ada.UserId, bob.CharacterId, "Ada").Enter(Map.Server.Port)));
        Assert.True(Run(ada.Enter(Map.Server.Port)));
        Assert.Equal((ada.UserId, "Ada"), (ada.Character!.UserId, ada.Character.CharacterName));
    }

    [Fact]
    public void WhoComesTwiceAtOnceIsThereOnce()
    {
        var ada = MakePlayer("Ada");
        // All three connections are under way before Run polls any of them, so their entries
        // overlap. Which of them is let in is left open; what counts is that a single character
        // stands in the world.
        var twins = Enumerable.Range(0, 3).Select(_ => Return(ada.UserId, ada.CharacterId, "Ada").Enter(Map.Server.Port)).ToArray();
        Run(Task.WhenAll(twins));
        Assert.Single(Scenes.FindAll<BasePlayerCharacterEntity>());
        // Nor does one connection bring two.
        var bob = Enter("Bob");
        // Bob's connection is used with Cid's identity. The refusal mustn't leave a character
        // behind either, so the count stays at Ada and Bob.
        Assert.False(Run(bob.EnterAs(MakePlayer("Cid"))));
        Assert.Equal(2, Scenes.FindAll<BasePlayerCharacterEntity>().Length);
    }

    /// <summary>
    /// The stored character holds two things that don't fit the game's data: a skill with id 1 at
    /// level 3, and bread worn as equipment. On entering, the three levels come back as 3 skill
    /// points and the bread moves to the bag, while the skill from the book stays.
    /// </summary>
    [Fact]
    public void WhatAnUpdateHasChangedIsGivenBack()
    {
        var bread = GameInstance.Items.Values.First(item => item is not IEquipmentItem);
        var book = GameInstance.Items.Values.OfType<SkillLearnItem>().First().UsingSkill!;
        var ada = MakePlayer("Ada", change: character =>
        {
            character.Skills = [CharacterSkill.Create(1, 3), CharacterSkill.Create(book, 1)];
            character.EquipItems = [CharacterItem.Create(bread)];
        });
        Assert.True(Run(ada.Enter(Map.Server.Port)));
        var character = ada.Character!;
        Assert.Equal((3f, true), (character.SkillPoint, character.IndexOfSkill(book.DataId) >= 0));
        Assert.Empty(character.EquipItems);
        Assert.True(character.IndexOfNonEquipItem(bread.DataId) >= 0);
    }

    [Fact]
    public void WhoIsGoneIsSavedAndFree()
    {
        var ada = Enter("Ada");
        // Without this the wait for her absence below could end at once, before the central server
        // has ever heard of her.
        Until(() => Central.MapContainsUser(ada.UserId), "the central server doesn't hear of it");
        ada.Character!.Gold = 7;
        ada.Leave();
        Until(() => !Central.MapContainsUser(ada.UserId), "the character stays");
        Assert.Equal(7, Read(ada).Gold);
        var other = Join(DatabaseNetworkManager.MakeHolderName("other"));
        // The cache is passed over, so the character comes from the store. With this reading the
        // other holder has it, which is what keeps Ada out further down.
        Assert.True(Run(other.ReadCharacterAsync(new() { UserId = ada.UserId, CharacterId = ada.CharacterId, ForceClearCache = true })).IsSuccess);
        // Entering waits for a character that is held elsewhere. The limit is lowered so that the
        // refusal comes soon.
        Map.longestTaking = 0.5;
        Assert.False(Run(Return(ada.UserId, ada.CharacterId, "Ada").Enter(Map.Server.Port)));
    }

    /// <summary>
    /// Ada starts with 100. Depositing 60 leaves 40 in hand and 60 in the bank, so another 60 is
    /// too much, and a negative sum is refused as invalid. Withdrawing 10 makes it 50 and 50, which
    /// the database must show as well.
    /// </summary>
    [Fact]
    public void GoldGoesToTheBankAndBack()
    {
        var ada = Enter("Ada");
        Assert.Equal(UITextKeys.NONE, Deposit(ada, 60));
        Assert.Equal((40, 60), (ada.Character!.Gold, ada.Character.UserGold));
        Assert.Equal(UITextKeys.UI_ERROR_NOT_ENOUGH_GOLD_TO_DEPOSIT, Deposit(ada, 60));
        Assert.Equal(UITextKeys.UI_ERROR_INVALID_DATA, Deposit(ada, -5));
        Assert.Equal(UITextKeys.NONE, Withdraw(ada, 10));
        var saved = Read(ada);
        Assert.Equal((50, 50, 50, 50), (ada.Character.Gold, ada.Character.UserGold, saved.Gold, saved.UserGold));
        // Somebody else has emptied it meanwhile.
        Assert.True(Run(Database.ChangeGoldAsync(new() { UserId = ada.UserId, ChangeAmount = -50 })).IsSuccess);
        // The character still shows 50 in the bank while the database has 0. The database decides:
        // the withdrawal fails, and the gold in hand stays at 50 rather than rising to 70.
        Assert.Equal(UITextKeys.UI_ERROR_INTERNAL_SERVER_ERROR, Withdraw(ada, 20));
        Assert.Equal(50, ada.Character.Gold);
    }

    [Fact]
    public void AFareComesBackIfTheOtherMapCantBeOpened()
    {
        // Nothing here can open a second map, so the warp ends when this time is up. Half a second
        // keeps the test short.
        Map.mapSpawnMillisecondsTimeout = 500;
        var ada = Enter("Ada").Character!;
        // It has to be a map with a scene of its own and not the present one, or there would be no
        // need for a warp to another server.
        var other = GameInstance.MapInfos.Values.First(map => map.IsSceneSet() && map.Id != BaseGameNetworkManager.CurrentMapInfo!.Id);
        var ferry = new NpcDialog { type = NpcDialogType.Warp, warpMap = other, confirmRequirement = new() { gold = 10 } };
        ferry.GoToNextDialog(ada, NpcDialog.CONFIRM_MENU_INDEX).Forget();
        // The fare of 10 is taken before the first wait inside the dialog, so 90 can be seen
        // without a step between. It returns once the warp has failed.
        Assert.Equal((true, 90), (ada.IsWarping, ada.Gold));
        Until(() => !ada.IsWarping, "she is still on her way");
        Assert.Equal(100, ada.Gold);

        // Nor does she wait for the way home where she died.
        (ada.RespawnMapName, ada.CurrentHp) = (other.Id, 0);
        var start = BaseGameNetworkManager.CurrentMapInfo!.StartPosition;
        // She is put 40 away from the start, so that finding her within 10 of it afterwards proves
        // that Respawn has moved her.
        ada.Teleport(start + new Vector3(40, 0, 0), Quaternion.Identity, false);
        GameInstance.ServerCharacterHandlers!.Respawn(0, ada);
        // Her home is on the other map, so that warp is under way, yet she already stands at the
        // start of this one.
        Assert.True(ada.IsWarping);
        Assert.InRange(Vector3.Distance(ada.EntityTransform.Position, start), 0, 10);
        // She dies again while the first way home is still open. Respawn has to help her here too
        // and not wait for that warp to end.
        ada.Teleport(start + new Vector3(40, 0, 0), Quaternion.Identity, false);
        ada.CurrentHp = 0;
        GameInstance.ServerCharacterHandlers!.Respawn(0, ada);
        Assert.InRange(Vector3.Distance(ada.EntityTransform.Position, start), 0, 10);
    }

    /// <summary>
    /// As above the warp takes 10 gold, but here the connection ends before the warp does. The
    /// character then leaves the world, so the fare has to be given back in what is saved, not just
    /// in what the map holds.
    /// </summary>
    [Fact]
    public void WhoIsLostOnTheWayHasHisFareBack()
    {
        var ada = Enter("Ada");
        var other = GameInstance.MapInfos.Values.First(map => map.IsSceneSet() && map.Id != BaseGameNetworkManager.CurrentMapInfo!.Id);
        new NpcDialog { type = NpcDialogType.Warp, warpMap = other, confirmRequirement = new() { gold = 10 } }
            .GoToNextDialog(ada.Character!, NpcDialog.CONFIRM_MENU_INDEX).Forget();
        Assert.Equal(90, ada.Character!.Gold);
        ada.Leave();
        Until(() => !Map.ServerUserHandlers!.TryGetPlayerCharacterById(ada.CharacterId, out _), "she is still here");
        // Her leaving the world and the last saving aren't one moment, so the database is asked
        // again until it shows the full 100.
        Until(() => Read(ada).Gold == 100, "her fare is lost");
    }

    /// <summary>
    /// The pass lies with the second character of the user, while the first one enters. Entering
    /// doesn't bring it over; asking for the list of daily rewards does, which is why IsHeld is
    /// checked before and after that request.
    /// </summary>
    [Fact]
    public void AMonthsPassHoldsForAllCharactersOfItsUser()
    {
        var ada = MakePlayer("Ada");
        var sister = Play.PlayTest.NewCharacter("Hunter", "Amy");
        DailyRewardPass.Give(sister, Time.UtcNow);
        Assert.True(Run(Database.CreateCharacterAsync(new() { UserId = ada.UserId, CharacterData = sister })).IsSuccess);
        Assert.True(Run(ada.Enter(Map.Server.Port)));
        Assert.False(DailyRewardPass.IsHeld(ada.Character!, Time.UtcNow));
        Run(ada.Ask<EmptyMessage, ResponseDailyRewardListMessage>(GameNetworkingConsts.DailyRewardList, default));
        Assert.True(DailyRewardPass.IsHeld(ada.Character!, Time.UtcNow));
    }

    [Fact]
    public void AGuildIsFoundedJoinedAndLeft()
    {
        var setting = GameInstance.Singleton.SocialSystemSetting;
        var (ada, bob) = (Enter("Ada", 10_000), Enter("Bob"));
        // Founding costs items as well as gold, so she is given exactly the items that the setting
        // asks for. Her 10,000 gold must cover the price, and what is left is checked below.
        foreach (var (item, amount) in setting.CreateGuildRequireItems)
            ada.Character!.IncreaseItems(CharacterItem.Create(item, 1, amount));
        Assert.Equal(UITextKeys.NONE, Run(
            ada.Ask<RequestCreateGuildMessage, ResponseCreateGuildMessage>(GameNetworkingConsts.CreateGuild, new() { guildName = "Owls" })).message);
        var id = ada.Character!.GuildId;
        Assert.Equal((true, 10_000 - setting.CreateGuildRequiredGold), (id > 0, ada.Character.Gold));
        Assert.Equal(UITextKeys.NONE, Run(ada.Ask<RequestSendGuildInvitationMessage, ResponseSendGuildInvitationMessage>(
            GameNetworkingConsts.SendGuildInvitation, new() { inviteeId = bob.CharacterId })).message);
        Assert.Equal(UITextKeys.UI_GUILD_INVITATION_ACCEPTED, Run(bob.Ask<RequestAcceptGuildInvitationMessage, ResponseAcceptGuildInvitationMessage>(
            GameNetworkingConsts.AcceptGuildInvitation, new() { guildId = id, inviterId = ada.CharacterId })).message);
        // Membership is compared in the world and in the database, since an invitation accepted in
        // only one of them would be lost with the next entry.
        Assert.Equal((id, id), (bob.Character!.GuildId, Read(bob).GuildId));
        Assert.Equal(2, Run(Database.ReadGuildAsync(new() { GuildId = id })).Response.GuildData!.CountMember());
        var eva = Enter("Eva");
        // "ow" finds "Owls", so a part of the name will do and case doesn't matter.
        Assert.Equal(id, Run(eva.Ask<RequestFindGuildsMessage, ResponseFindGuildsMessage>(
            GameNetworkingConsts.FindGuilds, new() { guildName = "ow" })).guilds.Single().Id);
        Assert.Equal(UITextKeys.UI_GUILD_REQUESTED, Apply(eva));
        // Bob is a plain member: he sees no applications and can't accept one, while Ada, who
        // leads, is told of one and can.
        Assert.Empty(Run(bob.Ask<EmptyMessage, ResponseGetGuildRequestsMessage>(GameNetworkingConsts.GetGuildRequests, default)).guildRequests);
        Assert.Equal(1, Run(ada.Ask<EmptyMessage, ResponseGuildRequestNotificationMessage>(
            GameNetworkingConsts.GuildRequestNotification, default)).notificationCount);
        Assert.Equal(UITextKeys.UI_ERROR_CANNOT_ACCEPT_GUILD_REQUEST, Accept(bob, eva));
        Assert.Equal(UITextKeys.UI_GUILD_REQUEST_ACCEPTED, Accept(ada, eva));
        // The tuple is made from left to right: first her guild is read, then she applies again
        // and is told that she already has one.
        Assert.Equal((id, UITextKeys.UI_ERROR_JOINED_ANOTHER_GUILD), (eva.Character!.GuildId, Apply(eva)));
        // Accepting has used up the application, so a second try finds nobody.
        Assert.Equal(UITextKeys.UI_ERROR_CHARACTER_NOT_FOUND, Accept(ada, eva));
        Assert.Equal(UITextKeys.NONE, Run(ada.Ask<EmptyMessage, ResponseLeaveGuildMessage>(GameNetworkingConsts.LeaveGuild, default)).message);
        // When the leader leaves, the guild ends for everyone. Bob, who did nothing, loses it in
        // the world and in the database.
        Assert.Equal((0, 0, 0), (ada.Character.GuildId, bob.Character.GuildId, Read(bob).GuildId));

        UITextKeys Apply(LightPlayer player) =>
            Run(player.Ask<RequestSendGuildRequestMessage, ResponseSendGuildRequestMessage>(
                GameNetworkingConsts.SendGuildRequest, new() { guildId = id })).message;

        UITextKeys Accept(LightPlayer member, LightPlayer applicant) => Run(member.Ask<RequestAcceptGuildRequestMessage, ResponseAcceptGuildRequestMessage>(
            GameNetworkingConsts.AcceptGuildRequest, new() { requesterId = applicant.CharacterId })).message;
    }

    /// <summary>
    /// Bob receives two requests, accepts Ada's and declines Eva's. Friendship is checked from both
    /// sides each time, since one request, one answer or one removal has to change the lists of
    /// both players.
    /// </summary>
    [Fact]
    public void FriendsAreSoForBoth()
    {
        var (ada, bob, eva) = (Enter("Ada"), Enter("Bob"), Enter("Eva"));
        Assert.Equal(bob.CharacterId, Assert.Single(Run(ada.Ask<RequestFindCharactersMessage, ResponseSocialCharacterListMessage>(
            GameNetworkingConsts.FindCharacters, new() { characterName = "bo" })).characters).id);
        Assert.Equal(UITextKeys.UI_FRIEND_REQUESTED, Befriend(ada, bob));
        Assert.Equal(UITextKeys.UI_FRIEND_REQUESTED, Befriend(eva, bob));
        Assert.Equal(2, Run(bob.Ask<EmptyMessage, ResponseFriendRequestNotificationMessage>(
            GameNetworkingConsts.FriendRequestNotification, default)).notificationCount);
        // Only the one who was asked can accept. Ada did the asking, so there is no request from
        // Bob that she could answer.
        Assert.False(Accept(ada, bob));
        Assert.True(Accept(bob, ada));
        Assert.True(Run(bob.TryAsk<RequestDeclineFriendRequestMessage, ResponseDeclineFriendRequestMessage>(
            GameNetworkingConsts.DeclineFriendRequest, new() { requesterId = eva.CharacterId })));
        // Both answers must clear the list, the yes as well as the no.
        Assert.Empty(Run(bob.Ask<EmptyMessage, ResponseGetFriendRequestsMessage>(GameNetworkingConsts.GetFriendRequests, default)).friendRequests);
        Assert.Equal(("Bob", "Ada", ""), (FriendsOf(ada), FriendsOf(bob), FriendsOf(eva)));
        // They are friends by now, so asking once more is refused.
        Assert.Equal(UITextKeys.UI_ERROR_BAD_REQUEST, Befriend(bob, ada));
        Assert.True(Run(ada.TryAsk<RequestRemoveFriendMessage, ResponseRemoveFriendMessage>(
            GameNetworkingConsts.RemoveFriend, new() { friendId = bob.CharacterId })));
        Assert.Equal(("", ""), (FriendsOf(ada), FriendsOf(bob)));

        UITextKeys Befriend(LightPlayer player, LightPlayer other) => Run(player.Ask<RequestSendFriendRequestMessage, ResponseSendFriendRequestMessage>(
            GameNetworkingConsts.SendFriendRequest, new() { requesteeId = other.CharacterId })).message;

        bool Accept(LightPlayer player, LightPlayer other) => Run(player.TryAsk<RequestAcceptFriendRequestMessage, ResponseAcceptFriendRequestMessage>(
            GameNetworkingConsts.AcceptFriendRequest, new() { requesterId = other.CharacterId }));

        string FriendsOf(LightPlayer player) => string.Join(",", Run(player.Ask<EmptyMessage, ResponseGetFriendsMessage>(
            GameNetworkingConsts.GetFriends, default)).friends.Select(friend => friend.characterName));
    }

    [Fact]
    public void AGuildHelpsItsMembersFromEveryMap()
    {
        // Two different helpers fill a call for an item. The test relies on this: Bob is the first
        // and Eva the second.
        GameInstance.Singleton.SocialSystemSetting.RequestItemHelpCountToSuccess = 2;
        var (ada, bob, eva) = (MakePlayer("Ada"), MakePlayer("Bob"), MakePlayer("Eva"));
        var id = Run(Database.CreateGuildAsync(new() { GuildName = "Owls", LeaderCharacterId = ada.CharacterId })).Response.GuildData!.id;
        foreach (var member in (LightPlayer[])[bob, eva])
            Run(Database.UpdateCharacterGuildAsync(
                ada.CharacterId, new() { GuildId = id, GuildRole = 1, SocialCharacterData = new() { id = member.CharacterId } }));
        Assert.True(Run(ada.Enter(Map.Server.Port)) && Run(bob.Enter(Map.Server.Port)));

        var offer = GameInstance.Singleton.SocialSystemSetting.GetRequestableItem(1)[0];
        var call = new GuildRequestHelpData { GuildHelpType = GuildHelpType.Item };
        call.InitPayload(new GuildRequestItemPayload { ItemDataId = offer.item!.DataId });
        // Taken before anything is asked for, so that the last check can tell one reward and one
        // delivery from several.
        var (before, coins) = (Count(), Coins());
        ada.Character!.CallServerRequestHelp(call);
        Until(() => ReadHelp().Length == 1, "nobody notes what she asks for");
        // Meanwhile the map forgets what it knows of the guild.
        for (var i = 0; i < 5; i++)
        {
            bob.Character!.CallServerHelpGuildMember();
            // Run wants a task with a result, so the refresh is followed by one that returns true.
            Run(Map.RefreshGuild(id).ContinueWith(_ => true));
        }
        // Bob has helped five times, with the guild read anew in between. He must still be noted
        // once, so what he has done can't rest on the map's own memory.
        Until(() => ReadHelp()[0].PlayerHelpList.Count == 1 && Coins() > coins, "his help isn't noted");
        // The second one helps from another map, which only the database hears of.
        Help(eva, 1);
        // Five claims for the same call, again with the guild forgotten in between. The sums at
        // the end show that the item was handed out once.
        for (var i = 0; i < 5; i++)
        {
            ada.Character.CallServerGetRequestItemFromGuild(1);
            Run(Map.RefreshGuild(id).ContinueWith(_ => true));
        }
        Until(() => Count() > before, "she doesn't get it");
        Assert.True(ReadHelp()[0].IsCompleted);

        var house = GameInstance.HouseData!;
        // Five hours, so that the building can't be finished by waiting while the test runs.
        house.buildRequirementEachLevels[0].BuildDuration = 5 * 3600;
        var later = house.GetBuildCompletedTime(0);
        Run(Database.UpdateBuildHomeAsync(new() { CharacterId = bob.CharacterId, RoomId = house.DataId, CompletedTime = later }));
        bob.Character!.LoadHome().Forget();
        Until(() => bob.Character.BuildRoomId == house.DataId, "his building site isn't known");
        bob.Character.CallServerRequestHelp(new() { GuildHelpType = GuildHelpType.Build });
        Until(() => ReadHelp().Length == 2, "nobody hears that he builds");
        // Asked for too early: nobody has helped with call 2 yet. The finishing time must
        // therefore be unchanged when it's compared below.
        bob.Character.CallServerGetRequestItemFromGuild(2);
        Help(eva, 2);
        Help(ada, 2);
        Assert.Equal(later, bob.Character.BuildCompletedTime);
        bob.Character.CallServerGetRequestItemFromGuild(2);
        // With two helpers the same request now brings the finishing time down from five hours
        // ahead to the present or earlier.
        Until(() => bob.Character.BuildCompletedTime <= VydData.TimeNow.Ticks, "the guild builds nothing");
        Assert.True(ReadHelp()[1].IsCompleted);
        // Over the whole test Ada gets one delivery and Bob one reward, however often they asked.
        Assert.Equal((before + offer.amount, coins + GameInstance.Singleton.SocialSystemSetting.RequestHelpItemRewardAmount), (Count(), Coins()));

        int Count() => ada.Character!.CountNonEquipItems(offer.item.DataId);

        int Coins() => bob.Character!.Currencies.Where(currency => currency.dataId == BaseGameData.MakeDataId("GuildCoin")).Sum(currency => currency.amount);

        void Help(LightPlayer helper, int request) =>
            Assert.True(Run(Database.HelpGuildAsync(new() { GuildId = id, CharacterId = helper.CharacterId, RequestIds = [request] })).IsSuccess);

        GuildRequestHelpData[] ReadHelp() => [.. Run(Database.ReadGuildHelpAsync(new() { GuildId = id })).Response.HelpDatas];
    }

    [Fact]
    public void WhoHasCrystalsForOneThingGetsOne()
    {
        var ada = MakePlayer("Ada");
        // 50 crystals at a price of 30 are enough for one craft: the first leaves 20, which is too
        // few for a second.
        Run(Database.ChangeCashAsync(new() { UserId = ada.UserId, ChangeAmount = 50 }));
        Assert.True(Run(ada.Enter(Map.Server.Port)));
        var bread = GameInstance.Items.Values.Single(item => item.Id == "Bread");
        var recipe = new ItemCraft { craftingItem = bread, CashPrice = 30 };
        var hero = ada.Character!;
        var before = hero.CountNonEquipItems(bread.DataId);
        for (var round = 0; round < 8; round++)
        {
            // The three crafts are started before any is awaited, so all of them may see the full
            // 50. Just one may succeed, and in the seven later rounds none.
            var crafts = Enumerable.Range(0, 3).Select(_ => recipe.QuickCraft(hero, 1)).ToArray();
            Assert.Equal(round == 0 ? 1 : 0, Run(Task.WhenAll(crafts)).Count(isMade => isMade));
        }
        Assert.Equal((20, 30, before + 1), (hero.UserCash, hero.VipExp, hero.CountNonEquipItems(bread.DataId)));
        // It's kept with the payment, whatever happens to the map.
        Assert.Equal(before + 1, Read(ada).CountNonEquipItems(bread.DataId));
        // The store has to agree with the world: 50 - 30 = 20 crystals left, and the 30 spent
        // counted as VIP experience.
        Assert.Equal((20, 30), (Run(Database.GetCashAsync(new() { UserId = ada.UserId })).Response.Cash,
            Run(Database.GetVipExpAsync(new() { UserId = ada.UserId })).Response.VipExp));
    }

    [Fact]
    public void APartyIsTheSameWhereverItsMembersAre()
    {
        var (ada, bob) = (Enter("Ada"), Enter("Bob"));
        Run(ada.Ask<RequestCreatePartyMessage, ResponseCreatePartyMessage>(GameNetworkingConsts.CreateParty, new() { shareExp = true }));
        Run(ada.Ask<RequestSendPartyInvitationMessage, ResponseSendPartyInvitationMessage>(
            GameNetworkingConsts.SendPartyInvitation, new() { inviteeId = bob.CharacterId }));
        var id = ada.Character!.PartyId;
        Run(bob.Ask<RequestAcceptPartyInvitationMessage, ResponseAcceptPartyInvitationMessage>(
            GameNetworkingConsts.AcceptPartyInvitation, new() { partyId = id, inviterId = ada.CharacterId }));
        Assert.Equal((true, id), (id > 0, bob.Character!.PartyId));
        // Another map server sends him away.
        Run(Database.ClearCharacterPartyAsync(bob.CharacterId, new() { CharacterId = bob.CharacterId, PartyId = id }));
        // This server isn't real. It has a link to the central server and serves to send the
        // messages that another map would send.
        var other = TestServer.Start(Central, CentralServerPeerType.MapServer, "default", "Elsewhere");
        Until(() => other.Answer is not null, "the other server isn't accepted");
        // The message only says that the party has changed. The map has to read the party from the
        // database to learn that Bob is out.
        other.Link.Send(MMOMessageTypes.UpdateParty, new GroupChangedMessage { id = id });
        Until(() => bob.Character.PartyId == 0, "nobody hears of it");
        Assert.Equal(id, ada.Character.PartyId);
        // What is told of members changes those who are some, and makes nobody one.
        Assert.True(GameInstance.ServerPartyHandlers!.TryGetParty(id, out var party));
        // Cid is put into the map's copy alone and not into the database. She serves as a marker:
        // as long as she is there, the party hasn't been read anew.
        party.AddMember(new SocialCharacterData { id = "cid" });
        // Dan's news goes first. Once Cid's level of 7 has arrived over the same link, his has
        // been dealt with too, so his absence below means something.
        foreach (var (type, who) in new[] { (UpdateSocialMemberMessage.UpdateType.Update, "dan"), (UpdateSocialMemberMessage.UpdateType.Update, "cid") })
            other.Link.Send(MMOMessageTypes.UpdatePartyMember,
                new UpdateSocialMemberMessage { type = type, socialId = id, character = new() { id = who, level = 7 } });
        Until(() => party.TryGetMember("cid", out var member) && member.level == 7, "nobody hears how she is");
        Assert.False(party.IsMember("dan"));
        // An added member is a reason to read the party again, not to believe the message. Bob
        // isn't in the database's party, so he must not appear, and Cid vanishes with the old
        // copy.
        other.Link.Send(MMOMessageTypes.UpdatePartyMember, new UpdateSocialMemberMessage
        {
            type = UpdateSocialMemberMessage.UpdateType.Add,
            socialId = id,
            character = new() { id = bob.CharacterId },
        });
        Until(() => GameInstance.ServerPartyHandlers.TryGetParty(id, out party) && !party.IsMember("cid"), "the party isn't read anew");
        Assert.False(party.IsMember(bob.CharacterId));
    }

    [Fact]
    public void AGuildThatChangesElsewhereDoesSoHere()
    {
        var (ada, bob) = (Enter("Ada"), Enter("Bob"));
        var other = TestServer.Start(Central, CentralServerPeerType.MapServer, "default", "Elsewhere");
        Until(() => other.Answer is not null, "the other server isn't accepted");
        // The guild is made straight in the database while Ada is already in the world, so her
        // character knows nothing of it until the news below.
        var id = Run(Database.CreateGuildAsync(new() { GuildName = "Owls", LeaderCharacterId = ada.CharacterId })).Response.GuildData!.id;
        Tell(UpdateSocialMemberMessage.UpdateType.Add, ada.CharacterId);
        Until(() => ada.Character!.GuildId == id, "she doesn't hear that it's hers");

        // What is told of members changes those who are some, and makes nobody one.
        var guild = Find();
        // As with the party, Cid exists in this copy alone, and her disappearance shows that the
        // guild was read again.
        guild.AddMember(new SocialCharacterData { id = "cid" });
        Tell(UpdateSocialMemberMessage.UpdateType.Update, bob.CharacterId);
        // Sent after Bob's news, so that when Cid's level arrives, his has already been dealt
        // with.
        Tell(UpdateSocialMemberMessage.UpdateType.Update, "cid");
        Until(() => guild.TryGetMember("cid", out var member) && member.level == 7, "nobody hears how she is");
        Assert.False(guild.IsMember(bob.CharacterId));
        Tell(UpdateSocialMemberMessage.UpdateType.Add, bob.CharacterId);
        Until(() => !Find().IsMember("cid"), "the guild isn't read anew");
        // Bob was announced as added, but the database doesn't have him in the guild. Neither the
        // guild nor his character may take the message's word for it.
        Assert.Equal((false, 0), (Find().IsMember(bob.CharacterId), bob.Character!.GuildId));

        // Now the database comes first and the news second. The same message that did nothing
        // before takes him in, with the role 2 that is stored.
        Run(Database.UpdateCharacterGuildAsync(ada.CharacterId, new() { GuildId = id, GuildRole = 2, SocialCharacterData = new() { id = bob.CharacterId } }));
        Tell(UpdateSocialMemberMessage.UpdateType.Add, bob.CharacterId);
        Until(() => (bob.Character.GuildId, bob.Character.GuildRole) == (id, 2), "he isn't taken in");
        // Leaving follows the same order: the store first, then the word to the maps.
        Run(Database.ClearCharacterGuildAsync(bob.CharacterId, new() { CharacterId = bob.CharacterId, GuildId = id }));
        Tell(UpdateSocialMemberMessage.UpdateType.Remove, bob.CharacterId);
        Until(() => bob.Character.GuildId == 0, "he isn't sent away");
        Assert.Equal((id, true, false), (ada.Character!.GuildId, Find().IsMember(ada.CharacterId), Find().IsMember(bob.CharacterId)));

        // Looks the guild up on each call, because a fresh reading may replace the copy and one
        // kept from before would be out of date.
        GuildData Find() => GameInstance.ServerGuildHandlers!.TryGetGuild(id, out var found) ? found : throw new KeyNotFoundException();

        void Tell(UpdateSocialMemberMessage.UpdateType type, string who) =>
            other.Link.Send(MMOMessageTypes.UpdateGuildMember,
                new UpdateSocialMemberMessage { type = type, socialId = id, character = new() { id = who, level = 7 } });
    }

    [Fact]
    public void AVisitToTheBankSavesThoseWhoTraded()
    {
        // The first one is always saved, to be asked about a lost answer.
        Enter("Ada");
        var (bob, cid, dan) = (Enter("Bob"), Enter("Cid"), Enter("Dan"));
        dan.Character!.Exp = 1;
        // Waits until the saving on its own has written Dan once, so that a known value of 1 lies
        // in the store.
        Until(() => Read(dan).Exp == 1, "nobody is saved");
        // From here the regular saving is as good as off. What is saved below must come from the
        // visit to the bank or from leaving. The few steps let a saving that has begun come to its
        // end.
        Map.autoSaveDuration = 1000;
        Step(5, 0.02);
        (bob.Character!.Gold, cid.Character!.Gold, dan.Character.Exp) = (70, 130, 5);
        // 30 gold went from Bob to Cid, and Cid's deposit saves them both. If Cid alone were
        // saved, the store would show Bob's old 100 next to Cid's 120 and the 10 in the bank,
        // which is 30 too much.
        Assert.Equal(UITextKeys.NONE, Deposit(cid, 10));
        // Dan took no part in the trade. His 5 isn't in the store yet, which shows that the
        // deposit didn't simply save everyone.
        Assert.Equal((70, 120, 1), (Read(bob).Gold, Read(cid).Gold, Read(dan).Exp));
        // He leaves with what was another's.
        (bob.Character.Gold, cid.Character.Gold) = (10, 180);
        cid.Leave();
        Until(() => Read(cid).Gold == 180, "he isn't saved");
        // 60 more went from Bob to Cid, from 70 to 10 and from 120 to 180. Cid's leaving has to
        // save Bob along with him, and Dan still isn't touched.
        Assert.Equal((10, 1), (Read(bob).Gold, Read(dan).Exp));
    }

    [Fact]
    public void ALetterBringsGoldOnce()
    {
        var (ada, bob) = (Enter("Ada"), Enter("Bob"));
        // Three letters are refused: one to nobody, one with more gold than she has, and one with
        // less than nothing. None may cost her anything, as the 70 below is 100 less the 30 of the
        // letter that went.
        Assert.Equal(UITextKeys.UI_ERROR_MAIL_SEND_NO_RECEIVER, Send("Nobody", 5));
        Assert.Equal(UITextKeys.UI_ERROR_NOT_ENOUGH_GOLD, Send("Bob", 500));
        Assert.Equal(UITextKeys.UI_ERROR_MAIL_SEND_NOT_ALLOWED, Send("Bob", -5));
        Assert.Equal(UITextKeys.NONE, Send("Bob", 30));
        var mail = Assert.Single(Run(bob.Ask<RequestMailListMessage, ResponseMailListMessage>(GameNetworkingConsts.MailList, default)).mails);
        Assert.Equal((70, "Ada"), (ada.Character!.Gold, mail.SenderName));
        // Ada wrote the letter, but only its receiver can take what is in it.
        Assert.Equal(UITextKeys.UI_ERROR_MAIL_CLAIM_NOT_ALLOWED, Claim(ada));
        Assert.Equal(UITextKeys.NONE, Claim(bob));
        Assert.Equal(UITextKeys.UI_ERROR_MAIL_CLAIM_ALREADY_CLAIMED, Claim(bob));
        // Two claims, one payment: 100 + 30 = 130, in the world and already in the store.
        Assert.Equal((130, 130), (bob.Character!.Gold, Read(bob).Gold));

        UITextKeys Send(string name, int gold) => Run(ada.Ask<RequestSendMailMessage, ResponseSendMailMessage>(
            GameNetworkingConsts.SendMail, new() { receiverName = name, title = "Hello", content = "For you", gold = gold })).message;

        UITextKeys Claim(LightPlayer player) => Run(player.Ask<RequestClaimMailItemsMessage, ResponseClaimMailItemsMessage>(
            GameNetworkingConsts.ClaimMailItems, new() { id = mail.Id })).message;
    }

    [Fact]
    public void AStorageIsKeptWithItsOwner()
    {
        var ada = Enter("Ada");
        var before = ada.Character!.NonEquipItems.Where(item => item.NotEmptySlot()).Sum(item => item.amount);
        Run(ada.Ask<RequestOpenStorageMessage, ResponseOpenStorageMessage>(GameNetworkingConsts.OpenStorage, new() { storageType = StorageType.Player }));
        var id = new StorageId(StorageType.Player, ada.UserId);
        // The answer to the request isn't relied on here; the move below needs a storage that is
        // noted as open for her connection.
        Until(() => Map.ServerStorageHandlers!.TryGetOpenedStorageId(ada.Character.ConnectionId, out _), "the storage doesn't open");
        var index = ada.Character.NonEquipItems.ToList().FindIndex(item => item.NotEmptySlot());
        // Copied before the move, since afterwards the slot no longer holds the item.
        var (dataId, amount) = (ada.Character.NonEquipItems[index].dataId, ada.Character.NonEquipItems[index].amount);
        Assert.Equal(UITextKeys.NONE, Run(
            ada.Ask<RequestMoveItemToStorageMessage, ResponseMoveItemToStorageMessage>(GameNetworkingConsts.MoveItemToStorage, new()
            {
                storageType = id.storageType,
                storageOwnerId = id.storageOwnerId,
                inventoryItemIndex = index,
                inventoryItemAmount = amount,
                storageItemIndex = -1,
            })).message);
        // She leaves without closing the storage, so leaving alone has to save both the storage
        // and the bag.
        ada.Leave();
        Until(() => !Central.MapContainsUser(ada.UserId), "the character stays");
        var kept = Run(Database.ReadStorageItemsAsync(new() { StorageType = id.storageType, StorageOwnerId = id.storageOwnerId })).Response.StorageItems!;
        Assert.Equal((dataId, amount), kept.Where(item => item.NotEmptySlot()).Select(item => (item.dataId, item.amount)).Single());
        // What went into the storage is missing from the bag by the same amount, so nothing was
        // doubled or lost between the two savings.
        Assert.Equal(before - amount, Read(ada).NonEquipItems.Where(item => item.NotEmptySlot()).Sum(item => item.amount));
    }

    [Fact]
    public void WhatLiesInTheGuildsChestIsTakenOnlyWhileItIsOpen()
    {
        var ada = MakePlayer("Ada");
        // The guild is made before she enters, so she comes in as its leader and no news has to be
        // awaited.
        var guild = Run(Database.CreateGuildAsync(new() { GuildName = "Owls", LeaderCharacterId = ada.CharacterId })).Response.GuildData!.id;
        Assert.True(Run(ada.Enter(Map.Server.Port)));
        Open();
        var bag = ada.Character!.NonEquipItems;
        Assert.Equal(UITextKeys.NONE, Run(
            ada.Ask<RequestMoveItemToStorageMessage, ResponseMoveItemToStorageMessage>(GameNetworkingConsts.MoveItemToStorage, new()
            {
                storageType = StorageType.Guild,
                storageOwnerId = $"{guild}",
                inventoryItemIndex = bag.ToList().FindIndex(item => item.NotEmptySlot()),
                inventoryItemAmount = 1,
                storageItemIndex = -1,
            })).message);
        // Counted with one item already in the chest, so taking it out should give one more.
        var before = Count(bag);
        Run(ada.Ask<EmptyMessage, ResponseCloseStorageMessage>(GameNetworkingConsts.CloseStorage, default));
        Until(() => Count(ReadChest()) == 1, "the chest isn't kept");
        // She remembers where it lay.
        Assert.Equal(UITextKeys.UI_ERROR_CANNOT_ACCESS_STORAGE, TakeOut());
        Assert.Equal((before, 1), (Count(bag), Count(ReadChest())));
        // With what is in it, the guild can't end.
        Assert.Equal(UITextKeys.UI_ERROR_GUILD_STORAGE_NOT_EMPTY, Leave());
        // Opened again, the very same request succeeds, so it was the closing that stood in its
        // way.
        Open();
        Assert.Equal((UITextKeys.NONE, before + 1), (TakeOut(), Count(bag)));
        Run(ada.Ask<EmptyMessage, ResponseCloseStorageMessage>(GameNetworkingConsts.CloseStorage, default));
        // From now on the database refuses to delete any guild. With the chest empty, leaving must
        // then report a fault of the server and not name the chest as the reason.
        using (var store = Service.Database!.Connect())
            store.Execute("create trigger full before delete on guilds begin select raise(abort, 'the disk is full'); end");
        // Tried again and again, because the closed chest may take a moment until it's saved as
        // empty.
        Until(() => Leave() == UITextKeys.UI_ERROR_INTERNAL_SERVER_ERROR, "an empty chest is blamed");
        using (var store = Service.Database.Connect())
            store.Execute("drop trigger full");
        // The failed tries must have left the guild whole, or it couldn't be ended properly now
        // that the trigger is gone.
        Until(() => Leave() == UITextKeys.NONE, "the guild never ends");

        UITextKeys Leave() => Run(ada.Ask<EmptyMessage, ResponseLeaveGuildMessage>(GameNetworkingConsts.LeaveGuild, default)).message;

        void Open()
        {
            Run(ada.Ask<RequestOpenStorageMessage, ResponseOpenStorageMessage>(GameNetworkingConsts.OpenStorage, new() { storageType = StorageType.Guild }));
            Until(() => Map.ServerStorageHandlers!.TryGetOpenedStorageId(ada.Character!.ConnectionId, out _), "the chest doesn't open");
        }

        UITextKeys TakeOut() => Run(ada.Ask<RequestMoveItemFromStorageMessage, ResponseMoveItemFromStorageMessage>(
            GameNetworkingConsts.MoveItemFromStorage, new()
            {
                storageType = StorageType.Guild,
                storageOwnerId = $"{guild}",
                storageItemIndex = 0,
                storageItemAmount = 1,
                inventoryItemIndex = -1,
            })).message;

        List<CharacterItem> ReadChest() =>
            Run(Database.ReadStorageItemsAsync(new() { StorageType = StorageType.Guild, StorageOwnerId = $"{guild}" })).Response.StorageItems ?? [];

        // Adds up amounts and not slots, since items of one kind may share a slot.
        static int Count(IEnumerable<CharacterItem> items) => items.Where(item => item.NotEmptySlot()).Sum(item => item.amount);
    }

    [Fact]
    public void AStorageThatIsOpenedWhileItClosesLosesNothing()
    {
        var ada = Enter("Ada");
        Map.autoSaveDuration = 0; // so closing has to wait
        // Each round moves one item. The tries are made lazily and end with the first that
        // succeeds, so 50 is the limit and not the number of items moved.
        for (var i = 0; i < 5; i++)
        {
            Run(ada.Ask<RequestOpenStorageMessage, ResponseOpenStorageMessage>(GameNetworkingConsts.OpenStorage, new() { storageType = StorageType.Player }));
            Until(() => Map.ServerStorageHandlers!.TryGetOpenedStorageId(ada.Character!.ConnectionId, out _), "the storage doesn't open");
            // What was open a moment ago may just be closing.
            Assert.Contains(true, Enumerable.Range(0, 50).Select(
                _ => Run(ada.TryAsk<RequestMoveItemToStorageMessage, ResponseMoveItemToStorageMessage>(GameNetworkingConsts.MoveItemToStorage, new()
                {
                    storageType = StorageType.Player,
                    storageOwnerId = ada.UserId,
                    inventoryItemIndex = ada.Character!.NonEquipItems.ToList().FindIndex(item => item.NotEmptySlot()),
                    inventoryItemAmount = 1,
                    storageItemIndex = -1,
                }))));
            // Not awaited on purpose: the next round opens the storage while this closing is still
            // under way, and after the last round she leaves during it.
            ada.Ask<EmptyMessage, ResponseCloseStorageMessage>(GameNetworkingConsts.CloseStorage, default).Forget();
        }
        ada.Leave();
        Until(() => !Central.MapContainsUser(ada.UserId), "the character stays");
        var kept = Run(Database.ReadStorageItemsAsync(new() { StorageType = StorageType.Player, StorageOwnerId = ada.UserId })).Response.StorageItems!;
        // Five rounds with one item each. Fewer would mean that a closing had overwritten what a
        // later opening brought in.
        Assert.Equal(5, kept.Where(item => item.NotEmptySlot()).Sum(item => item.amount));
    }

    /// <summary>The copy of her blow ends later there than her own.</summary>
    [Fact]
    public void WhoWalksOnAfterABlowIsntDrawnBack()
    {
        var ada = Enter("Ada");
        var character = ada.Character!;
        var place = character.EntityTransform.Position;
        ada.Stand(place, CharacterInputState.IsAttacking);
        Until(() => character.IsAttacking, "she doesn't strike");
        // Waits for the time when the blow is over for her but not quite for the server: what is
        // left of it is less than the tolerance, yet may be more than nothing.
        Until(() => character.LastActionEndTime - Time.UnscaledNow < BaseCharacterEntity.BusyTolerance, "she strikes for ever");
        place += new Vector3(0.2f, 0, 0);
        ada.Stand(place);
        // Half a second gives the server the time to draw her back if it were going to.
        var later = Time.UnscaledNow + 0.5;
        Until(() => Time.UnscaledNow > later, "time stands still");
        // Her step was 0.2, so a tolerance of 0.05 tells having arrived from having been held at
        // the old place.
        Assert.Equal(place.X, character.EntityTransform.Position.X, 0.05f);
    }

    /// <summary>Also right after a blow that is still seen, and before an arrow that never leaves the string.</summary>
    [Theory]
    [InlineData("")]
    [InlineData("blow")]
    [InlineData("PowerShot")]
    public void WhoRollsAsideIsntDrawnBack(string before)
    {
        var roll = GameInstance.Skills.Values.OfType<DodgeRollSkill>().First();
        var shot = GameInstance.Skills[BaseGameData.MakeDataId("PowerShot")];
        var player = MakePlayer("Ada", change: character =>
        {
            character.Skills = [CharacterSkill.Create(roll, 1), CharacterSkill.Create(shot, 1)];
            character.NonEquipItems = [CharacterItem.Create(GameInstance.Items[BaseGameData.MakeDataId("Arrow")], 1, 20)];
            // Only the shot needs a bow, so in the other two cases she stays a Guardian with her
            // usual weapon.
            if (before != shot.Id)
                return;
            character.DataId = BaseGameData.MakeDataId("Hunter");
            character.SelectableWeaponSets = [new() { rightHand = CharacterItem.Create(GameInstance.Items[BaseGameData.MakeDataId("HuntingBow")]) }];
        });
        Assert.True(Run(player.Enter(Map.Server.Port)));
        var character = player.Character!;
        var place = character.EntityTransform.Position;
        player.Stand(place);
        // Two seconds let her settle after entering. Her place is then read anew, since the roll
        // is measured from it.
        var soon = Time.UnscaledNow + 2;
        Until(() => Time.UnscaledNow > soon, "time stands still");
        place = character.EntityTransform.Position;
        if (before == "blow")
        {
            var blows = 0;
            character.onAttackRoutine += (_, _, _, _, _, _, _) => blows++;
            player.Stand(place, CharacterInputState.IsAttacking);
            Until(() => blows > 0, "she doesn't strike");
            // Makes sure that the blow still has a good while to run. If it were nearly over, this
            // case would test the same as the one without a blow.
            Assert.True(character.LastActionEndTime - Time.UnscaledNow > BaseCharacterEntity.BusyTolerance);
        }
        if (before == shot.Id)
        {
            // Removes what could forbid the shot. The flag is cleared as well, for she may have
            // been inside an area when it went.
            foreach (var area in Scenes.FindAll<SafeArea>().ToArray())
                area.GameObject.DestroyNow();
            character.IsInSafeArea = false;
            AskFor(player, shot);
            Until(() => character.UseSkillComponent.UsingSkill == shot, "she doesn't draw");
        }
        // In the third case this comes while the bow is being drawn, so the roll has to break off
        // the shot.
        AskFor(player, roll);
        var began = Time.UnscaledNow;
        Until(() =>
        {
            // The player reports her way as a client would see it, evenly over the roll: after
            // half of rollDuration she is half of rollDirection along. Min holds her at the end
            // for the last 0.2 seconds.
            var part = Math.Min(1, (Time.UnscaledNow - began) / roll.rollDuration);
            player.Stand(place + new Vector3(roll.rollDirection * (float)part, 0, 0));
            return Time.UnscaledNow - began > roll.rollDuration + 0.2;
        }, "time stands still");
        // She may lag up to 0.3 behind the full distance and be at most 0.1 beyond it. If she had
        // been drawn back, she would be near 0.
        Assert.InRange(character.EntityTransform.Position.X - place.X, roll.rollDirection - 0.3f, roll.rollDirection + 0.1f);
        // The shot that was broken off has cost nothing: no waiting time is noted for it, and all
        // 20 arrows are there.
        Assert.Equal((-1, 20), (character.IndexOfSkillUsage(SkillUsageType.Skill, shot.DataId), character.CountNonEquipItems("Arrow")));
    }

    /// <summary>Each roll that is refused leaves the last blow as it is.</summary>
    [Fact]
    public void WhoOnlyAsksToRollStrikesNoFaster()
    {
        var roll = GameInstance.Skills.Values.OfType<DodgeRollSkill>().First();
        var player = Enter("Ada");
        var character = player.Character!;
        var blows = 0;
        character.onAttackRoutine += (_, _, _, _, _, _, _) => blows++;
        // Both runs last equally long, one after the other. One blow of difference is allowed,
        // since a run may end just before or just after a blow.
        Assert.Equal(Strike(asksToRoll: false), Strike(asksToRoll: true), 1f);

        float Strike(bool asksToRoll)
        {
            // The counter belongs to the handler above and goes on between runs, so each has to
            // start it afresh.
            blows = 0;
            var (end, next) = (Time.UnscaledNow + 5, 0.0);
            // The condition does the work: Until calls it on each step, it acts about every 0.06
            // seconds, and it holds once the five seconds are over.
            Until(() =>
            {
                if (Time.UnscaledNow < next)
                    return false;
                next = Time.UnscaledNow + 0.06;
                // Without stamina each roll is refused. It's taken away every time because it
                // could grow back in between.
                character.CurrentStamina = 0;
                if (asksToRoll)
                    AskFor(player, roll);
                player.Stand(character.EntityTransform.Position, CharacterInputState.IsAttacking);
                return Time.UnscaledNow > end;
            }, "time stands still");
            return blows;
        }
    }

    /// <summary>
    /// Writes the request by hand in the same form as LightPlayer.Stand: message type, entity, time
    /// and input flags come first. What follows depends on the flag, here the skill and its aim,
    /// and must keep this order. Unlike a place, a request isn't made up for by the next one, so
    /// it's sent reliably.
    /// </summary>
    private static void AskFor(LightPlayer player, BaseSkill skill)
    {
        var state = new NetWriter();
        state.WritePackedUShort(GameNetworkingConsts.EntityState);
        state.WritePackedUInt(player.Character!.ObjectId);
        state.WritePackedLong(Time.ServerMilliseconds);
        state.WritePackedUShort((ushort)CharacterInputState.IsUsingSkill);
        state.WriteBool(false);
        state.WritePackedInt(skill.DataId);
        state.WritePackedUInt(0);
        state.WriteRecord(new AimPosition { type = AimPositionType.Position, position = new Vector3(1, 0, 0) });
        player.Client.SendPacket(state, Delivery.ReliableOrdered, BaseGameEntity.STATE_DATA_CHANNEL);
    }

    /// <summary>
    /// Ada sends 30 lines at once. Half a second after the first is heard, Bob may have at most 15
    /// of them, and in the end all 30: lines that come too fast are held back, not dropped.
    /// </summary>
    [Fact]
    public void WhoShoutsWithoutEndIsHeardLineByLine()
    {
        const int Lines = 30;
        var (ada, bob) = (Enter("Ada"), Enter("Bob"));
        var heard = 0;
        // Takes the chat messages for Bob, who otherwise has no use for them, and counts them.
        bob.Client.RegisterMessage<ChatMessage>(GameNetworkingConsts.Chat, (_, _) => heard++);
        for (var i = 0; i < Lines; i++)
            ada.Client.Send(GameNetworkingConsts.Chat, new ChatMessage { channel = ChatChannel.Global, senderName = "Ada", message = "Hey!" });
        Until(() => heard > 0, "nobody hears her");
        var later = Time.UnscaledNow + 0.5;
        Until(() => Time.UnscaledNow > later, "time stands still");
        Assert.InRange(heard, 1, Lines / 2);
        Until(() => heard == Lines, "lines are lost");
    }

    [Fact]
    public void NonsenseGivesNothingAndHurtsNobody()
    {
        var errors = new List<string>();
        void Listen(LogLine line)
        {
            if (line.Kind > Engine.LogKind.Warning)
                errors.Add(line.Text);
        }
        var (ada, bob) = (Enter("Ada"), Enter("Bob"));
        // Her belongings are counted before the first nonsense, as the measure for the end.
        var items = CountItems(ada);
        var scribbler = ada.MakeScribbler();
        Log.Written += Listen;
        for (var round = 0; round < 40; round++)
        {
            // Goes through the types 0 to 192 and then 500 to 509, skipping the numbers between.
            // That makes 203 types a round, less the one left out below.
            for (ushort type = 0; type < 510; type = type == 192 ? (ushort)500 : (ushort)(type + 1))
            {
                // A reward claimed by chance would be a proper gain and spoil the count of her
                // items.
                if (type != GameNetworkingConsts.DailyRewardClaim)
                    scribbler.Send(type, round % 2 == 0);
            }
            // Shows in every round that another player is still served. Its Run also steps the
            // server and flushes Ada's connection, so the nonsense gets there.
            Assert.Equal(UITextKeys.NONE, Deposit(bob, 1));
        }
        Log.Written -= Listen;
        Assert.Empty(errors.Distinct());
        // 40 rounds with a deposit of 1 each: 100 - 40 = 60 in hand and 40 in the bank.
        Assert.Equal((60, 40), (bob.Character!.Gold, bob.Character.UserGold));
        // She may have less than before, since nonsense can happen to spend or drop something, but
        // never more.
        Assert.True(ada.Character!.Gold + ada.Character.UserGold <= 100, "gold from nowhere");
        Assert.True(CountItems(ada) <= items, "items from nowhere");
    }

    /// <summary>
    /// Adds up the bag, the worn items and both hands of each weapon set, so that putting something
    /// on or taking it off doesn't change the sum.
    /// </summary>
    private static int CountItems(LightPlayer player) =>
        player.Character!.NonEquipItems.Concat(player.Character.EquipItems)
            .Concat(player.Character.SelectableWeaponSets.SelectMany(set => new[] { set.rightHand, set.leftHand }))
            .Where(item => item.NotEmptySlot()).Sum(item => item.amount);
}
