/*
 * Changes guilds and parties from two sides, by requests of connected players and by direct writes
 * to the database, of which the map isn't told at once. The tests then check that the map and the
 * database agree in the end, and that nobody gains from what the map doesn't know yet. Two of them
 * stop a server and start it again on its old port, so that the others can find it. Found sets up
 * the guild of Ada and Bob with which they all begin.
 */
using Engine.Net;
using Torvane.MMO;

namespace Online;

/// <summary>Guilds and parties on a map server, when they change faster than it hears of it.</summary>
public sealed class GroupTests : MapServerTest
{
    [Fact]
    public void WhoHandsOverAndLeavesAtOnceLeavesAlone()
    {
        var (ada, bob, guild) = Found();
        Run(ada.Ask<RequestCreatePartyMessage, ResponseCreatePartyMessage>(GameNetworkingConsts.CreateParty, default));
        var party = ada.Character!.PartyId;
        Run(ada.Ask<RequestSendPartyInvitationMessage, ResponseSendPartyInvitationMessage>(
            GameNetworkingConsts.SendPartyInvitation, new() { inviteeId = bob.CharacterId }));
        Run(bob.Ask<RequestAcceptPartyInvitationMessage, ResponseAcceptPartyInvitationMessage>(
            GameNetworkingConsts.AcceptPartyInvitation, new() { partyId = party, inviterId = ada.CharacterId }));

        // All four requests are sent before any answer is awaited. The handovers come first, so
        // each leaving has to be judged by who leads after them, not by who led when Ada sent it.
        Task<bool>[] wishes =
        [
            ada.TryAsk<RequestChangeGuildLeaderMessage, ResponseChangeGuildLeaderMessage>(
                GameNetworkingConsts.ChangeGuildLeader, new() { memberId = bob.CharacterId }),
            ada.TryAsk<RequestChangePartyLeaderMessage, ResponseChangePartyLeaderMessage>(
                GameNetworkingConsts.ChangePartyLeader, new() { memberId = bob.CharacterId }),
            ada.TryAsk<EmptyMessage, ResponseLeaveGuildMessage>(GameNetworkingConsts.LeaveGuild, default),
            ada.TryAsk<EmptyMessage, ResponseLeavePartyMessage>(GameNetworkingConsts.LeaveParty, default),
        ];
        Assert.DoesNotContain(false, Run(Task.WhenAll(wishes)));
        Assert.Equal((0, 0), (ada.Character.GuildId, ada.Character.PartyId));
        // Had Ada left as the leader and taken the groups with her, Bob's ids would no longer
        // match.
        Assert.Equal((guild, party), (bob.Character!.GuildId, bob.Character.PartyId));
        Assert.Equal(bob.CharacterId, Run(Database.ReadGuildAsync(new() { GuildId = guild })).Response.GuildData!.leaderId);
        Assert.Equal(bob.CharacterId, Run(Database.ReadPartyAsync(new() { PartyId = party })).Response.PartyData!.leaderId);
    }

    [Fact]
    public void WhoIsThrownOutWhileNobodyTellsTakesNothing()
    {
        var (ada, bob, guild) = Found();
        Run(ada.TryAsk<RequestDepositGuildGoldMessage, ResponseDepositGuildGoldMessage>(GameNetworkingConsts.DepositGuildGold, new() { gold = 60 }));
        // The ports are noted while the server still runs, because the map looks for it there
        // after the restart.
        var (port, clusterPort) = (Central.Server.Port, Central.ClusterServer.Port);
        Central.StopServer();
        // Only when the map has noticed the loss is it certain that news of the next two changes
        // can't reach it.
        Until(() => !Map.ClusterClient.IsRegistered, "the central server is still there");
        Assert.True(Run(Database.ClearCharacterGuildAsync(ada.CharacterId, new() { GuildId = guild, CharacterId = bob.CharacterId })).IsSuccess);
        Run(Database.ChangeGuildGoldAsync(ada.CharacterId, new() { GuildId = guild, ChangeAmount = 1 }));
        // Makes sure that the map still takes Bob for a member, or the refusal below would prove
        // little.
        Assert.Equal(guild, bob.Character!.GuildId);
        (Central.networkPort, Central.clusterServerPort) = (port, clusterPort);
        Assert.True(Central.StartServer());
        // Whichever comes first, the news or his wish.
        Assert.False(Run(
            bob.TryAsk<RequestWithdrawGuildGoldMessage, ResponseWithdrawGuildGoldMessage>(GameNetworkingConsts.WithdrawGuildGold, new() { gold = 60 })));
        // Of the 60 paid in and the 1 added, all 61 are still there. A withdrawal that went
        // through would have left 1 in the guild and 160 with Bob.
        Assert.Equal((61, 100), (Run(Database.GetGuildGoldAsync(new() { GuildId = guild })).Response.GuildGold, bob.Character.Gold));
        Until(() => bob.Character.GuildId == 0, "nobody hears that he has gone");
        Until(() => GameInstance.ServerGuildHandlers!.TryGetGuild(guild, out var known) && known.gold == 61, "the guild isn't read anew");
    }

    /// <summary>Bob may invite nobody any more, and his map hasn't heard of it.</summary>
    [Fact]
    public void WhoIsInvitedCantSayThatSomebodyElseAsked()
    {
        var (ada, bob, guild) = Found();
        var cyd = MakePlayer("Cyd");
        Assert.True(Run(cyd.Enter(Map.Server.Port)));
        Run(bob.Ask<RequestSendGuildInvitationMessage, ResponseSendGuildInvitationMessage>(
            GameNetworkingConsts.SendGuildInvitation, new() { inviteeId = cyd.CharacterId }));
        // The new role data leaves canInvite unset, which takes the right from Bob after his
        // invitation has gone out. It goes straight to the database, so the map still holds the
        // old role.
        Run(Database.UpdateGuildRoleAsync(ada.CharacterId, new() { GuildId = guild, GuildRole = 1, GuildRoleData = new() { roleName = "Cook" } }));
        var told = new List<UITextKeys>();
        foreach (var member in new[] { ada, bob })
        {
            // Listens before Cyd answers, so no message is missed. He names Ada, who never invited
            // him, and then Bob, who no longer may; both must fail, and neither may be told that
            // he accepted.
            member.Client.RegisterMessage(GameNetworkingConsts.GameMessage, message => told.Add((UITextKeys)message.Reader.ReadPackedUShort()));
            Assert.Equal(UITextKeys.UI_ERROR_INTERNAL_SERVER_ERROR, Run(cyd.Ask<RequestAcceptGuildInvitationMessage, ResponseAcceptGuildInvitationMessage>(
                GameNetworkingConsts.AcceptGuildInvitation, new() { guildId = guild, inviterId = member.CharacterId })).message);
        }
        Assert.Equal(0, cyd.Character!.GuildId);
        Assert.DoesNotContain(UITextKeys.UI_GUILD_INVITATION_ACCEPTED, told);
    }

    [Fact]
    public void WhatMembersEarnReachesTheGuild()
    {
        GameInstance.Singleton.SocialSystemSetting.GuildExpTree = [1000];
        var (ada, bob, guild) = Found();
        // Keeps the port in use for the restart, so that the map's client finds the database
        // again.
        Service.networkPort = Service.Server.Port;
        Service.StopServer();
        Until(() => !MMOServerInstance.Singleton!.databaseNetworkManager!.IsClientConnected, "the database is still there");
        Map.CollectGuildExp(guild, 5);
        // Eight seconds go by without a database, and the 5 earned at the start has to outlast
        // them.
        var later = Time.UnscaledNow + 8;
        Until(() => Time.UnscaledNow > later, "time stands still");
        Assert.True(Service.StartServer());
        Until(() => Map.ServerGuildHandlers!.TryGetGuild(guild, out var known) && known.exp == 5, "what was earned meanwhile is lost");
        bob.Leave();
        ada.Leave();
        // Collected after both have asked to leave, so the 7 must be saved even though no member
        // may be left on the map. With the 5 from before, the database has to reach 12.
        Map.CollectGuildExp(guild, 7);
        Until(() => ada.Character is null && bob.Character is null, "they stay");
        Until(() => Run(Database.ReadGuildAsync(new() { GuildId = guild })).Response.GuildData?.exp == 12, "what the last one earned is lost");
    }

    // Bob may use its storage, and invite others.
    private (LightPlayer Leader, LightPlayer Member, int GuildId) Found()
    {
        // Guild, role and membership are written before either of them enters, so the map loads
        // both characters as members and needn't be told of it.
        var (ada, bob) = (MakePlayer("Ada"), MakePlayer("Bob"));
        var id = Run(Database.CreateGuildAsync(new() { GuildName = "Owls", LeaderCharacterId = ada.CharacterId })).Response.GuildData!.id;
        Run(Database.UpdateGuildRoleAsync(
            ada.CharacterId, new() { GuildId = id, GuildRole = 1, GuildRoleData = new() { roleName = "Cook", canUseStorage = true, canInvite = true } }));
        Run(Database.UpdateCharacterGuildAsync(ada.CharacterId, new() { GuildId = id, GuildRole = 1, SocialCharacterData = new() { id = bob.CharacterId } }));
        Assert.True(Run(ada.Enter(Map.Server.Port)) && Run(bob.Enter(Map.Server.Port)));
        return (ada, bob, id);
    }
}
