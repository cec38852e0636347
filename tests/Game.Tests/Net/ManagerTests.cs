using Engine.Net;
using System.Net.Sockets;

namespace Net;

public sealed class ManagerTests : HostTest
{
    [Fact]
    public void One_entity_that_fails_costs_the_others_nothing()
    {
        StartHost();
        var (bad, good) = (SpawnLamp(), SpawnLamp());
        var updates = 0;
        bad.onUpdate += () => throw new InvalidOperationException("broken lamp");
        good.onUpdate += () => updates++;
        Step(3);
        Assert.Equal(3, updates);
        good.IsEnabled = false;
        Step(2);
        Assert.Equal((3, 2), (updates, Manager.GameEntityCount));
    }

    [Fact]
    public void A_long_frame_runs_each_timer_once()
    {
        StartHost();
        Step(100, 0.1);
        var passes = Manager.OnlinePasses;
        Step(1, 6);
        Assert.Equal(passes + 1, Manager.OnlinePasses);
        Step(1, 0.9);
        Assert.Equal(passes + 1, Manager.OnlinePasses);
        Step(1, 0.2);
        Assert.Equal(passes + 2, Manager.OnlinePasses);
    }

    [Fact]
    public void Whoever_is_thrown_out_learns_why()
    {
        StartHost();
        var reasons = new List<UITextKeys>();
        void Listen(DisconnectReason reason, SocketError error, UITextKeys message) => reasons.Add(message);
        ClientGenericActions.onClientDisconnected += Listen;
        Manager.KickClient(0, UITextKeys.UI_ERROR_KICKED_FROM_SERVER);
        Step(3);
        ClientGenericActions.onClientDisconnected -= Listen;
        Assert.Equal([UITextKeys.UI_ERROR_KICKED_FROM_SERVER], reasons);
        Assert.True(Manager.IsServer && !Manager.IsClient);
    }

    [Fact]
    public void Servers_and_clients_tell_each_other_of_groups_in_the_same_words()
    {
        StartHost();
        var heard = new List<string>();
        void Hear(MessageContext context, UpdatePartyMessage update) => heard.Add($"{update.type} {update.id} {update.characterId}");
        Manager.Server.RegisterMessage<UpdatePartyMessage>(200, Hear);
        Manager.Client.RegisterMessage<UpdatePartyMessage>(200, Hear);
        Manager.Server.SendChangePartyLeader(0, 200, 7, "Ada");
        Manager.Client.SendChangePartyLeader(200, 7, "Ada");
        Step(3);
        Assert.Equal(["ChangeLeader 7 Ada", "ChangeLeader 7 Ada"], heard);
    }

    [Fact]
    public void Invitations_last_half_a_minute_and_begin_anew_when_repeated()
    {
        var parties = Manager.GameObject.Add<DefaultServerPartyHandlers>();
        var guilds = Manager.GameObject.Add<DefaultServerGuildHandlers>();
        foreach (var _ in (int[])[1, 2])
        {
            parties.AppendPartyInvitation(12, "Ada");
            guilds.AppendGuildInvitation(12, "Ada");
            Step(200, 0.1);
            Assert.True(parties.HasPartyInvitation(12, "Ada") && guilds.HasGuildInvitation(12, "Ada"));
        }
        Step(110, 0.1);
        Assert.False(parties.HasPartyInvitation(12, "Ada") || guilds.HasGuildInvitation(12, "Ada"));
    }

    [Fact]
    public void A_map_is_filled_when_all_agree_and_only_once()
    {
        var gate = Manager.Get<Gate>()!;
        gate.IsOpen = false;
        GameInstance.MapNpcs["Village"] =
        [
            new Npc { entityPrefab = GameInstance.NpcEntities.Values.Single(), title = "Anna" },
            new Npc(),
        ];
        Manager.Assets.onlineScene = "Village";
        Assert.True(Manager.StartServer());
        Manager.SetMapInfo("Village");
        Step(40);
        Assert.Empty(Scenes.FindAll<NpcEntity>());
        Manager.ServerSceneChange("Village");
        Manager.OnServerOnlineSceneLoaded();
        gate.IsOpen = true;
        Step(5);
        Assert.False(Manager.IsReadyToInstantiatePlayers);
        Step(20);
        Assert.True(Manager.IsReadyToInstantiatePlayers);
        Assert.Equal("Anna", Assert.Single(Scenes.FindAll<NpcEntity>()).Title);
    }

    [Fact]
    public void A_client_moves_only_what_it_owns()
    {
        StartHost();
        var (mine, other) = (SpawnLamp(0), SpawnLamp());
        foreach (var lamp in new[] { mine, other })
        {
            Manager.Client.Send(GameNetworkingConsts.EntityState, writer =>
            {
                writer.WritePackedUInt(lamp.ObjectId);
                writer.WritePackedLong(1);
                writer.WriteVector3(Vector3.UnitX);
            });
        }
        Step(3);
        Assert.Equal((Vector3.UnitX, Vector3.Zero), (mine.Transform.Position, other.Transform.Position));
    }
}
