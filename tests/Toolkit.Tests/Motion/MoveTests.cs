/*
 * Checks character movement in space and on a plane: the physical walker, remote players who are
 * told where to go, and the local player's keys and mouse buttons. The constructor lays a ground
 * and puts a hero with a body above it, and most tests start a controller on these parts. The
 * usual loop is Step, which advances time and physics by 0.05 s, and then Process with that time,
 * which lets the controller react. Nested classes open up protected input or fill in abstract
 * members.
 */
using Engine.Devices;
using Engine.Space;
using QEL;

public class MoveTests : EngineTest
{
    private readonly BasePhysicalData parts;

    public MoveTests()
    {
        var ground = new GameObject("Ground").Add<BoxCollider>();
        ground.GameObject.Transform.LocalScale = new Vector3(100, 1, 100);
        ground.GameObject.Transform.Position = new Vector3(0, -0.5f, 0);
        var hero = new GameObject("Hero");
        hero.Transform.Position = new Vector3(0, 0.6f, 0);
        // Without bounce the hero stays down after a landing, so a jump has one landing phase.
        hero.Add<SphereCollider>().GameObject.GetOrAdd<Body>().bounce = 0;
        parts = new BasePhysicalData
        {
            BaseTransform = hero.Transform,
            ModelTransform = new GameObject("Model", hero).Transform,
            Rigidbody = hero.Get<Body>(),
            MoveSpeed = 4,
            WalkSpeed = 2,
            RunSpeed = 4,
            JumpForce = 4,
        };
    }

    /// <summary>
    /// A jump must return to the state it started from, standing or running.
    /// </summary>
    [Theory]
    [InlineData(CharacterMoveState.Idle)]
    [InlineData(CharacterMoveState.Run)]
    public void AJumpEndsInWhatWasBefore(CharacterMoveState before)
    {
        var mover = new Walker();
        mover.Init(parts);
        mover.EnablePhysic(true);
        mover.Go(Vector3.UnitX, before == CharacterMoveState.Run);
        // Half a second lets the hero settle on the ground before the jump.
        Step(10);
        if (before != mover.State)
            mover.ChangeState(before);
        var phases = new List<CharacterMoveState>();
        mover.ChangeState(CharacterMoveState.Jump);
        var highest = 0f;
        for (var i = 0; i < 60; i++)
        {
            // Die is a marker for the empty list: it does not occur in this test, so the first
            // state is always added. After that a state is added when it differs from the last
            // one, which turns 60 frames into four phases.
            if (phases.LastOrDefault(CharacterMoveState.Die) != mover.State)
                phases.Add(mover.State);
            // The state is noted before the frame runs; otherwise a short Jump phase could be
            // missed.
            Step();
            mover.Process(Time.Delta);
            highest = Math.Max(highest, parts.BaseTransform.Position.Y);
        }
        Assert.Equal([CharacterMoveState.Jump, CharacterMoveState.Falling, CharacterMoveState.Landing, before], phases);
        // This is the height of the hero's position above the world's zero, not above the place
        // where the jump began.
        Assert.InRange(highest, 1, 2);
    }

    [Fact]
    public void RunnersStayUprightAndKeepTheirSwitchedOffColliders()
    {
        var sword = parts.ModelTransform.GameObject.Add<SphereCollider>();
        // It must be off before Init and EnablePhysic, since the point is that switching physics
        // back on does not wake colliders that were off already.
        sword.IsEnabled = false;
        var mover = new Walker();
        mover.Init(parts);
        mover.EnablePhysic(false);
        Assert.False(parts.BaseTransform.GameObject.Get<Collider>()!.IsEnabled);
        mover.EnablePhysic(true);
        Assert.Equal((true, false), (parts.BaseTransform.GameObject.Get<Collider>()!.IsEnabled, sword.IsEnabled));
        for (var i = 0; i < 20; i++)
        {
            mover.Go(Vector3.UnitX, true);
            Step();
            mover.Process(Time.Delta);
        }
        // One second at speed 4 would make 4; the range leaves room for getting started.
        Assert.InRange(parts.BaseTransform.Position.X, 2, 5);
        // The hero's collider is a sphere, which would roll if its turning were left to physics.
        Assert.Equal(1, parts.BaseTransform.Up.Y, 3);
    }

    /// <summary>
    /// One frame at speed 4 covers 4 × 0.05 = 0.2. A goal 0.1 away is therefore met exactly, not
    /// overshot, and one 5 away is not reached.
    /// </summary>
    [Theory]
    [InlineData(0.1f, true)]
    [InlineData(5, false)]
    public void StepsEndAtTheirGoal(float distance, bool arrives)
    {
        var mover = new Walker();
        mover.Init(parts);
        Step();
        var goal = parts.BaseTransform.Position + new Vector3(0, 0, -distance);
        mover.RunTo(goal);
        Assert.Equal(arrives, parts.BaseTransform.Position == goal);
        mover.Process(Time.Delta);
        // Reaching the goal does not end the run by itself.
        Assert.Equal(CharacterMoveState.Run, mover.State);
    }

    [Fact]
    public void OthersAreWhereTheySaidTheyStopped()
    {
        var other = new Other();
        other.Init(parts);
        // Without gravity the height stays as it was, so the end can be compared exactly.
        parts.Rigidbody!.UsesGravity = false;
        var start = parts.BaseTransform.Position;
        other.StartMove(start, Vector3.UnitX);
        for (var i = 0; i < 20; i++)
        {
            Step();
            other.Process(Time.Delta);
        }
        Assert.InRange(parts.BaseTransform.Position.X, 3, 5);
        // The end lies 1 to the side of the line walked so far, so going straight on would never
        // reach it.
        var end = start + new Vector3(5, 0, 1);
        other.Stop(end);
        for (var i = 0; i < 60; i++)
        {
            Step();
            other.Process(Time.Delta);
        }
        // The position must be the reported end itself, with no rest of speed that would carry the
        // body on.
        Assert.Equal((end, CharacterMoveState.Idle), (parts.BaseTransform.Position, other.State));
        Assert.Equal(Vector3.Zero, parts.Rigidbody.Velocity);
    }

    [Fact]
    public void KeysTellWhenTheyArePressedHeldAndLetGo()
    {
        var player = new Player { IsInputActive = true };
        player.Init(parts);
        var told = new List<string>();
        // Binding another key from inside a callback must work while the keys are being gone
        // through. Its callbacks are null, which is allowed too.
        player.BindKey(32, () => { told.Add("down"); player.BindKey(97, null, null, null); }, () => told.Add("hold"), () => told.Add("up"));
        player.BindMouseButton(BindMouseData.Left, () => told.Add("press"), way => told.Add($"move {way.X}"), () => told.Add("release"));
        // The jump of the mouse to (10, 10) comes with the press and is not told as a move. The
        // next frame's step from 10 to 13 is, as 3.
        Frame(() => { Keyboard.Set(Key.Space, true); Mouse.MoveTo(new(10, 10)); Mouse.Set(MouseButton.Left, true); });
        Frame(() => Mouse.MoveTo(new(13, 10)));
        Frame(() => { Keyboard.Set(Key.Space, false); Mouse.Set(MouseButton.Left, false); });
        player.IsInputActive = false;
        // With input switched off, a fresh press is told to nobody.
        Frame(() => Keyboard.Set(Key.Space, true));
        Assert.Equal(["down", "press", "hold", "move 3", "up", "release"], told);

        // Input has to be set before Step for the frame to see it, and Process then passes it on.
        void Frame(Action input)
        {
            input();
            Step();
            player.Process(Time.Delta);
        }
    }

    [Fact]
    public void ButtonsThatAreLetGoTogetherBothStopMoving()
    {
        var player = new Player { IsInputActive = true };
        player.Init(parts);
        var told = new List<string>();
        player.BindMouseButton(BindMouseData.Left, null, null, () => told.Add("left"));
        player.BindMouseButton(BindMouseData.Right, null, _ => told.Add("move"), () => told.Add("right"));
        // One frame held and three let go: each button tells its release once, and the right one
        // must not tell a move in the frames after it.
        foreach (var isHeld in (bool[])[true, false, false, false])
        {
            Mouse.Set(MouseButton.Left, isHeld);
            Mouse.Set(MouseButton.Right, isHeld);
            Step();
            player.Process(Time.Delta);
        }
        Assert.Equal(["left", "right"], told);
    }

    [Fact]
    public void FlatOthersGlideAndThenArePut()
    {
        var other = new FlatOther();
        var item = new GameObject("Flat");
        // The flat body brings a Body along, whose gravity is switched off on the next line so
        // that nothing but the controller moves it.
        var body = item.Add<Body2D>();
        item.Get<Body>()!.UsesGravity = false;
        other.Init(new Base2DPhysicalData { BaseTransform = item.Transform, Rigidbody2D = body });
        other.StartMove(Vector2.Zero, -Vector2.UnitX, 4, CharacterMoveState.Walk);
        // The character turns to face the way it goes, here to the left.
        Assert.Equal(-1, item.Transform.Right.X, 3);
        Advance(5); // 0.25 s
        // Speed 4 for that time makes 1.
        Assert.Equal(-1, body.Position.X, 3);
        other.Stop(new Vector2(-1.4f, 0));
        Advance(1);
        // After Stop it goes on at the same speed: one frame adds 0.2, and 0.2 more remain for the
        // frames that follow.
        Assert.Equal(-1.2f, body.Position.X, 3);
        Advance(2);
        Assert.Equal((new Vector2(-1.4f, 0), CharacterMoveState.Idle), (body.Position, other.State));

        other.StartMove(body.Position, Vector2.UnitX, 1, CharacterMoveState.Walk);
        // At speed 1 the glide would cover 0.6 in 12 frames, far from 50, so the rest of the way
        // has to be a jump.
        other.Stop(new Vector2(50, 0));
        Advance(12); // longer than anybody glides
        Assert.Equal((50, CharacterMoveState.Idle), (body.Position.X, other.State));

        void Advance(int frames)
        {
            for (var i = 0; i < frames; i++)
            {
                Step();
                other.Process(Time.Delta);
            }
        }
    }

    [Fact]
    public void NobodyIsBrakedByTheGroundThatHeWalksOn()
    {
        var ground = new GameObject("Ground").Add<BoxCollider>();
        ground.Size = new Vector3(100, 1, 100);
        // The top of the ground is at -0.5 + 0.5 = 0.
        ground.Transform.Position = new Vector3(0, -0.5f, 0);
        var item = new GameObject("Flat");
        item.Add<SphereCollider>();
        item.Transform.Position = new Vector3(0, 0.5f, 0);
        var walker = new FlatOther();
        walker.Init(new Base2DPhysicalData { BaseTransform = item.Transform, Rigidbody2D = item.Add<Body2D>() });
        walker.StartMove(Vector2.UnitX, 2, CharacterMoveState.Walk);
        // Process is not called here, so the body alone carries the walk: speed 2 must come to
        // about 4 in spite of the contact with the ground.
        Step(40); // 2 s
        Assert.Equal(4, item.Transform.Position.X, 0.2f);
    }

    private sealed class Walker : BaseCharacterMoveController
    {
        /// <summary>
        /// Sets what a player's input would set; the walker then acts on it in Process.
        /// </summary>
        public void Go(Vector3 way, bool isMoving) => (direction, IsMoving) = (way, isMoving);
    }

    private sealed class Other : BaseRemotePlayerMoveController;

    private sealed class FlatOther : Base2DRemotePlayerMoveController;

    private sealed class Player : LocalPlayerMoveController
    {
        protected override void MouseMoveUpdate() { }

        protected override void MouseScrollUpdate() { }
    }
}
