/*
 * Runs server and client in one world with StartHost(offline: true) and checks the order in which
 * a spawned object is told of its life, its values and its calls. World and Chest write a line for
 * each callback, the tests advance frames with Step, and Take returns the lines and empties the
 * list. Since whole sequences are compared, a callback that comes twice, too late or in another
 * order fails the test.
 */
using System.Numerics;
using Engine;
using Engine.Net;

/// <summary>A host without a socket: server and client share one world.</summary>
public sealed class HostTests : EngineTest
{
    /// <summary>
    /// Static because the static calls of Chest write here too, so it outlives a test and the
    /// constructor has to clear it.
    /// </summary>
    private static readonly List<string> lines = [];

    private readonly World world;
    private readonly NetworkIdentity template;

    private sealed class World : WorldNetworkManager
    {
        [RunTime] public bool IsSilent;

        public override Task<bool> DeserializeEnterGameData(long connectionId, NetReader reader) =>
            IsSilent ? new TaskCompletionSource<bool>().Task : Task.FromResult(true);

        public override Task<bool> DeserializeClientReadyData(long connectionId, NetReader reader)
        {
            lines.Add($"ready {connectionId}");
            return Task.FromResult(true);
        }
    }

    private sealed class Chest : NetworkBehaviour
    {
        private static readonly RemoteCall<Chest, string> all = new(CallTarget.All, (chest, text) => lines.Add($"all {text}"));
        private static readonly RemoteCall<Chest> server = new(_ => true, chest => lines.Add("server"));
        private static readonly RemoteCall<Chest> owner = new(CallTarget.Owner, chest => lines.Add("owner"));

        public readonly SyncField<int> gold = new(5);
        public readonly SyncList<string> items = [];

        public void CallEverything()
        {
            all.Send(this, "x");
            server.Send(this);
            owner.Send(this);
        }

        protected override void OnCreated() => lines.Add("created");

        protected override void OnSetup()
        {
            lines.Add("setup");
            gold.Changed += (isInitial, value) => lines.Add($"gold {isInitial} {value}");
            items.Changed += (operation, index) => lines.Add($"items {operation} {index}");
        }

        protected override void OnSetOwnerClient(bool isOwnerClient) => lines.Add($"mine {isOwnerClient}");

        protected override void OnStarted() => lines.Add("started");

        protected override void OnNetworkDestroy(byte reasons) => lines.Add($"gone {reasons}");
    }

    /// <summary>
    /// Registers the template before the host starts, then lets five frames pass for the client to
    /// enter and get ready. The exact match at the end also shows that adding Chest to the template
    /// wrote no line, and it leaves the list empty for the test.
    /// </summary>
    public HostTests()
    {
        lines.Clear();
        world = new GameObject("world").Add<World>();
        template = new GameObject("chest", null, new Transform(), false, true).Add<NetworkIdentity>();
        template.Add<Chest>();
        world.Assets.RegisterPrefab(template);
        Assert.True(world.StartHost(offline: true));
        Step(5);
        Assert.Equal("ready 0", Take());
    }

    private static string Take()
    {
        var all = string.Join(", ", lines);
        lines.Clear();
        return all;
    }

    private Chest Spawn(long owner = -1)
    {
        var chest = world.Assets.GetObjectInstance(template.HashAssetId, Vector3.One, Quaternion.Identity)!.Get<Chest>()!;
        // Added before the spawn, so that it belongs to the initial state and is reported as
        // AddInitial and not as a later change.
        chest.items.Add("sword");
        world.Assets.NetworkSpawn(chest.Identity, 0, owner);
        return chest;
    }

    [Fact]
    public void An_object_is_spawned_once_and_in_order()
    {
        var chest = Spawn(world.ClientConnectionId);
        Step(10);
        // Values come after setup, where their listeners are attached, and before the owner is
        // told; "started" comes last.
        Assert.Equal("created, setup, gold True 5, items AddInitial 0, mine True, started", Take());
        Assert.True(chest.IsOwnerClient && chest.IsServer && chest.IsClient);
        Assert.Single(chest.Identity.Subscribers);
        chest.gold.Value = 6;
        // An equal value is no change, so gold is reported once. Setting a list entry is reported
        // even if the text stays the same.
        chest.gold.Value = 6;
        chest.items[0] = "sword";
        Step(10);
        Assert.Equal("gold False 6, items Set 0", Take());
    }

    [Fact]
    public void Calls_run_once_and_the_owner_is_told_of_changes()
    {
        var chest = Spawn();
        Take();
        // Nobody owns the object yet, so only "all x" and "server" run and the call to the owner
        // is dropped. After SetOwnerClient(0), whose repetition tells nothing new, all three run.
        // None of them waits for a frame: "started" comes last because the first Step follows only
        // then.
        chest.CallEverything();
        chest.Identity.SetOwnerClient(0);
        chest.Identity.SetOwnerClient(0);
        chest.CallEverything();
        Step(5);
        Assert.Equal("all x, server, mine True, all x, server, owner, started", Take());
    }

    [Fact]
    public void A_delayed_removal_spares_a_later_spawn_of_the_same_object()
    {
        template.poolingSize = 1;
        var chest = Spawn();
        // Asks for a removal after a delay, while the next call removes the object at once and
        // leaves the delayed one pending.
        chest.NetworkDestroy(1);
        chest.NetworkDestroy();
        Assert.False(chest.GameObject.ActiveSelf);
        Take();
        var again = Spawn();
        // With a pool of one the same object comes back. Its single "sword" shows that the list
        // was emptied in between, or Spawn would have made it two.
        Assert.Same(chest, again);
        Assert.Equal(5, again.gold.Value);
        Assert.Equal("sword", Assert.Single(again.items));
        // Long enough for the pending removal to fall due; it was meant for the first life of the
        // object and must leave the second alone.
        Step(40);
        Assert.True(again.Identity.IsSpawned);
        Assert.DoesNotContain("gone", Take());
        again.NetworkDestroy();
        // Destroys the object while it lies in the pool, so the next Spawn must make a new one and
        // not hand out the dead one.
        again.GameObject.DestroyNow();
        Assert.NotSame(chest, Spawn());
    }

    [Fact]
    public void An_object_that_is_destroyed_leaves_the_world()
    {
        var chest = Spawn();
        var id = chest.ObjectId;
        chest.GameObject.Destroy();
        // Gone from the lookup at once, even before the frame in which the destruction is carried
        // out.
        Assert.False(world.Assets.TryGetSpawnedObject(id, out _));
        Step();
        Assert.Contains("gone 0", Take());
        Assert.Empty(world.Assets.SpawnedObjects);
    }

    [Fact]
    public void What_an_earlier_game_never_answered_ends_no_later_one()
    {
        world.StopHost();
        // The question whether the client may enter now gets a task that never completes, so the
        // host is stopped with a request still open. The next game must start without it and stay
        // connected.
        world.IsSilent = true;
        Assert.True(world.StartHost(offline: true));
        Step(5);
        world.StopHost();
        world.IsSilent = false;
        Assert.True(world.StartHost(offline: true));
        Step(5);
        Assert.Equal(0, world.Client.PendingRequests);
        Assert.True(world.IsClientConnected);
    }

    [Fact]
    public void Stopping_ends_what_was_spawned()
    {
        Spawn(0);
        Take();
        world.StopHost();
        Assert.Equal("gone 2", Take());
        // The callbacks came within StopHost, but the objects leave the scene only with a frame.
        Step();
        Assert.Empty(Scenes.FindAll<Chest>(true));
        Assert.False(world.IsNetworkActive);
        Assert.True(world.StartHost(offline: true));
        Step(5);
        // Connection numbers go on counting over a restart: the first game had 0.
        Assert.Equal("ready 1", Take());
    }
}
