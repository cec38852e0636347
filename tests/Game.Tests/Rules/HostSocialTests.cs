/*
 * Plays through guilds, parties and the bank by sending requests to the host's message handlers as
 * five players. A player's connection is its index in the players array, so 0 is Ada and 4 is Eve.
 * Handlers answer with a message key, which Ask returns, and what they tell other players is
 * written to a shared list by a proxy. Some tests go through the whole life of a group by
 * requests; others build a finished group directly and try one deed, written as a short sentence
 * that Read takes apart. The handlers sit in static fields of GameInstance, so Dispose must empty
 * and remove them.
 */
using System.Reflection;
using Engine.Net;

namespace Rules;

/// <summary>Five players of a host: what groups and the bank do when they ask, and who hears of it.</summary>
public sealed class HostSocialTests : HostRequestTest
{
    /// <summary>
    /// Static because the proxy is created by the runtime and holds no reference to the test. The
    /// constructor empties it before each test.
    /// </summary>
    private static readonly List<string> told = [];

    private readonly LanRpgServerGuildMessageHandlers guilds;
    private readonly LanRpgServerPartyMessageHandlers parties;
    private readonly LanRpgServerBankMessageHandlers bank;
    private readonly PlayerCharacterData[] players;

    /// <summary>Writes down who is told what.</summary>
    public class Messages : DispatchProxy
    {
        public static IServerGameMessageHandlers Make() => Create<IServerGameMessageHandlers, Messages>();

        /// <summary>
        /// Makes one line of each call: the connection, then the method name without "Send".
        /// SendGameMessage with a key is written as the key itself, as in "0
        /// UI_GUILD_INVITATION_ACCEPTED". The second argument is read even when the name has no
        /// "GameMessage" in it, so each method called here needs at least two.
        /// </summary>
        protected override object? Invoke(MethodInfo? method, object?[]? arguments)
        {
            told.Add($"{arguments![0]} {method!.Name.Replace("Send", "").Replace("GameMessage", $"{arguments[1]}")}");
            return null;
        }
    }

    public HostSocialTests()
    {
        GameInstance.ServerGuildHandlers = Host.Add<DefaultServerGuildHandlers>();
        GameInstance.ServerPartyHandlers = Host.Add<DefaultServerPartyHandlers>();
        GameInstance.ServerGameMessageHandlers = Messages.Make();
        GameInstance.ServerStorageHandlers = Host.Add<LanRpgServerStorageHandlers>();
        (guilds, parties, bank) = (Host.Add<LanRpgServerGuildMessageHandlers>(), Host.Add<LanRpgServerPartyMessageHandlers>(),
            Host.Add<LanRpgServerBankMessageHandlers>());
        // Id, user and character name are all the same word, so a test can use one name wherever a
        // request wants an id. The 2000 gold is what later sums start from.
        players = [.. new[] { "Ada", "Bob", "Cyd", "Dan", "Eve" }.Select(
            (name, i) => new PlayerCharacterData { Id = name, UserId = name, CharacterName = name, Gold = 2000 })];
        // The index becomes the connection number, and the rest of the class relies on that.
        for (var i = 0; i < players.Length; i++)
            GameInstance.ServerUserHandlers!.AddPlayerCharacter(i, players[i]);
        told.Clear();
    }

    public override void Dispose()
    {
        // Guilds and parties are kept in static collections, so they have to be emptied while the
        // handlers can still be reached.
        GameInstance.ServerGuildHandlers!.ClearGuild();
        GameInstance.ServerPartyHandlers!.ClearParty();
        (GameInstance.ServerGuildHandlers, GameInstance.ServerPartyHandlers, GameInstance.ServerGameMessageHandlers) = (null, null, null);
        GameInstance.ServerStorageHandlers = null;
        // Last, because the base class clears the users and then removes their handler.
        base.Dispose();
    }

    [Fact]
    public void AGuildLivesFromItsFoundingToItsLeadersFarewell()
    {
        Assert.Equal(UITextKeys.NONE, Ask<RequestCreateGuildMessage, ResponseCreateGuildMessage>(
            0, guilds.HandleRequestCreateGuild, new() { guildName = "Owls" }));
        // Founding costs 1000 of the 2000 gold.
        Assert.Equal(1000, players[0].Gold);
        // The same name may be taken twice. Eve then leaves her guild, which ends it as she leads
        // it, so that just one is left for Single below.
        Assert.Equal(UITextKeys.NONE, Ask<RequestCreateGuildMessage, ResponseCreateGuildMessage>(
            4, guilds.HandleRequestCreateGuild, new() { guildName = "Owls" }));
        Assert.Equal(UITextKeys.NONE, Ask<EmptyMessage, ResponseLeaveGuildMessage>(4, guilds.HandleRequestLeaveGuild, default));
        // A trailing space, a zero-width space, a line break and a space between words are each
        // refused.
        foreach (var lookalike in (string[])["Owls ", "Ow\u200bls", "Owls\n", "Night owls"])
            Assert.Equal(UITextKeys.UI_ERROR_INVALID_GUILD_NAME,
                Ask<RequestCreateGuildMessage, ResponseCreateGuildMessage>(1, guilds.HandleRequestCreateGuild, new() { guildName = lookalike }));
        var guild = DefaultServerGuildHandlers.Guilds.Values.Single();
        // Without an invitation there is nothing to accept, even if the guild and the inviter
        // exist.
        Assert.Equal(UITextKeys.UI_ERROR_GUILD_INVITATION_NOT_FOUND, AcceptGuild(1));
        Join(1);
        Join(2);
        Assert.Contains("0 " + UITextKeys.UI_GUILD_INVITATION_ACCEPTED, told);
        // Cyd accepts naming Dan, who invited nobody. Dan must not be told of it.
        Assert.DoesNotContain("3 " + UITextKeys.UI_GUILD_INVITATION_ACCEPTED, told);
        // Whoever joins by invitation starts in the lowest role.
        Assert.Equal((guild.id, guild.LowestMemberRole), (players[1].GuildId, players[1].GuildRole));

        // Only the leader rules, and who was it once does no longer.
        Assert.Equal(UITextKeys.UI_ERROR_NOT_GUILD_LEADER, Lead(1, "Bob"));
        Assert.Equal(UITextKeys.NONE, Lead(0, "Bob"));
        // Leadership is handed over and not shared: Ada falls to the lowest role as Bob becomes
        // leader, which is why her attempt to kick Cyd fails next.
        Assert.Equal((guild.LowestMemberRole, GuildData.LeaderRole), (players[0].GuildRole, players[1].GuildRole));
        Assert.Equal(UITextKeys.UI_ERROR_CANNOT_KICK_GUILD_MEMBER, Kick(0, "Cyd"));
        told.Clear();
        Assert.Equal(UITextKeys.NONE, Kick(1, "Cyd"));
        // Clearing the list just before allows an exact comparison. The one thrown out is told to
        // forget the guild, and each remaining member is told who is gone.
        Assert.Equal(["2 ClearGuildData", "0 RemoveGuildMember", "1 RemoveGuildMember"], told);
        Assert.Equal(0, players[2].GuildId);

        Assert.Equal(UITextKeys.NONE, Ask<EmptyMessage, ResponseLeaveGuildMessage>(1, guilds.HandleRequestLeaveGuild, default));
        // The leader's leaving ends the guild for everyone, so Ada belongs to none either.
        Assert.Equal((0, 0), (players[0].GuildId, players[1].GuildId));
        Assert.Empty(DefaultServerGuildHandlers.Guilds);

        // Bob names his true inviter, anyone else names Dan; the test above uses this to see who
        // gets told.
        UITextKeys AcceptGuild(long connection) => Ask<RequestAcceptGuildInvitationMessage, ResponseAcceptGuildInvitationMessage>(
            connection, guilds.HandleRequestAcceptGuildInvitation, new() { guildId = guild.id, inviterId = connection == 1 ? "Ada" : "Dan" });

        void Join(long connection)
        {
            // Ada always invites, so this works only as long as she leads.
            Assert.Equal(UITextKeys.NONE, Ask<RequestSendGuildInvitationMessage, ResponseSendGuildInvitationMessage>(
                0, guilds.HandleRequestSendGuildInvitation, new() { inviteeId = players[connection].Id }));
            Assert.Equal(UITextKeys.UI_GUILD_INVITATION_ACCEPTED, AcceptGuild(connection));
        }

        UITextKeys Lead(long connection, string next) => Ask<RequestChangeGuildLeaderMessage, ResponseChangeGuildLeaderMessage>(
            connection, guilds.HandleRequestChangeGuildLeader, new() { memberId = next });

        UITextKeys Kick(long connection, string whom) => Ask<RequestKickMemberFromGuildMessage, ResponseKickMemberFromGuildMessage>(
            connection, guilds.HandleRequestKickMemberFromGuild, new() { memberId = whom });
    }

    [Fact]
    public void APartyIsJoinedByInvitationAndEndsWithItsLeader()
    {
        // Ada has no party yet, so there is nothing to invite Bob to.
        Assert.Equal(UITextKeys.UI_ERROR_NOT_JOINED_PARTY, Invite(0, "Bob"));
        Assert.Equal(UITextKeys.NONE, Ask<RequestCreatePartyMessage, ResponseCreatePartyMessage>(
            0, parties.HandleRequestCreateParty, new() { shareExp = true }));
        Assert.Equal(UITextKeys.UI_ERROR_JOINED_ANOTHER_PARTY,
            Ask<RequestCreatePartyMessage, ResponseCreatePartyMessage>(0, parties.HandleRequestCreateParty, default));
        var party = DefaultServerPartyHandlers.Parties.Values.Single();
        Assert.Equal(UITextKeys.UI_ERROR_CHARACTER_NOT_FOUND, Invite(0, "Fay"));
        Assert.Equal(UITextKeys.UI_ERROR_PARTY_INVITATION_NOT_FOUND, Accept(1));
        Assert.Equal(UITextKeys.NONE, Invite(0, "Bob"));
        // Long enough for an invitation to lapse, while the steps of 50 below are short enough for
        // one to hold.
        Step(61, 0.5);
        Assert.Equal(UITextKeys.UI_ERROR_PARTY_INVITATION_NOT_FOUND, Accept(1));
        // One that is repeated meanwhile doesn't end with the first.
        Assert.Equal(UITextKeys.NONE, Invite(0, "Bob"));
        // The two waits add up to 100, which is past the end of the first invitation but only 50
        // after the second. Accepting works only if the repeated invitation gets its full time.
        Step(50, 0.5);
        Assert.Equal(UITextKeys.NONE, Invite(0, "Bob"));
        Step(50, 0.5);
        Assert.Equal(UITextKeys.UI_PARTY_INVITATION_ACCEPTED, Accept(1));
        Assert.Equal(UITextKeys.NONE, Invite(0, "Cyd"));
        Assert.Equal(UITextKeys.UI_PARTY_INVITATION_DECLINED, Ask<RequestDeclinePartyInvitationMessage, ResponseDeclinePartyInvitationMessage>(
            2, parties.HandleRequestDeclinePartyInvitation, new() { partyId = party.id, inviterId = "Ada" }));
        // Only Ada and Bob are in; declining has left Cyd without a party.
        Assert.Equal((2, 0), (party.CountMember(), players[2].PartyId));
        // No player is registered on connection 9.
        Assert.Equal(UITextKeys.UI_ERROR_NOT_LOGGED_IN, Ask<EmptyMessage, ResponseLeavePartyMessage>(9, parties.HandleRequestLeaveParty, default));
        told.Clear();
        Assert.Equal(UITextKeys.NONE, Ask<EmptyMessage, ResponseLeavePartyMessage>(0, parties.HandleRequestLeaveParty, default));
        // When the leader leaves, both members are told to forget the party and nobody is told of
        // a single departure.
        Assert.Equal(["0 ClearPartyData", "1 ClearPartyData"], told);
        Assert.Equal((0, 0), (players[1].PartyId, DefaultServerPartyHandlers.Parties.Count));

        UITextKeys Invite(long connection, string whom) => Ask<RequestSendPartyInvitationMessage, ResponseSendPartyInvitationMessage>(
            connection, parties.HandleRequestSendPartyInvitation, new() { inviteeId = whom });

        UITextKeys Accept(long connection) => Ask<RequestAcceptPartyInvitationMessage, ResponseAcceptPartyInvitationMessage>(
            connection, parties.HandleRequestAcceptPartyInvitation, new() { partyId = party.id, inviterId = "Ada" });
    }

    // Ada leads, Bob and Cyd are members, Dan is none.
    [Theory]
    [InlineData("Ada invites Dan", false, UITextKeys.NONE)]
    [InlineData("Ada invites Bob", false, UITextKeys.UI_ERROR_CHARACTER_JOINED_ANOTHER_PARTY)]
    [InlineData("Bob invites Dan", false, UITextKeys.UI_ERROR_CANNOT_SEND_PARTY_INVITATION)]
    [InlineData("Bob invites Dan", true, UITextKeys.NONE)]
    [InlineData("Ada kicks Cyd", false, UITextKeys.NONE)]
    [InlineData("Ada kicks Dan", false, UITextKeys.UI_ERROR_CHARACTER_NOT_JOINED_PARTY)]
    [InlineData("Bob kicks Cyd", false, UITextKeys.UI_ERROR_CANNOT_KICK_PARTY_MEMBER)]
    [InlineData("Bob kicks Cyd", true, UITextKeys.NONE)]
    [InlineData("Bob kicks Ada", true, UITextKeys.UI_ERROR_CANNOT_KICK_PARTY_LEADER)]
    [InlineData("Dan kicks Bob", true, UITextKeys.UI_ERROR_NOT_JOINED_PARTY)]
    [InlineData("Ada promotes Cyd", false, UITextKeys.NONE)]
    [InlineData("Bob promotes Bob", true, UITextKeys.UI_ERROR_NOT_PARTY_LEADER)]
    [InlineData("Ada shares loot", false, UITextKeys.NONE)]
    [InlineData("Bob shares loot", true, UITextKeys.UI_ERROR_NOT_PARTY_LEADER)]
    [InlineData("Dan accepts Ada", false, UITextKeys.UI_ERROR_PARTY_MEMBER_REACHED_LIMIT)]
    public void WhatMembersOfAPartyMay(string deed, bool mayMembers, UITextKeys answer)
    {
        // Three is just the size of the party built below, so it is full from the start. Ada may
        // still invite Dan, but his accepting fails: the limit counts on joining and not on
        // inviting.
        var setting = Game.SocialSystemSetting;
        (setting.maxPartyMember, setting.partyMemberCanInvite, setting.partyMemberCanKick) = (3, mayMembers, mayMembers);
        var party = new PartyData(7, false, false, SocialCharacterData.Create(players[0]));
        GameInstance.ServerPartyHandlers!.SetParty(party.id, party);
        // Membership is kept in two places, in the party's list and as an id on the character, and
        // both must agree for the handlers to see a member.
        foreach (var member in players[..3])
        {
            party.AddMember(SocialCharacterData.Create(member));
            member.PartyId = party.id;
        }
        // Put in directly, so that Dan gets as far as the limit. Without it he would be told that
        // no invitation was found.
        GameInstance.ServerPartyHandlers.AppendPartyInvitation(party.id, "Dan");
        var (actor, whom) = Read(deed);
        // The middle word chooses the request. For "shares" the last word isn't used, and
        // "accepts" falls to the default, where it names the inviter.
        Assert.Equal(answer, deed.Split(' ')[1] switch
        {
            "invites" => Ask<RequestSendPartyInvitationMessage, ResponseSendPartyInvitationMessage>(actor, parties.HandleRequestSendPartyInvitation, new() { inviteeId = whom }),
            "kicks" => Ask<RequestKickMemberFromPartyMessage, ResponseKickMemberFromPartyMessage>(actor, parties.HandleRequestKickMemberFromParty, new() { memberId = whom }),
            "promotes" => Ask<RequestChangePartyLeaderMessage, ResponseChangePartyLeaderMessage>(actor, parties.HandleRequestChangePartyLeader, new() { memberId = whom }),
            "shares" => Ask<RequestChangePartySettingMessage, ResponseChangePartySettingMessage>(actor, parties.HandleRequestChangePartySetting, new() { shareItem = true }),
            _ => Ask<RequestAcceptPartyInvitationMessage, ResponseAcceptPartyInvitationMessage>(
                actor, parties.HandleRequestAcceptPartyInvitation, new() { partyId = party.id, inviterId = whom }),
        });
    }

    // Ada leads; Bob may invite and throw out, as Cyd, who is below him, may; Eve may nothing; Dan is no member.
    [Theory]
    [InlineData("Bob invites Dan", UITextKeys.NONE)]
    [InlineData("Eve invites Dan", UITextKeys.UI_ERROR_CANNOT_SEND_GUILD_INVITATION)]
    [InlineData("Dan invites Dan", UITextKeys.UI_ERROR_NOT_JOINED_GUILD)]
    [InlineData("Bob kicks Cyd", UITextKeys.NONE)]
    [InlineData("Cyd kicks Bob", UITextKeys.UI_ERROR_CANNOT_KICK_HIGHER_GUILD_MEMBER)]
    [InlineData("Eve kicks Cyd", UITextKeys.UI_ERROR_CANNOT_KICK_GUILD_MEMBER)]
    [InlineData("Bob kicks Ada", UITextKeys.UI_ERROR_CANNOT_KICK_GUILD_LEADER)]
    [InlineData("Bob kicks Bob", UITextKeys.UI_ERROR_CANNOT_KICK_YOURSELF_FROM_GUILD)]
    [InlineData("Bob promotes Bob", UITextKeys.UI_ERROR_NOT_GUILD_LEADER)]
    [InlineData("Ada promotes Dan", UITextKeys.UI_ERROR_CHARACTER_NOT_JOINED_GUILD)]
    [InlineData("Ada ranks Eve", UITextKeys.NONE)]
    [InlineData("Bob ranks Bob", UITextKeys.UI_ERROR_NOT_GUILD_LEADER)]
    [InlineData("Ada empowers officers", UITextKeys.NONE)]
    [InlineData("Bob empowers officers", UITextKeys.UI_ERROR_NOT_GUILD_LEADER)]
    [InlineData("Dan accepts Bob", UITextKeys.UI_ERROR_GUILD_MEMBER_REACHED_LIMIT)]
    public void WhatMembersOfAGuildMay(string deed, UITextKeys answer)
    {
        // Found fills the guild with exactly four, so Dan, though invited, finds no room.
        Game.SocialSystemSetting.maxGuildMember = 4;
        var guild = Found();
        var (actor, whom) = Read(deed);
        // A smaller role number is a higher rank: Bob with 1 may kick Cyd with 2, but not the
        // other way round, though both roles have the right to kick. "ranks" gives the named
        // member role 1, and "empowers" rewrites role 1 whatever the last word says.
        Assert.Equal(answer, deed.Split(' ')[1] switch
        {
            "invites" => Ask<RequestSendGuildInvitationMessage, ResponseSendGuildInvitationMessage>(actor, guilds.HandleRequestSendGuildInvitation, new() { inviteeId = whom }),
            "kicks" => Ask<RequestKickMemberFromGuildMessage, ResponseKickMemberFromGuildMessage>(actor, guilds.HandleRequestKickMemberFromGuild, new() { memberId = whom }),
            "promotes" => Ask<RequestChangeGuildLeaderMessage, ResponseChangeGuildLeaderMessage>(actor, guilds.HandleRequestChangeGuildLeader, new() { memberId = whom }),
            "ranks" => Ask<RequestChangeMemberGuildRoleMessage, ResponseChangeMemberGuildRoleMessage>(
                actor, guilds.HandleRequestChangeMemberGuildRole, new() { memberId = whom, guildRole = 1 }),
            "empowers" => Ask<RequestChangeGuildRoleMessage, ResponseChangeGuildRoleMessage>(
                actor, guilds.HandleRequestChangeGuildRole,
                new() { guildRole = 1, guildRoleData = new() { roleName = "Officer", canKick = true, canUseStorage = true } }),
            _ => Ask<RequestAcceptGuildInvitationMessage, ResponseAcceptGuildInvitationMessage>(
                actor, guilds.HandleRequestAcceptGuildInvitation, new() { guildId = guild.id, inviterId = whom }),
        });
    }

    [Fact]
    public void WhatAGuildOwnsIsItsLeadersWhenItEnds()
    {
        var guild = Found();
        guild.gold = 500;
        var storages = GameInstance.ServerStorageHandlers!;
        // A guild's storage is found by its type and the guild's id as text, and the same key is
        // used again below to see that it is empty.
        storages.SetStorageItems(new(StorageType.Guild, $"{guild.id}"), [CharacterItem.Create(Iron, 1, 3)]);
        Assert.Equal(UITextKeys.NONE, Ask<EmptyMessage, ResponseLeaveGuildMessage>(0, guilds.HandleRequestLeaveGuild, default));
        // The leader's own 2000 and the guild's 500, with the three iron moved from the storage to
        // the bag.
        Assert.Equal((2500, 3), (players[0].Gold, players[0].CountNonEquipItems(Iron.DataId)));
        Assert.Empty(storages.GetStorageItems(new(StorageType.Guild, $"{guild.id}")));
    }

    [Fact]
    public void WhatAGuildOwnedInAGameThatWasKilledIsTheHosts()
    {
        BaseGameNetworkManager.CurrentMapInfo = new MapInfo { Name = "Meadow" };
        var storages = GameInstance.ServerStorageHandlers!;
        var guild = Found();
        guild.gold = 500;
        Load();
        storages.SetStorageItems(new(StorageType.Guild, $"{guild.id}"), [CharacterItem.Create(Iron, 1, 4)]);
        // Saved while the guild still exists, as the later loads have to find its belongings
        // again.
        Game.saveSystem.SaveStorage(players[1], storages.GetAllStorageItems());
        // On the next map the guild still has it.
        Load();
        // The guild is still among the living ones here, so nothing may be handed over yet.
        LanRpgServerGuildMessageHandlers.HandOverForgotten(players[1]);
        Assert.Equal((2000, 0), (players[1].Gold, players[1].CountNonEquipItems(Iron.DataId)));

        // Stands for the game being killed: the guild is gone without anybody having left it,
        // while its saved belongings remain. The gold and iron must now come from what was kept
        // outside the guild object.
        GameInstance.ServerGuildHandlers!.ClearGuild();
        Load();
        // Done twice to show that the second time gives nothing more: 2000 + 500 gold and 4 iron,
        // not double.
        for (var i = 0; i < 2; i++)
            LanRpgServerGuildMessageHandlers.HandOverForgotten(players[1]);
        Assert.Equal((2500, 4), (players[1].Gold, players[1].CountNonEquipItems(Iron.DataId)));
        Assert.DoesNotContain(storages.GetAllStorageItems(), storage => storage.Value.Count > 0);

        void Load()
        {
            // A new save system each time, so that nothing the old one remembered can help and the
            // items must come from what was saved.
            Game.saveSystem = new DefaultGameSaveSystem();
            Finish(Game.saveSystem.PreSpawnEntities(players[1], storages.GetAllStorageItems()));
        }
    }

    [Fact]
    public void WhoIsThrownOutLeavesTheGuildsStorageToOthers()
    {
        var guild = Found();
        // Bob holds role 1, which Found leaves without the right to use the storage. Without this
        // he couldn't open it in the first place.
        guild.SetRole(1, guild.GetRole(1) with { canUseStorage = true });
        var storages = GameInstance.ServerStorageHandlers!;
        storages.OpenStorage(1, players[1], new(StorageType.Guild, $"{guild.id}")).Forget();
        // Opening isn't awaited, so the game has to run on for a moment before the result can be
        // seen. The same holds for the closing after the kick.
        Step(3);
        Assert.True(storages.TryGetOpenedStorageId(1, out _));
        Assert.Equal(UITextKeys.NONE, Ask<RequestKickMemberFromGuildMessage, ResponseKickMemberFromGuildMessage>(
            0, guilds.HandleRequestKickMemberFromGuild, new() { memberId = "Bob" }));
        Step(3);
        // Nobody closed the storage by request; being thrown out of the guild has to do it.
        Assert.False(storages.TryGetOpenedStorageId(1, out _));
    }

    /// <summary>
    /// All 2000 may go in and join the 100 already there. One more is refused whole and isn't cut
    /// down to what he has. Zero succeeds and moves nothing, and a negative amount is refused.
    /// </summary>
    [Theory]
    [InlineData(2000, UITextKeys.NONE, 0, 2100)]
    [InlineData(2001, UITextKeys.UI_ERROR_NOT_ENOUGH_GOLD_TO_DEPOSIT, 2000, 100)]
    [InlineData(0, UITextKeys.NONE, 2000, 100)]
    [InlineData(-5, UITextKeys.UI_ERROR_INVALID_DATA, 2000, 100)]
    public void TheBankTakesWhatIsThere(int gold, UITextKeys answer, int left, int saved)
    {
        players[0].UserGold = 100;
        Assert.Equal(answer, Ask<RequestDepositUserGoldMessage, ResponseDepositUserGoldMessage>(0, bank.HandleRequestDepositUserGold, new() { gold = gold }));
        Assert.Equal((left, saved), (players[0].Gold, players[0].UserGold));
    }

    [Fact]
    public void GoldThatNobodyCanHoldStaysInTheBank()
    {
        (players[0].Gold, players[0].UserGold) = (int.MaxValue - 10, 50);
        Assert.Equal(UITextKeys.NONE, Ask<RequestWithdrawUserGoldMessage, ResponseWithdrawUserGoldMessage>(
            0, bank.HandleRequestWithdrawUserGold, new() { gold = 30 }));
        // Only 10 more fit below int.MaxValue. Of the 30 asked for just those are paid out, so the
        // bank keeps 50 - 10 = 40 and the request still succeeds.
        Assert.Equal((int.MaxValue, 40), (players[0].Gold, players[0].UserGold));
    }

    /// <summary>
    /// Builds a guild of Ada, Bob, Cyd and Eve without any request, registers it and leaves Dan an
    /// invitation. A role's place in the list is its number, and 0 is the leader's.
    /// </summary>
    private GuildData Found()
    {
        var guild = new GuildData(7, "Owls", SocialCharacterData.Create(players[0]),
        [
            new() { roleName = "Master", canInvite = true, canKick = true },
            new() { roleName = "Officer", canInvite = true, canKick = true },
            new() { roleName = "Guard", canKick = true },
            new() { roleName = "Member" },
        ]);
        GameInstance.ServerGuildHandlers!.SetGuild(guild.id, guild);
        // Dan, at index 3, is skipped, and Zip gives the others the roles 0 to 3 in turn. As in a
        // party, the character has to carry the guild id and role that the guild's own list holds.
        foreach (var (member, role) in (players[..3]).Append(players[4]).Zip((byte[])[0, 1, 2, 3]))
        {
            guild.AddMember(SocialCharacterData.Create(member), role);
            (member.GuildId, member.GuildRole) = (guild.id, role);
        }
        GameInstance.ServerGuildHandlers.AppendGuildInvitation(guild.id, "Dan");
        return guild;
    }

    /// <summary>
    /// Splits a deed of three words such as "Bob kicks Cyd" into connection 1 and "Cyd". The first
    /// word must be the id of a player, or the index comes out as -1.
    /// </summary>
    private (long Actor, string Whom) Read(string deed) =>
        (Array.FindIndex(players, player => deed.StartsWith(player.Id, StringComparison.Ordinal)), deed.Split(' ')[2]);

    /// <summary>
    /// Hides the method of the base class to return only the message key. The call has to name
    /// HostRequestTest, or it would find this method again and never end.
    /// </summary>
    private static new UITextKeys Ask<TRequest, TResponse>(long connection, RequestHandler<TRequest, TResponse> handler, TRequest request)
        where TResponse : ResponseMessage => HostRequestTest.Ask(connection, handler, request).message;
}
