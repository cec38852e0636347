using Engine.Net;
using Engine.Pictures;
using Engine.Space;

namespace Net;

/// <summary>What a distant owner says about his place, and what the others make of it.</summary>
public sealed class MovementTests : HostTest
{
    private const double Frame = 0.05;

    private readonly NetworkClient owner = new() { Edition = GameEdition.Own };
    private long timestamp;

    public MovementTests() => Place("ground", new Vector3(0, -0.5f, 0), new Vector3(800, 1, 800));

    public override void Dispose()
    {
        owner.Stop();
        base.Dispose();
    }

    [Theory]
    [InlineData(typeof(CharacterControllerEntityMovement), 300)]
    [InlineData(typeof(NavMeshEntityMovement), 300)]
    [InlineData(typeof(CharacterControllerEntityMovement), 1e20f)]
    [InlineData(typeof(NavMeshEntityMovement), 1e20f)]
    [InlineData(typeof(RigidBodyEntityMovement2D), 300)]
    [InlineData(typeof(RigidBodyEntityMovement2D), 1e20f)]
    public void A_host_sees_guests_walk_wherever_they_say_they_are(Type movement, float claimed)
    {
        Assert.True(Manager.StartHost());
        var walker = SpawnWalker(movement);
        for (var i = 0; i < 40; i++)
            Claim(walker, new Vector3(claimed, 0, 0));
        Assert.InRange(walker.Transform.Position.X, 0, 12.5f);

        // Nor does he stay where the host has taken him from.
        var before = walker.Transform.Position;
        walker.Teleport(new Vector3(-200, 0, 0), Quaternion.Identity, false);
        walker.Movement!.WriteServerState(0, new NetWriter(), out _);
        walker.Movement.ReadClientStateAtServer(timestamp, Block(walker, before, MovementState.IsTeleport));
        walker.Movement.WriteServerState(0, new NetWriter(), out var isToldAgain);
        Assert.True(isToldAgain);
        Claim(walker, before);
        Assert.InRange(walker.Transform.Position.X, -200, -199);
    }

    [Theory]
    [InlineData(typeof(CharacterControllerEntityMovement))]
    [InlineData(typeof(NavMeshEntityMovement))]
    public void A_host_helps_a_guest_past_what_is_only_in_its_own_way(Type movement)
    {
        Assert.True(Manager.StartHost());
        var walker = SpawnWalker(movement);
        Place("cage", new Vector3(3, 1, 0), new Vector3(0.5f, 2, 100));
        for (var i = 0; i < 80; i++)
            Claim(walker, new Vector3(i * 0.25f, 0, 0));
        Assert.InRange(walker.Transform.Position.X, 19, 20);
    }

    /// <summary>He goes by it until he is told the time.</summary>
    [Theory]
    [InlineData(typeof(CharacterControllerEntityMovement))]
    [InlineData(typeof(NavMeshEntityMovement))]
    [InlineData(typeof(RigidBodyEntityMovement2D))]
    public void A_host_follows_a_guest_whose_clock_was_ahead(Type movement)
    {
        Assert.True(Manager.StartHost());
        var walker = SpawnWalker(movement);
        timestamp += 60_000;
        Claim(walker, Vector3.Zero);
        timestamp -= 60_000;
        for (var i = 0; i < 40; i++)
            Claim(walker, new Vector3(i * 0.25f, 0, 0));
        Assert.InRange(walker.Transform.Position.X, 9, 10);
    }

    [Theory]
    [InlineData(typeof(CharacterControllerEntityMovement))]
    [InlineData(typeof(NavMeshEntityMovement))]
    public void A_host_finds_a_guest_again_after_a_long_stall(Type movement)
    {
        Assert.True(Manager.StartHost());
        var walker = SpawnWalker(movement);
        Place("cage", new Vector3(3, 1, 0), new Vector3(0.5f, 2, 100));
        Claim(walker, Vector3.Zero);
        Step(120, Frame);
        timestamp += 6000;
        for (var i = 0; i < 20; i++)
            Claim(walker, new Vector3(30 + i * 0.25f, 0, 0));
        Assert.InRange(walker.Transform.Position.X, 33, 35);
    }

    [Theory]
    [InlineData(typeof(CharacterControllerEntityMovement))]
    [InlineData(typeof(NavMeshEntityMovement))]
    [InlineData(typeof(RigidBodyEntityMovement2D))]
    public void A_server_lets_nobody_come_farther_than_he_can_walk(Type movement)
    {
        Assert.True(Manager.StartServer());
        var walker = SpawnWalker(movement);
        Claim(walker, Vector3.Zero);
        Claim(walker, Vector3.Zero);
        Claim(walker, new Vector3(0.2f, 0, 0));
        Assert.Equal(0.2f, walker.Transform.Position.X, 0.01f);

        Claim(walker, new Vector3(60, 0, 0));
        var reached = walker.Transform.Position.X;
        Assert.InRange(reached, 0.4f, 2);
        // Until the owner has come back there, nothing that he says counts.
        Claim(walker, new Vector3(reached + 0.1f, 0, 0));
        Assert.Equal(reached, walker.Transform.Position.X, 0.01f);
        Claim(walker, new Vector3(reached + 0.1f, 0, 0), MovementState.IsTeleport | MovementState.IsGrounded);
        Assert.Equal(reached + 0.1f, walker.Transform.Position.X, 0.01f);
        // What comes late is of no use.
        timestamp -= 1000;
        Claim(walker, new Vector3(reached, 0, 0));
        Assert.Equal(reached + 0.1f, walker.Transform.Position.X, 0.01f);
    }

    [Theory]
    [InlineData(typeof(CharacterControllerEntityMovement), false)]
    [InlineData(typeof(NavMeshEntityMovement), false)]
    [InlineData(typeof(RigidBodyEntityMovement2D), false)]
    [InlineData(typeof(CharacterControllerEntityMovement), true)]
    [InlineData(typeof(NavMeshEntityMovement), true)]
    [InlineData(typeof(RigidBodyEntityMovement2D), true)]
    public void A_server_lets_nobody_walk_faster_by_telling_another_time(Type movement, bool isOftenDrawnBack)
    {
        const int Seconds = 5;
        Assert.True(Manager.StartServer());
        var walker = SpawnWalker(movement);
        for (var i = 0; i < Seconds / Frame; i++)
        {
            for (var j = 0; j < 5; j++)
            {
                timestamp += 300;
                var way = isOftenDrawnBack ? 50 : 1.4f;
                walker.Movement!.ReadClientStateAtServer(
                    timestamp, Block(walker, walker.Transform.Position + new Vector3(way, 0, 0), MovementState.IsGrounded | MovementState.IsTeleport));
            }
            Step(1, Frame);
        }
        // He is allowed a fifth more than the speed of 5.
        Assert.InRange(walker.Transform.Position.X, isOftenDrawnBack ? 0 : 25, Seconds * 5 * 1.2f + 2);
    }

    [Fact]
    public void Who_jumps_up_from_the_floor_isnt_drawn_back()
    {
        Assert.True(Manager.StartServer());
        var walker = SpawnWalker(typeof(CharacterControllerEntityMovement));
        var place = Vector3.Zero;
        for (var i = 0; i < 60; i++)
        {
            var isCrawling = i % 30 < 10;
            place += new Vector3((isCrawling ? 1 : 5) * (float)Frame, 0, 0);
            Claim(walker, place, isCrawling ? MovementState.IsGrounded : MovementState.None,
                isCrawling ? ExtraMovementState.IsCrawling : ExtraMovementState.None);
            Assert.Equal(place.X, walker.Transform.Position.X, 0.01f);
        }
    }

    /// <summary>He hears of it half a second later, and may be in the middle of a jump.</summary>
    [Theory]
    [InlineData(typeof(CharacterControllerEntityMovement), true, 0)]
    [InlineData(typeof(NavMeshEntityMovement), true, 0)]
    [InlineData(typeof(RigidBodyEntityMovement2D), true, 0)]
    [InlineData(typeof(CharacterControllerEntityMovement), false, 5)]
    [InlineData(typeof(NavMeshEntityMovement), false, 5)]
    [InlineData(typeof(RigidBodyEntityMovement2D), false, 5)]
    public void A_server_lets_nobody_go_as_he_no_longer_can(Type movement, bool isHeld, float speed)
    {
        const int Seconds = 10;
        Assert.True(Manager.StartServer());
        var walker = SpawnWalker(movement);
        var sprint = new Vector3(9 * (float)Frame, 0, 0);
        var place = Vector3.Zero;
        for (var i = 0; i < 50; i++)
        {
            if (i == 40)
                (walker.isHeld, walker.isExhausted) = (isHeld, !isHeld);
            Claim(walker, place += sprint, i % 20 < 10 ? MovementState.IsGrounded : MovementState.None, ExtraMovementState.IsSprinting);
            Assert.Equal(place.X, walker.Transform.Position.X, 0.01f);
        }
        for (var i = 0; i < Seconds / Frame; i++)
            Claim(walker, walker.Transform.Position + sprint, MovementState.IsGrounded | MovementState.IsTeleport, ExtraMovementState.IsSprinting);
        // Half a second more of it, and what he had saved up.
        Assert.InRange(walker.Transform.Position.X - place.X, speed * Seconds, speed * Seconds * 1.2f + 9);
    }

    [Theory]
    [InlineData(typeof(CharacterControllerEntityMovement))]
    [InlineData(typeof(NavMeshEntityMovement))]
    [InlineData(typeof(RigidBodyEntityMovement2D))]
    public void Who_is_put_elsewhere_as_soon_as_he_is_there_isnt_drawn_back(Type movement)
    {
        Assert.True(Manager.StartServer());
        var walker = SpawnWalker(movement);
        walker.Teleport(new Vector3(50, 0, 0), Quaternion.Identity, false);
        // He has said so before he was told.
        Claim(walker, Vector3.Zero, MovementState.IsTeleport | MovementState.IsGrounded);
        Claim(walker, Vector3.Zero);
        Assert.Equal(50, walker.Transform.Position.X, 0.01f);
        Claim(walker, new Vector3(50, 0, 0), MovementState.IsTeleport | MovementState.IsGrounded);
        Claim(walker, new Vector3(50.1f, 0, 0));
        Assert.Equal(50.1f, walker.Transform.Position.X, 0.01f);
    }

    [Fact]
    public void A_jump_goes_to_the_server_and_from_there_to_all()
    {
        Assert.True(Manager.StartServer());
        var walker = SpawnWalker(typeof(CharacterControllerEntityMovement));
        Claim(walker, Vector3.Zero, MovementState.IsGrounded | MovementState.IsJump);
        Assert.InRange(walker.Transform.Position.Y, 0.1f, 2.1f);
        var writer = new NetWriter();
        Assert.True(walker.Movement!.WriteServerState(0, writer, out var isReliable) && isReliable);
        new NetReader(writer.ToArray()).ReadSyncTransformMessage3D(out var state, out _, out _, out _);
        Assert.True(state.Has(MovementState.IsJump));
        writer.Reset();
        walker.Movement.WriteServerState(0, writer, out isReliable);
        Assert.False(isReliable);
    }

    [Theory]
    [InlineData(typeof(CharacterControllerEntityMovement), 4.9f, MovementState.IsGrounded, false)]
    [InlineData(typeof(CharacterControllerEntityMovement), 5, MovementState.IsGrounded, true)]
    [InlineData(typeof(CharacterControllerEntityMovement), 1, MovementState.IsTeleport, true)]
    [InlineData(typeof(NavMeshEntityMovement), 4.9f, MovementState.IsGrounded, false)]
    [InlineData(typeof(NavMeshEntityMovement), 5, MovementState.IsGrounded, true)]
    [InlineData(typeof(NavMeshEntityMovement), 1, MovementState.IsTeleport, true)]
    [InlineData(typeof(RigidBodyEntityMovement2D), 4.9f, MovementState.IsGrounded, false)]
    [InlineData(typeof(RigidBodyEntityMovement2D), 5, MovementState.IsGrounded, true)]
    [InlineData(typeof(RigidBodyEntityMovement2D), 1, MovementState.IsTeleport, true)]
    public void Others_walk_to_where_they_are_seen_or_are_put_there(Type movement, float told, MovementState state, bool isPutThere)
    {
        var walker = MakeWalker(movement);
        Step(2, Frame);
        walker.Movement!.ReadServerStateAtClient(1000, Block(walker, new Vector3(told, 0, 0), state));
        for (var i = 0; i < 2; i++)
        {
            walker.DoUpdate();
            Step(1, Frame);
        }
        Assert.InRange(walker.Transform.Position.X, isPutThere ? told - 0.001f : 0.1f, isPutThere ? told + 0.001f : 0.5f);
    }

    [Fact]
    public void Who_jumps_on_a_ferry_comes_down_on_it()
    {
        Assert.True(Manager.StartHost());
        var ferry = Place("ferry", new Vector3(0, 2, 0), new Vector3(2, 0.5f, 2));
        var walker = MakeWalker(typeof(CharacterControllerEntityMovement));
        walker.Transform.Position = new Vector3(0, 2.3f, 0);
        Manager.Assets.NetworkSpawn(walker.Identity);
        var (standing, highest) = (Vector3.Zero, 0f);
        for (var i = 0; i < 80; i++)
        {
            ferry.Position += new Vector3(0.1f, 0, 0);
            if (i == 20)
            {
                standing = walker.Transform.Position - ferry.Position;
                walker.Movement!.KeyMovement(Vector3.Zero, MovementState.IsJump);
            }
            Step(1, Frame);
            highest = Math.Max(highest, walker.Transform.Position.Y);
        }
        Assert.InRange(highest, 4, 6);
        Assert.Equal(0, Vector3.Distance(standing, walker.Transform.Position - ferry.Position), 0.3f);
    }

    [Theory]
    [InlineData(false, 0)]
    [InlineData(true, 2)]
    public void An_animation_may_move_the_body_itself(bool usesRootMotion, float expected)
    {
        var item = new GameObject("dancer");
        item.SetActive(false);
        var view = new GameObject("body", item).Add<ModelView>();
        item.Add<CharacterControllerEntityMovement>().settings.useRootMotionWhileNotMoving = usesRootMotion;
        var dancer = item.Add<Wanderer>();
        item.SetActive(true);
        item.Transform.Rotation = Angles.FromEuler(0, 90, 0);
        var clip = new AnimationClip { length = 1, loops = true, speed = 2 };
        var graph = new AnimationGraph(view) { Output = new ClipNode(clip) };
        graph.Play();
        for (var i = 0; i < 20; i++)
        {
            dancer.DoUpdate();
            graph.Evaluate((float)Frame);
            Step(1, Frame);
        }
        Assert.Equal(expected, item.Transform.Position.X, 0.05f);
    }

    [Fact]
    public void A_tool_makes_a_body_as_large_as_what_is_shown()
    {
        var item = new GameObject("crate");
        item.Transform.LocalScale = new Vector3(2);
        var mesh = new Mesh();
        mesh.Set([new() { Position = new(-1, 0, -0.5f) }, new() { Position = new(1, 2, 0.5f) }, default], [0, 1, 2]);
        item.Add<MeshView>().Show(mesh);
        Bounds bounds = default;
        Assert.IsType<NavMeshEntityMovement>(new NavMeshEntityMovementFactory().Setup(item, ref bounds));
        Assert.Equal(new Vector3(2, 2, 1), bounds.Size);
        Assert.Equal((2, 0.5f), (item.Get<Agent>()!.Height, item.Get<CapsuleCollider>()!.Radius));
    }

    private static Transform Place(string name, Vector3 position, Vector3 size)
    {
        var item = new GameObject(name);
        item.Transform.Position = position;
        item.Add<BoxCollider>().Size = size;
        return item.Transform;
    }

    private static Wanderer MakeWalker(Type movement)
    {
        var item = new GameObject("walker");
        item.SetActive(false);
        item.Add(movement);
        var walker = item.Add<Wanderer>();
        item.SetActive(true);
        return walker;
    }

    private Wanderer SpawnWalker(Type movement)
    {
        Assert.True(owner.Start("127.0.0.1", Manager.Server.Port));
        var others = Manager.IsClient ? 1 : 0;
        Await(() => Manager.Players.Count > others, "he doesn't come in", 0.001, owner.Poll);
        var walker = MakeWalker(movement);
        Manager.Assets.NetworkSpawn(walker.Identity, 0, Manager.Players.Max(player => player.ConnectionId));
        Step(2, Frame);
        timestamp = Manager.ServerTimestamp;
        Claim(walker, Vector3.Zero, MovementState.IsTeleport | MovementState.IsGrounded);
        return walker;
    }

    private void Claim(
        Wanderer walker, Vector3 position, MovementState state = MovementState.IsGrounded, ExtraMovementState gait = ExtraMovementState.None)
    {
        timestamp += (long)(Frame * 1000);
        walker.Movement!.ReadClientStateAtServer(timestamp, Block(walker, position, state, gait));
        Step(1, Frame);
    }

    private static NetReader Block(Wanderer walker, Vector3 position, MovementState state, ExtraMovementState gait = ExtraMovementState.None)
    {
        var writer = new NetWriter();
        writer.WriteByte((byte)state);
        writer.WriteByte((byte)gait);
        if (walker.Movement is RigidBodyEntityMovement2D)
        {
            writer.WriteFloat(position.X);
            writer.WriteFloat(position.Y);
            writer.WriteSByte(100);
            writer.WriteSByte(0);
            return new NetReader(writer.ToArray());
        }
        writer.WriteVector3(position);
        writer.WritePackedInt(0);
        return new NetReader(writer.ToArray());
    }
}
