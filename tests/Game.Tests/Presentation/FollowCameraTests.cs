/*
 * Checks where a follow camera stands and what it shows, in small scenes of foes, walls, roofs and
 * terrain. Make puts a Camera and a FollowCamera, or a subclass with controls, on one object and
 * ties it to the shared target. Tests set its fields, call Step with a number of frames and often
 * a frame time, and read its Transform, yRotation or CacheCamera. At yaw 0 it looks along +Z, so
 * behind the target means negative Z. CacheCamera.Passed tells which object vanishes from the
 * view. The last test is about ResponsiveCamera and its bars.
 */
using Engine.Devices;
using Engine.Pictures;
using Engine.Space;
using FollowCamera = Torvane.FollowCamera;

public sealed class FollowCameraTests : EngineTest
{
    private readonly Transform target;

    public FollowCameraTests()
    {
        InputManager.Reset(); // a test before may have let the mouse turn the view
        target = new GameObject("Target").Transform;
    }

    /// <summary>
    /// The Camera is added before the follow component on the same object; tests reach it later as
    /// CacheCamera. The type decides whether the bare FollowCamera is tested or one that reacts to
    /// foes, partners and input.
    /// </summary>
    private T Make<T>() where T : FollowCamera, new()
    {
        var holder = new GameObject("Camera");
        holder.Add<Camera>();
        var camera = holder.Add<T>();
        camera.target = target;
        return camera;
    }

    [Fact]
    public void It_stands_behind_its_target_and_before_walls()
    {
        var camera = Make<FollowCamera>();
        (camera.zoomDistance, camera.targetOffset) = (6, new Vector3(0, 1, 0));
        Step();
        Near(new Vector3(0, 1, -6), camera.Transform.Position);

        // The wall is 1 m thick around -4.5, so its near face is at -4. The camera must stop 0.16
        // m before that.
        var wall = new GameObject("Wall").Add<BoxCollider>();
        wall.Transform.Position = new Vector3(0, 0, -4.5f);
        wall.Transform.LocalScale = new Vector3(10, 10, 1);
        camera.enableWallHitSpring = true;
        Step();
        Near(new Vector3(0, 1, -3.84f), camera.Transform.Position);

        // From nearer it would only see a back: the wall vanishes, and it goes away gently.
        wall.Transform.Position = new Vector3(0, 0, -1.5f);
        // The way back from 3.84 to 6 is a factor of about 1.56. With at most 1.35 for each half
        // second it can't be done in one step, so a jump would fail.
        var last = 3.84f;
        for (var i = 0; i < 6; i++)
        {
            Step(1, 0.5);
            var distance = -camera.Transform.Position.Z;
            Assert.InRange(distance / last, 1, 1.35f);
            last = distance;
        }
        Assert.Same(wall.GameObject, camera.CacheCamera.Passed);
        Near(new Vector3(0, 1, -6), camera.Transform.Position);

        // Without a target the focus stays, and the offset isn't added again.
        camera.enableWallHitSpring = false;
        // The wall no longer matters from here on; only the lost target is tested.
        target.GameObject.Destroy();
        Step(3);
        Near(new Vector3(0, 1, -6), camera.Transform.Position);
    }

    [Fact]
    public void It_stands_aside_so_that_its_target_hides_nothing()
    {
        // Aside is a share of the distance: 6 * 0.15 = 0.9 m to the camera's right, which is -Z
        // while it looks along +X. The lift tilts the view up by 8 degrees, so the target sinks in
        // the picture.
        var camera = Make<FollowCamera>();
        (camera.zoomDistance, camera.aside, camera.lift, camera.yRotation) = (6, 0.15f, 8, 90);
        Step();
        Near(new Vector3(-6, 0, -0.9f), camera.Transform.Position);
        Near(Vector3.Transform(Vector3.UnitZ, Angles.FromEuler(-8, 90, 0)), camera.Transform.Forward);
        // Over the shoulder the lift must not apply, as the view has to point exactly where the
        // yaw says.
        camera.isShoulderViewEnabled = true;
        Step();
        Near(Vector3.UnitX, camera.Transform.Forward);
    }

    [Fact]
    public void It_looks_down_on_a_close_fight_and_up_again()
    {
        var camera = Make<WUQFollowCameraControls>();
        (camera.lift, camera.fightLowering) = (8, 9);
        Step();
        var calm = camera.Transform.Forward.Y;
        // The wolf stands where the target stands, which is as close as a fight can be.
        camera.Foes.Add(new GameObject("Wolf").Transform);
        Step(1, 1);
        Assert.True(camera.Transform.Forward.Y < calm - 0.1f);
        // With no foe left the view must return to the very tilt it had, or it would drift with
        // each fight.
        camera.Foes.Clear();
        Step(1, 1);
        Assert.Equal(calm, camera.Transform.Forward.Y, 0.01f);
    }

    [Theory]
    [InlineData(0, 1.5f)] // behind the hero's back
    [InlineData(-0.3f, 2)]
    [InlineData(-1.8f, 12)]
    [InlineData(0, -4)] // behind the camera's
    public void An_opponent_is_seen_unless_the_player_looks_elsewhere(float x, float z)
    {
        var camera = Make<WUQFollowCameraControls>();
        (camera.startZoomDistance, camera.aside) = (6, 0.15f);
        var wolf = new GameObject("Wolf").Transform;
        wolf.Position = new Vector3(x, 0, z);
        camera.Foes.Add(wolf);
        // Gives the view time to come to rest before the angle is measured.
        Step(100);
        var eye = camera.Transform.Position;
        // Seen from the camera, target and wolf must be at least 4.5 degrees apart, or one would
        // cover the other, and at most 40, or the wolf would leave the picture.
        Assert.InRange(MathF.Abs(Angles.Difference(YawTo(target.Position), YawTo(wolf.Position))), 4.5f, 40);
        // Writing yRotation stands for the player's hand. The camera must leave it alone for the
        // next 20 frames, even if the wolf is hidden then.
        camera.yRotation = 3;
        Step(20);
        Assert.Equal(3, camera.yRotation);

        // Gives the direction from the camera to a place in degrees, 0 along +Z and 90 along +X.
        // It reads eye, which therefore has to be taken after the last step.
        float YawTo(Vector3 place) => float.RadiansToDegrees(MathF.Atan2(place.X - eye.X, place.Z - eye.Z));
    }

    /// <summary>At his feet, or around who stands beside him; an archer's foes strike from afar.</summary>
    [Theory]
    [InlineData(2, 0, 1.9f)]
    [InlineData(15, 0, 1.3f)]
    [InlineData(2, 1.5f, 3.1f)]
    public void All_that_is_about_to_be_struck_is_seen_above_the_hotkeys(float away, float aside, float radius)
    {
        var camera = Make<WUQFollowCameraControls>();
        (camera.startZoomDistance, camera.targetOffset, camera.lift, camera.FarthestShown) = (6, new Vector3(0, 1.6f, 0), 8, 20);
        (camera.fightLowering, camera.fightRise) = (9, 8);
        var bear = new GameObject("Bear").Transform;
        bear.Position = new Vector3(0.8f, 0, away);
        camera.Foes.Add(bear);
        // The marked area is centred on the target in the first two cases and beside him in the
        // third.
        camera.Blows.Add(BlowArea.Spot(new Vector3(aside, 0, aside), radius));
        Step(60, 1 / 30.0);
        // Walks round the rim in 24 points. Screen Y grows upwards, so the lower limit of 0.1
        // keeps the rim above the bottom tenth of the picture.
        for (var turn = 0; turn < 360; turn += 15)
        {
            var edge = new Vector3(aside, 0, aside) + Vector3.Transform(Vector3.UnitZ * radius, Angles.FromEuler(0, turn, 0));
            Assert.InRange(camera.CacheCamera.WorldToScreen(edge).Y / Screen.Height, 0.1f, 0.6f);
        }
        // Takes the height of a man of 1.8 m in the picture. Without this check the camera could
        // show the whole area by simply going far away.
        var (feet, head) = (camera.CacheCamera.WorldToScreen(target.Position).Y, camera.CacheCamera.WorldToScreen(new(0, 1.8f, 0)).Y);
        Assert.InRange((head - feet) / Screen.Height, 0.17f, 0.3f); // he stays large
    }

    /// <summary>The player points all the while. A foe who sways behind the hero's back doesn't make the view sway.</summary>
    [Theory]
    [InlineData(0, 2, 1)]
    [InlineData(-0.4f, 1.4f, -1)]
    [InlineData(0.4f, 3, 1)]
    [InlineData(-0.6f, 2.5f, -1)]
    [InlineData(0.3f, 8, 1)]
    public void It_moves_aside_without_turning_when_the_target_hides_its_foe(float x, float z, int side)
    {
        var camera = Make<WUQFollowCameraControls>();
        camera.startZoomDistance = 6;
        var wolf = new GameObject("Wolf").Transform;
        camera.Foes.Add(wolf);
        for (var i = 0; i < 300; i++)
        {
            // The pointer jumps between 400 and 420, so the mouse moves in each frame. The yaw
            // must stay 0 all the same, and the view may only shift sideways.
            Mouse.MoveTo(new Vector2(400 + i % 2 * 20, 300));
            // The foe sways by 0.1 m to either side of his place.
            wolf.Position = new Vector3(x + MathF.Sin(i * 0.2f) * 0.1f, 0, z);
            Step(1, 1 / 30.0);
            var eye = camera.Transform.Position;
            // The first two seconds are for moving aside; after that each frame has to hold.
            if (i < 60)
                continue;
            Assert.Equal((0, side), (camera.yRotation, MathF.Sign(eye.X)));
            // Finds where the line from the eye to the wolf crosses the target's plane, Z = 0.
            // With the eye at (3, -6) and the wolf at (0, 2) it is 3 - 3 * 6 / 8 = 0.75, so the
            // line passes 0.75 m beside the target.
            var passes = eye.X + (wolf.Position.X - eye.X) * -eye.Z / (wolf.Position.Z - eye.Z);
            // Nearer than 0.6 m the target would cover its foe; beyond 0.9 m the camera would
            // stand farther aside than it has to.
            Assert.InRange(MathF.Abs(passes), 0.6f, 0.9f);
            Assert.InRange(camera.CacheCamera.WorldToScreen(target.Position).X / Screen.Width, 0.31f, 0.69f);
        }
    }

    /// <summary>One behind the hero's back, one before him, and one who runs round him: it turns a little at most, and then it rests.</summary>
    [Fact]
    public void The_view_stays_calm_among_several_foes()
    {
        var camera = Make<WUQFollowCameraControls>();
        (camera.startZoomDistance, camera.aside) = (6, 0.15f);
        // The third place is only the start of a circle of 2 m radius, on which that wolf moves 4
        // degrees a step, more than four rounds in all.
        Vector3[] places = [new(0, 0, 2), new(0.2f, 0, -2), new(2, 0, 0)];
        camera.Foes.AddRange(places.Select((place, i) => new GameObject($"Wolf{i}").Transform));
        var (turned, last, moves) = (0f, 0f, 0);
        for (var i = 0; i < 400; i++)
        {
            for (var wolf = 0; wolf < places.Length; wolf++)
                camera.Foes[wolf].Position = wolf < 2 ? places[wolf] : Vector3.Transform(places[wolf], Angles.FromEuler(0, i * 4, 0));
            Step();
            // Sums up each turn by its size, so swaying to and fro counts in full and can't cancel
            // out. The second number counts the frames in which the view turned at all.
            var step = MathF.Abs(Angles.Difference(last, camera.yRotation));
            (turned, last, moves) = (turned + step, camera.yRotation, moves + (step > 0 ? 1 : 0));
        }
        Assert.InRange(turned, 0, 120);
        Assert.InRange(moves, 0, 150);
        var eye = camera.Transform.Position;
        // The runner is left out, since he passes behind the target again and again.
        Assert.All(camera.Foes.Take(2), wolf => Assert.True(MathF.Abs(Angles.Difference(YawTo(target.Position), YawTo(wolf.Position))) > 3));

        float YawTo(Vector3 place) => float.RadiansToDegrees(MathF.Atan2(place.X - eye.X, place.Z - eye.Z));
    }

    /// <summary>He has rolled past whom he fights, and the other one is still before him.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void It_brings_back_only_whom_he_fights(bool isLost)
    {
        var camera = Make<WUQFollowCameraControls>();
        (camera.startZoomDistance, camera.aside) = (6, 0.15f);
        Vector3[] places = [new(-2, 0, -6), new(2, 0, 5)];
        // The order decides: Foes[0] is the one he fights. If lost, that is the wolf behind at
        // (-2, -6); otherwise it is the one ahead at (2, 5), and the wolf behind must not turn the
        // view.
        foreach (var place in isLost ? places : places.Reverse())
        {
            var wolf = new GameObject("Wolf").Transform;
            wolf.Position = place;
            camera.Foes.Add(wolf);
        }
        var (last, fastest) = (camera.yRotation, 0f);
        // Fifteen seconds, enough for a slow turn to end.
        for (var i = 0; i < 15 * 30; i++)
        {
            Step(1, 1 / 30.0);
            // The change within a frame times 30 frames gives degrees per second. At most 41 are
            // allowed, so that the view doesn't whirl round.
            fastest = MathF.Max(fastest, MathF.Abs(Angles.Difference(last, camera.yRotation)) * 30);
            last = camera.yRotation;
        }
        Assert.InRange(fastest, 0, 41);
        // A dot product above 0.7 means less than about 46 degrees off the middle of the view.
        Assert.True(Vector3.Dot(camera.Transform.Forward, (camera.Foes[0].Position - camera.Transform.Position).Normalized()) > 0.7f);
        // The lost foe needs a turn of at least 60 degrees. For the other one the range is 0 to 0,
        // so the yaw may not change at all.
        Assert.InRange(MathF.Abs(Angles.Difference(0, last)), isLost ? 60 : 0, isLost ? 180 : 0);
    }

    /// <summary>The player points at whom he fights all the while.</summary>
    [Theory]
    [InlineData(9, 1)]
    [InlineData(-9, 2)]
    [InlineData(-5, -4)]
    [InlineData(3, -7)]
    public void Who_could_strike_from_outside_the_picture_is_brought_into_it(float x, float z)
    {
        var camera = Make<WUQFollowCameraControls>();
        (camera.startZoomDistance, camera.aside, camera.targetOffset, camera.FarthestShown) = (6, 0.15f, new Vector3(0, 1.6f, 0), 20);
        foreach (var place in new[] { new Vector3(1, 0, 4), new Vector3(x, 0, z) })
        {
            var foe = new GameObject("Guard").Transform;
            foe.Position = place;
            camera.Foes.Add(foe);
        }
        Fight();
        // A foe outside the picture who can't strike is no reason to turn.
        Assert.Equal(0, camera.yRotation);
        // From here on the second foe counts as one who could strike, and this alone has to bring
        // him into view.
        camera.Strikers.Add(camera.Foes[1]);
        Fight();
        Assert.All(camera.Foes, foe => Assert.True(IsSeen(foe.Position), $"{foe.Position} isn't seen"));
        // The target must stay within the middle third or so, so that the view doesn't show the
        // striker at his cost.
        Assert.InRange(camera.CacheCamera.WorldToScreen(target.Position).X / Screen.Width, 0.33f, 0.67f);

        void Fight()
        {
            for (var i = 0; i < 150; i++)
            {
                Mouse.MoveTo(new Vector2(400 + i % 2 * 20, 300));
                Step(1, 1 / 30.0);
            }
        }

        // Looks at a point 0.8 m above the feet. A positive Z means before the lens; without that
        // test a point behind it could seem to be in the picture. The top edge isn't checked.
        bool IsSeen(Vector3 place) =>
            camera.CacheCamera.WorldToScreen(place + new Vector3(0, 0.8f, 0)) is { Z: > 0 } at && at.X > 0.03f * Screen.Width && at.X < 0.97f * Screen.Width && at.Y > 0.1f * Screen.Height;
    }

    /// <summary>He rolls forward out of a charge, and ends up far beyond the wolf, which stands off its balance then.</summary>
    [Theory]
    [InlineData(5.9f, 5, 30, false)]
    [InlineData(5.9f, 5, 0, true)]
    [InlineData(7.5f, 18, 140, false)] // behind the lens
    public void Who_rolls_past_his_foe_sees_him_as_he_gets_up(float length, int unseen, float farthest, bool hasTurned)
    {
        // A roll of 6 m in 0.7 s, played at 30 frames a second.
        const float roll = 6, seconds = 0.7f, frame = 1 / 30f;
        var camera = Make<WUQFollowCameraControls>();
        (camera.startZoomDistance, camera.targetOffset, camera.lift, camera.smoothFollow) = (6, new Vector3(0, 1.6f, 0), 8, true);
        (camera.fightLowering, camera.fightRise, camera.fightRetreat, camera.followSmoothing, camera.FarthestShown) = (9, 13, 0.2f, 18, 20);
        var wolf = new GameObject("Wolf").Transform;
        wolf.Position = new Vector3(0.9f, 0, 3.4f);
        camera.Foes.Add(wolf);
        Step(60, frame);
        // The wolf's charge runs towards the camera for the given length, and its end is told to
        // the camera in advance, just as the roll's goal is.
        var lane = BlowArea.Lane(wolf.Position, -Vector3.UnitZ, 0.8f, length);
        camera.Blows.Add(lane);
        camera.EndOfCharge = lane.End;
        for (var passed = 0f; passed < seconds; passed += frame)
        {
            target.Position = new Vector3(0, 0, roll * passed / seconds);
            // What is still left of the roll: at half time the target is at 3 and 3 m remain.
            camera.RollsBy = new Vector3(0, 0, roll - target.Position.Z);
            // Wolf and target pass each other. With a length of 5.9 the wolf runs from 3.4 towards
            // -2.5 while the target nears 6.
            wolf.Position = new Vector3(0.9f, 0, float.Lerp(3.4f, 3.4f - length, passed / seconds));
            Step(1, frame);
        }
        Assert.Equal(0, camera.yRotation); // he rolls to where he has seen that he would
        // Roll, marked lane and charge end together; only then may the view turn.
        camera.RollsBy = default;
        camera.Blows.Clear();
        camera.EndOfCharge = null;
        // Five degrees by the player's hand. The case allows a further turn of 0, so the camera
        // must not go on by itself.
        if (hasTurned)
            camera.yRotation += 5;
        var left = camera.yRotation;
        for (var i = 0; i < 60; i++)
        {
            Step(1, frame);
            var seen = camera.CacheCamera.WorldToScreen(wolf.Position + new Vector3(0, 0.8f, 0));
            // The number is the last frame in which the wolf may still be out of sight: with 5,
            // the frames 0 to 5 are free and he must be seen from frame 6 on, which is about 0.23
            // s after the roll.
            if (i > unseen && !hasTurned)
                Assert.True(seen.Z > 0 && seen.Y > 0.12f * Screen.Height && seen.X > 0.05f * Screen.Width && seen.X < 0.95f * Screen.Width, $"{i}: {seen}");
        }
        // It turns to him at once, but no farther than it must, and never against the player's hand.
        Assert.InRange(MathF.Abs(camera.yRotation - left), 0, farthest);
    }

    /// <summary>Or his next roll would lead elsewhere than he sees.</summary>
    [Fact]
    public void The_view_waits_until_the_target_has_left_marked_ground()
    {
        var camera = Make<WUQFollowCameraControls>();
        (camera.startZoomDistance, camera.targetOffset) = (6, new Vector3(0, 1.6f, 0));
        var guard = new GameObject("Guard").Transform;
        // He stands to the side and behind, so the view has a reason to turn from the first frame.
        guard.Position = new Vector3(7, 0, -5);
        camera.Foes.Add(guard);
        // The marked spot lies right under the target and holds the view still for the two seconds
        // that follow.
        camera.Blows.Add(BlowArea.Spot(target.Position, 2));
        Step(60, 1 / 30.0);
        Assert.Equal(0, camera.yRotation);
        // Nothing else changes, so the turn that follows can only come from the ground being
        // clear.
        camera.Blows.Clear();
        Step(60, 1 / 30.0);
        Assert.NotEqual(0, camera.yRotation);
    }

    [Theory]
    [InlineData(4, 0, true)]
    [InlineData(-4, 0, true)]
    [InlineData(4, -400, false)] // elsewhere
    public void No_panel_hides_whom_the_target_fights(float x, float away, bool turns)
    {
        var camera = Make<WUQFollowCameraControls>();
        (camera.startZoomDistance, camera.targetOffset) = (6, new Vector3(0, 1.6f, 0));
        var wolf = new GameObject("Wolf").Transform;
        wolf.Position = new Vector3(x, 0, 5);
        camera.Foes.Add(wolf);
        Step(90, 1 / 30.0);
        // Without a panel the wolf is well placed and the yaw stays 0. The turn below is therefore
        // the panel's doing.
        Assert.Equal(0, camera.yRotation);
        var seen = FindWolf();
        // The panel is 80 by 160 pixels with the wolf in its middle. An offset of -400 puts it
        // elsewhere, and then the view must not move at all.
        camera.Panels.Add(new(seen.X - 40 + away, seen.Y - 80, 80, 160));
        Step(90, 1 / 30.0);
        Assert.False(camera.Panels[0].Contains(FindWolf()));
        // One to 20 degrees: it turns away from the panel, but not far.
        Assert.InRange(MathF.Abs(Angles.Difference(0, camera.yRotation)), turns ? 1 : 0, turns ? 20 : 0);

        Vector2 FindWolf() => camera.CacheCamera.WorldToScreen(wolf.Position + new Vector3(0, 0.8f, 0)) is var at ? new(at.X, at.Y) : default;
    }

    /// <summary>Also past a post that is too large to vanish.</summary>
    [Fact]
    public void Nobody_hides_whom_he_talks_to_even_if_he_slides_on()
    {
        var camera = Make<WUQFollowCameraControls>();
        camera.zoomDistance = 6;
        var partner = camera.Partner = new GameObject("Hanna").Transform;
        partner.Position = new Vector3(0, 0, 3);
        Step(60);
        Assert.InRange(FindApart(), 0.8f, 2.3f);
        // He slides 1.5 m to either side of the line to his partner, and the view has to follow
        // both ways.
        foreach (var x in new[] { -1.5f, 1.5f })
        {
            target.Position = new Vector3(x, 0, 0);
            Step(90);
            Assert.InRange(FindApart(), 0.8f, 2.3f);
        }
        // The player may look where he likes, unless that hides him.
        target.Position = Vector3.Zero;
        // The partner is 3 m ahead. At a yaw of 60 the two are 3 * sin 60 = 2.6 m apart across the
        // picture, so the player's view stays. At 3 degrees it is only 0.16 m, so the camera must
        // turn on its own.
        foreach (var (yaw, stays) in new[] { (60f, true), (3f, false) })
        {
            camera.yRotation = yaw;
            Step(90, 1 / 30.0);
            Assert.Equal(stays, MathF.Abs(Angles.Difference(yaw, camera.yRotation)) < 0.1f);
            Assert.InRange(FindApart(), 0.8f, 3);
        }

        // Measures how far apart the two stand across the picture, along the camera's right. Their
        // depth doesn't count, since only the sideways gap decides whether one hides the other.
        float FindApart() => MathF.Abs(Vector3.Dot(partner.Position - target.Position, camera.Transform.Right));
    }

    /// <summary>
    /// The last number is the yaw expected after the talk. Null means that the view stays as it was
    /// at the end of the talk, because the player turned it or walked on.
    /// </summary>
    [Theory]
    [InlineData(false, false, 105, 105f)]
    [InlineData(false, false, 200, 250f)] // else the other would stand before him
    [InlineData(true, false, 200, null)] // he looks there now
    [InlineData(false, true, 200, null)] // he goes by what he sees
    public void After_a_talk_the_player_looks_on_where_he_looked_before(bool turns, bool walksOff, float before, float? after)
    {
        var camera = Make<WUQFollowCameraControls>();
        Step();
        camera.yRotation = before;
        Step();
        (camera.Partner = new GameObject("Odo").Transform).Position = new Vector3(0, 0, 3);
        Step(90);
        var seen = camera.yRotation;
        // Makes sure that the talk has really turned the view, or going back to the old yaw would
        // prove nothing.
        Assert.True(MathF.Abs(Angles.Difference(before, seen)) > 20);
        // The player's own turn becomes the new view to be kept.
        if (turns)
            seen = camera.yRotation += 5;
        Step(2);
        (camera.Partner, camera.Steered) = (null, walksOff ? Vector3.UnitX : default);
        // The steering lasts for only two frames, yet it must settle that the view doesn't go back
        // later.
        Step(2);
        camera.Steered = default;
        Step(90);
        Assert.InRange(MathF.Abs(Angles.Difference(after ?? seen, camera.yRotation)), 0, 1);
    }

    [Theory]
    [InlineData(-20)]
    [InlineData(20)]
    public void In_a_talk_no_tent_stands_right_beside_the_lens(float turn)
    {
        // At a yaw of 20 the camera would stand about 2 m to the left, at -6 * sin 20, which is
        // the tent's side. At -20 it is on the right from the beginning. It must end up on the
        // right either way.
        var camera = Make<WUQFollowCameraControls>();
        (camera.zoomDistance, camera.yRotation) = (6, turn);
        var tent = new GameObject("Tent").Add<BoxCollider>();
        (tent.Size, tent.Transform.Position) = (new Vector3(0.8f, 8, 1.6f), new Vector3(-2.6f, 0, -1.2f));
        (camera.Partner = new GameObject("Joss").Transform).Position = new Vector3(0, 0, 3);
        Step(90);
        Assert.True(camera.Transform.Position.X > 0);
    }

    [Fact]
    public void It_glides_past_corners()
    {
        var camera = Make<FollowCamera>();
        (camera.zoomDistance, camera.enableWallHitSpring) = (6, true);
        // The house reaches from -2 to 2 in X, and its near face is at -3, so the camera has to
        // come in from 6 to less than 3 while the target passes.
        var house = new GameObject("House").Add<BoxCollider>();
        (house.Size, house.Transform.Position) = (new Vector3(4, 10, 4), new Vector3(0, 0, -5));
        var (last, widest, nearest) = (6f, 0f, 6f);
        // He walks 12 m sideways at 5 m/s, 60 frames a second, past both corners.
        for (var x = -6f; x < 6; x += 5 / 60f)
        {
            target.Position = new Vector3(x, 0, 0);
            Step(1, 1 / 60.0);
            // The tuple below is worked out as a whole before it is assigned, so the difference
            // still uses the distance of the frame before.
            var distance = Vector3.Distance(camera.Transform.Position, target.Position);
            (last, widest, nearest) = (distance, MathF.Max(widest, MathF.Abs(distance - last)), MathF.Min(nearest, distance));
        }
        Assert.InRange(nearest, 2, 3);
        // Within one frame the camera may come or go by 0.8 m at most. Snapping in from 6 to under
        // 3 at the corner would fail.
        Assert.InRange(widest, 0, 0.8f);
    }

    /// <summary>The wall goes, and is back once there is room before it. The view neither comes to his shoulder nor jumps.</summary>
    [Fact]
    public void A_fighter_with_his_back_to_a_wall_is_seen_from_afar()
    {
        var camera = Make<WUQFollowCameraControls>();
        (camera.startZoomDistance, camera.enableWallHitSpring) = (6, true);
        // The wall's near face is only 1 m behind the target. Stopping before it would put the
        // camera at his shoulder.
        var wall = new GameObject("Wall").Add<BoxCollider>();
        (wall.Size, wall.Transform.Position) = (new Vector3(20, 6, 0.4f), new Vector3(0, 0, -1.2f));
        var wolf = new GameObject("Wolf").Transform;
        wolf.Position = new Vector3(1, 0, 2.5f);
        camera.Foes.Add(wolf);
        Step(60, 1 / 30.0);
        Assert.InRange(Distance(), 5.5f, 6.5f);
        Assert.Same(wall.GameObject, camera.CacheCamera.Passed);

        // The end of the fight alone must not pull the camera in, as the target still stands at
        // the wall.
        camera.Foes.Clear();
        Step(60, 1 / 30.0);
        Assert.InRange(Distance(), 5.5f, 6.5f);
        var (last, widest) = (Distance(), 0f);
        // He walks away from the wall at 5 m/s. At 6 m the camera has room before it, so the wall
        // has to be back then.
        for (var z = 0f; z < 6; z += 5 / 30f)
        {
            target.Position = new Vector3(0, 0, z);
            Step(1, 1 / 30.0);
            (last, widest) = (Distance(), MathF.Max(widest, MathF.Abs(Distance() - last)));
        }
        Assert.InRange(widest, 0, 0.6f);
        Step(30, 1 / 30.0);
        Assert.Null(camera.CacheCamera.Passed);
        Assert.InRange(Distance(), 5.5f, 6.5f);

        float Distance() => Vector3.Distance(camera.Transform.Position, target.Position);
    }

    /// <summary>As long as he could be struck: whoever stands behind a wall stays there.</summary>
    [Theory]
    [InlineData(-1, true)]
    [InlineData(2.5f, false)]
    public void What_hides_a_foe_from_the_camera_vanishes(float z, bool vanishes)
    {
        var camera = Make<WUQFollowCameraControls>();
        (camera.startZoomDistance, camera.enableWallHitSpring) = (6, true);
        var wolf = new GameObject("Wolf").Transform;
        wolf.Position = new Vector3(3, 0, 4);
        camera.Foes.Add(wolf);
        Step(60, 1 / 30.0);
        // Nothing may have vanished before the tent is there, or the check at the end would mean
        // nothing.
        Assert.Null(camera.CacheCamera.Passed);
        var tent = new GameObject("Tent").Add<BoxCollider>();
        // The tent is put on the line from the eye to the foe at depth z. With the eye near -6 and
        // the foe at 4, a depth of -1 is halfway, between camera and target; 2.5 lies beyond the
        // target, between him and his foe.
        var (eye, foe) = (camera.Transform.Position, camera.CacheCamera.Foe.AsVector3());
        (tent.Size, tent.Transform.Position) = (new Vector3(0.8f, 4, 0.5f), Vector3.Lerp(eye, foe, (z - eye.Z) / (foe.Z - eye.Z)));
        Step(2, 1 / 30.0);
        Assert.Equal(vanishes ? tent.GameObject : null, camera.CacheCamera.Passed);
    }

    [Fact]
    public void A_house_is_a_wall_for_who_stands_outside()
    {
        const int Houses = 13;
        var camera = Make<FollowCamera>();
        (camera.zoomDistance, camera.enableWallHitSpring, camera.wallHitLayerMask, camera.roofLayerMask) = (6, true, 1, 1 << Houses);
        // This layer is in the roof mask but not in the wall mask. With no roof above the target
        // it has to stop the camera like any wall: the face is at -3, and the camera stops at
        // -2.84.
        var wall = new GameObject("Wall") { Layer = Houses }.Add<BoxCollider>();
        wall.Transform.Position = new Vector3(0, 0, -3.5f);
        Step();
        Near(new Vector3(0, 0, -2.84f), camera.Transform.Position);

        // Now the target is under a roof, so he is inside. The same wall no longer counts, and the
        // camera goes back to its full distance.
        var roof = new GameObject("Roof") { Layer = Houses }.Add<BoxCollider>();
        roof.Transform.Position = new Vector3(0, 3, 0);
        Step(2, 2);
        Near(new Vector3(0, 0, -6), camera.Transform.Position);
    }

    [Theory]
    [InlineData(1, -6)]
    [InlineData(3, -6)] // a rock or a palisade
    [InlineData(5, -3.84f)]
    public void It_stops_before_what_is_too_large_to_vanish(float size, float wanted)
    {
        const int Props = 3;
        var camera = Make<FollowCamera>();
        (camera.zoomDistance, camera.enableWallHitSpring, camera.wallHitLayerMask) = (6, true, 1);
        // The things are on a layer that the wall mask leaves out, so only this mask makes the
        // camera regard them.
        camera.CacheCamera.YieldingLayers = 1 | 1 << Props;
        var model = Definition.Make<Model>("Thing");
        model.shapes.Add(new ModelShape { size = new Vector3(size) });
        var thing = new GameObject("Thing") { Layer = Props };
        thing.Add<ModelView>().Model = model;
        thing.Add<BoxCollider>().Size = new Vector3(size);
        // Half the size is added to the depth, so the near face is at -4 for each size and only
        // the size decides. The largest stops the camera at -3.84.
        thing.Transform.Position = new Vector3(0, 0, -4 - size / 2);
        Step();
        Near(new Vector3(0, 0, wanted), camera.Transform.Position);
    }

    [Theory]
    [InlineData(3, true)] // a tent
    [InlineData(9, false)] // a house
    public void What_is_small_vanishes_beside_the_lens(float size, bool vanishes)
    {
        var camera = Make<FollowCamera>();
        (camera.zoomDistance, camera.enableWallHitSpring) = (6, true);
        var model = Definition.Make<Model>("Thing");
        model.shapes.Add(new ModelShape { size = new Vector3(size) });
        var thing = new GameObject("Thing");
        thing.Add<ModelView>().Model = model;
        thing.Add<BoxCollider>().Size = new Vector3(size);
        // The corner nearest to the view is at X 0.6 and Z -3 for both sizes. Neither stands
        // between camera and target, only beside the lens.
        thing.Transform.Position = new Vector3(0.6f + size / 2, 0, -3 - size / 2);
        Step(5);
        Assert.Equal(vanishes ? thing : null, camera.CacheCamera.Passed);
    }

    [Theory]
    [InlineData(4, true)] // a stall's
    [InlineData(12, false)] // the eaves of a house
    public void A_small_roof_over_the_camera_vanishes(float size, bool vanishes)
    {
        var camera = Make<FollowCamera>();
        (camera.zoomDistance, camera.enableWallHitSpring) = (6, true);
        var model = Definition.Make<Model>("Roof");
        model.shapes.Add(new ModelShape { size = new Vector3(size, 0.1f, 3) });
        var roof = new GameObject("Roof");
        roof.Add<ModelView>().Model = model;
        roof.Add<BoxCollider>().Size = new Vector3(size, 0.1f, 3);
        // The roof hangs 1.2 m above the place where the camera stands. It must not shorten the
        // distance in either case; the size only decides whether it vanishes.
        roof.Transform.Position = new Vector3(0, 1.2f, -6);
        Step();
        Near(new Vector3(0, 0, -6), camera.Transform.Position);
        Assert.Equal(vanishes, camera.CacheCamera.Passed == roof);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void The_end_of_a_fence_beside_the_lens_vanishes_in_a_fight(bool isFighting)
    {
        var camera = Make<WUQFollowCameraControls>();
        (camera.startZoomDistance, camera.enableWallHitSpring) = (6, true);
        var wolf = new GameObject("Wolf").Transform;
        wolf.Position = new Vector3(1, 0, 2.5f);
        if (isFighting)
            camera.Foes.Add(wolf);
        // The camera has to come to rest first, because the fence is placed by its position: 0.7 m
        // to the left and 1 m ahead, beside the line to the target.
        Step(60, 1 / 30.0);
        var fence = new GameObject("Fence").Add<BoxCollider>();
        (fence.Size, fence.Transform.Position) = (new Vector3(0.6f, 4, 0.6f), camera.Transform.Position + new Vector3(-0.7f, 0, 1));
        Step(2, 1 / 30.0);
        Assert.Equal(isFighting ? fence.GameObject : null, camera.CacheCamera.Passed);
    }

    /// <summary>Whoever looks up wants to see what is there.</summary>
    [Theory]
    [InlineData(1, 0.165f, 0.2f)]
    [InlineData(-10, -1, 0.1f)]
    public void Its_feet_stay_above_the_hotkeys(float pitch, float lowest, float highest)
    {
        // Seventeen hundredths of the picture are to stay free below the feet. At a pitch of 1
        // they must keep to that; at -10 they may sink out of the picture, so the limit of -1 lies
        // below its edge.
        var camera = Make<FollowCamera>();
        (camera.zoomDistance, camera.targetOffset, camera.lift, camera.xRotation, camera.roomBelowFeet) = (6, new Vector3(0, 1.6f, 0), 12, pitch, 0.17f);
        Step();
        Assert.InRange(camera.CacheCamera.WorldToScreen(target.Position).Y / Screen.Height, lowest, highest);
    }

    [Fact]
    public void A_wall_at_the_side_pushes_the_view_away()
    {
        var camera = Make<FollowCamera>();
        (camera.zoomDistance, camera.enableWallHitSpring, camera.roomAside) = (6, true, 2);
        var wall = new GameObject("Wall").Add<BoxCollider>();
        // The wall's face is at 1.16 - 0.5 = 0.66, which is nearer than the 2 m wanted at the
        // side. The camera yields to -0.75, and not by the whole 2 m, which would be -1.34.
        wall.Transform.Position = new Vector3(1.16f, 0, 0);
        wall.Transform.LocalScale = new Vector3(1, 10, 20);
        Step(1, 1);
        Near(new Vector3(-0.75f, 0, -6), camera.Transform.Position);
        Assert.Null(camera.CacheCamera.Passed);
        // Without the wall it has to return to the middle.
        wall.GameObject.Destroy();
        Step(1, 1);
        Near(new Vector3(0, 0, -6), camera.Transform.Position);
    }

    [Fact]
    public void A_post_beside_the_lens_pushes_the_view_away_although_it_hides_nobody()
    {
        var camera = Make<FollowCamera>();
        (camera.zoomDistance, camera.enableWallHitSpring, camera.roomAside) = (6, true, 2);
        var post = new GameObject("Post").Add<BoxCollider>();
        // The post reaches from 0.45 to 0.75 in X, so it stays clear of the line between camera
        // and target. It pushes only because it is close to the lens.
        post.Transform.Position = new Vector3(0.6f, 0, -5);
        post.Transform.LocalScale = new Vector3(0.3f, 10, 0.3f);
        Step(1, 1);
        Assert.InRange(camera.Transform.Position.X, -1.2f, -0.2f);
    }

    [Theory]
    [InlineData(1, 1.5f)]
    [InlineData(0.2f, 0.95f)] // higher, and the target would sink out of the picture
    [InlineData(3, 3)]
    public void It_keeps_clear_of_the_ground_unless_it_looks_up(float height, float wanted)
    {
        var terrain = new Terrain { size = new Vector2(60, 40) };
        new GameObject("Ground").Add<TerrainCollider>().Terrain = terrain;
        // Measured where the camera stands, 6 m behind the target, since the room below counts
        // from there.
        var ground = terrain.HeightAt(0, -6);
        var camera = Make<FollowCamera>();
        (camera.zoomDistance, camera.enableWallHitSpring, camera.wallHitLayerMask, camera.roomBelow, camera.maxLowering) = (6, true, 1, 1.5f, 45);
        target.Position = new Vector3(0, ground + height, 0);
        Step(1, 1);
        Assert.Equal(wanted, camera.Transform.Position.Y - ground, 0.01f);
        var seen = Vector3.Normalize(target.Position - camera.Transform.Position);
        // The target must be within 2.1 degrees of the middle, so whoever raises the camera has to
        // tilt it down as well.
        Assert.True(Vector3.Dot(seen, camera.Transform.Forward) > MathF.Cos(2.1f * MathF.PI / 180), "the target sinks out of the picture");
        // With no lowering allowed the view must point exactly along its yaw and pitch, even close
        // to the ground.
        camera.maxLowering = 0; // a shooter aims by the camera's angles
        Step(1, 1);
        Near(Vector3.UnitZ, camera.Transform.Forward);
        // Looking up brings the camera down. From 3 m it would sink by 6 * sin 10, about 1 m, so
        // it ends below the earlier height.
        camera.xRotation = -10;
        Step(1, 1);
        Assert.True(camera.Transform.Position.Y - ground < wanted);
    }

    [Fact]
    public void It_looks_down_on_who_stands_below_a_slope()
    {
        // The target stands at -7 on the slope of a mound around -14. At its full distance the
        // camera would be at -13, deep inside the hill.
        var hill = new TerrainShape { kind = TerrainShapeKind.Mound, at = [new Vector2(0, -14)], radius = 4, soft = 9, height = 7 };
        var terrain = new Terrain { size = new Vector2(60, 60), hills = 0, rim = 0, shapes = [hill] };
        new GameObject("Ground").Add<TerrainCollider>().Terrain = terrain;
        var camera = Make<FollowCamera>();
        (camera.zoomDistance, camera.enableWallHitSpring, camera.wallHitLayerMask, camera.xRotation) = (6, true, 1, -3);
        target.Position = new Vector3(0, terrain.HeightAt(0, -7) + 1.6f, -7);
        Step(20, 0.1);
        var (place, seen) = (camera.Transform.Position, target.Position);
        Assert.True(Vector3.Distance(place, seen) > 3, $"{place} is too near to {seen}");
        Assert.True(place.Y > terrain.HeightAt(place.X, place.Z));
        // It may have any tilt as long as it looks straight at the target; the pitch of -3 that
        // was set must give way to the slope.
        Near(Vector3.Normalize(seen - place), Vector3.Transform(Vector3.UnitZ, camera.Transform.Rotation));
    }

    /// <summary>He goes down from a ridge, and the camera stands behind it. A foe may be farther down.</summary>
    [Theory]
    [InlineData(0, 5)]
    [InlineData(4, 5)]
    public void No_crest_hides_its_feet_or_whom_it_fights(float foeAhead, float height)
    {
        var hill = new TerrainShape { kind = TerrainShapeKind.Mound, at = [Vector2.Zero], radius = 3, soft = 7, height = height };
        var terrain = new Terrain { size = new Vector2(60, 60), hills = 0, rim = 0, shapes = [hill] };
        new GameObject("Ground").Add<TerrainCollider>().Terrain = terrain;
        var camera = Make<FollowCamera>();
        (camera.zoomDistance, camera.enableWallHitSpring, camera.wallHitLayerMask, camera.targetOffset, camera.roomBelow, camera.maxLowering) = (6, true, 1, new Vector3(0, 1.6f, 0), 1.5f, 45);
        // Goes down the mound by half metres, from near the top to beyond its foot.
        for (var z = 1f; z < 12; z += 0.5f)
        {
            target.Position = new Vector3(0, terrain.HeightAt(0, z), z);
            // With no foe the point to be seen is 0.2 m above the target's own feet. Otherwise it
            // is 1 m above the ground, that many metres farther down.
            var feet = foeAhead == 0 ? target.Position + new Vector3(0, 0.2f, 0) : new Vector3(0, terrain.HeightAt(0, z + foeAhead) + 1, z + foeAhead);
            // The last component tells whether there is a foe: 1 makes the point count, 0 leaves
            // the camera with its target alone.
            camera.targetCamera.Foe = new Vector4(feet, foeAhead == 0 ? 0 : 1);
            Step(20, 0.1);
            var eye = camera.Transform.Position;
            // Samples the line of sight a tenth at a time. Each point has to be above the ground
            // below it, or the hill is in between.
            for (var share = 0.1f; share < 1; share += 0.1f)
            {
                var passed = Vector3.Lerp(feet, eye, share);
                Assert.True(passed.Y > terrain.HeightAt(passed.X, passed.Z), $"at {z} the ground hides it from {eye}");
            }
        }
    }

    /// <summary>It looks down over the ground in place of coming near before it, or he would be large and small with each step.</summary>
    [Theory]
    [InlineData(3)]
    [InlineData(5)] // hardly anybody could walk on a steeper one
    public void It_keeps_its_distance_while_its_target_goes_down_a_bank(float height)
    {
        // Fifteen frames are half a second at this rate.
        const int frame = 30, atOnce = frame / 2;
        var hill = new TerrainShape { kind = TerrainShapeKind.Mound, at = [Vector2.Zero], radius = 4, soft = 7, height = height };
        var terrain = new Terrain { size = new Vector2(60, 60), hills = 0, rim = 0, shapes = [hill] };
        new GameObject("Ground").Add<TerrainCollider>().Terrain = terrain;
        var camera = Make<FollowCamera>();
        (camera.zoomDistance, camera.enableWallHitSpring, camera.wallHitLayerMask, camera.targetOffset, camera.roomBelow, camera.maxLowering) = (6, true, 1, new Vector3(0, 1.6f, 0), 1.5f, 45);
        var distances = new List<float>();
        for (var z = 0f; z < 20; z += 5f / frame)
        {
            target.Position = new Vector3(0, terrain.HeightAt(0, z), z);
            Step(1, 1.0 / frame);
            var eye = camera.Transform.Position;
            // Half a metre of air must be left below the lens in each frame, also while it moves.
            Assert.True(eye.Y > terrain.HeightAt(eye.X, eye.Z) + 0.5f, $"at {z} it is in the ground");
            distances.Add(Vector3.Distance(eye, target.Position));
        }
        // Compares each distance with the one half a second earlier. The limits are 1.35 and its
        // inverse, so coming nearer is held to the same measure as going away.
        for (var i = atOnce; i < distances.Count; i++)
            Assert.InRange(distances[i] / distances[i - atOnce], 1 / 1.35f, 1.35f);
    }

    [Fact]
    public void It_never_looks_from_below_the_water()
    {
        var lake = new TerrainShape { kind = TerrainShapeKind.Lake, at = [Vector2.Zero], radius = 12, soft = 2, height = 1, depth = 3 };
        new GameObject("Ground").Add<TerrainCollider>().Terrain = new Terrain { size = new Vector2(60, 40), shapes = [lake] };
        var camera = Make<FollowCamera>();
        (camera.zoomDistance, camera.enableWallHitSpring, camera.wallHitLayerMask, camera.roomBelow) = (6, true, 1, 1.5f);
        // At 3.9 the target is lower than the 4.2 the camera must exceed, so a level view at his
        // height would fail.
        target.Position = new Vector3(0, 3.9f, 0);
        Step(1, 1);
        Assert.True(camera.Transform.Position.Y > 4.2f);
        // At this pitch the camera would sink by another 2 m. Unlike over dry ground, looking up
        // is no reason to go lower here.
        camera.xRotation = -20;
        Step(1, 1);
        Assert.True(camera.Transform.Position.Y > 4.2f);
    }

    [Fact]
    public void Aiming_looks_over_the_shoulder()
    {
        var camera = Make<FollowCamera>();
        // Cancelling while nothing is aimed must be harmless and leaves the usual angle of view.
        camera.CancelAimTigger();
        Assert.Equal(60, camera.CacheCamera.FieldOfView);
        camera.AimTigger();
        Step();
        Assert.Equal(50, camera.CacheCamera.FieldOfView);
        Near(new Vector3(1, 1.6f, 1 - 1.64f), camera.Transform.Position);
        // The same call ends the aiming, so it works as a switch: offset and shoulder view are
        // back to normal.
        camera.AimTigger();
        Assert.Equal((false, new Vector3(0, 1.6f, 0)), (camera.isShoulderViewEnabled, camera.targetOffset));
    }

    [Fact]
    public void A_kick_comes_back()
    {
        var camera = Make<FollowCameraControls>();
        camera.startZoomDistance = 5;
        Step(1, 1 / 60.0);
        // The kick isn't over after one frame: the first brings 2 degrees and the next another
        // 1.5. Only then does the view come back, within the 200 frames below.
        camera.Recoil(2, 0);
        Step(1, 1 / 60.0);
        Assert.Equal(-2, camera.xRotation, 0.001f);
        Step(1, 1 / 60.0);
        Assert.Equal(-3.5f, camera.xRotation, 0.001f);
        Step(200, 1 / 60.0);
        Assert.Equal(0, camera.xRotation, 0.05f);
    }

    [Fact]
    public void The_aim_bot_finds_what_stands_before_the_camera()
    {
        var camera = Make<FollowCameraControls>();
        (camera.startZoomDistance, camera.aimAssistLayerMask, camera.aimAssistObstacleLayerMask) = (2, 1 << 8 | 1 << 9, 1 << 9);
        var enemy = new GameObject("Enemy") { Layer = 8 };
        enemy.Transform.Position = new Vector3(0.2f, 0, 5);
        enemy.Add<SphereCollider>();
        Step(3);
        Near(enemy.Transform.Position, camera.AimbotPostion);

        var wall = new GameObject("Wall") { Layer = 9 };
        wall.Transform.Position = new Vector3(0, 0, 1.5f);
        wall.Add<BoxCollider>();
        // The enemy moves behind the wall, so a new find would give 6. The expected 5 shows that
        // the last point found is kept while something blocks the view.
        enemy.Transform.Position = new Vector3(0.2f, 0, 6);
        Step(2);
        Near(new Vector3(0.2f, 0, 5), camera.AimbotPostion);

        wall.Destroy();
        enemy.Destroy();
        Step(2);
        // With nothing left to find, the point goes back to zero rather than staying at the last
        // enemy.
        Assert.Equal(Vector3.Zero, camera.AimbotPostion);
    }

    [Fact]
    public void It_turns_behind_a_walker_if_the_player_wants_that()
    {
        var ground = new GameObject("Ground").Add<BoxCollider>();
        ground.Transform.SetPose(new Vector3(0, -1.5f, 0), Quaternion.Identity);
        ground.Transform.LocalScale = new Vector3(100, 1, 100);
        var walker = new GameObject("Walker").Add<Mover>();
        // The target is a child of the walker and moves with him, so the camera follows it without
        // knowing the walker itself.
        target.SetParent(walker.Transform);
        walker.Transform.Euler = new Vector3(0, 90, 0);
        var camera = Make<WUQFollowCameraControls>();
        (camera.startZoomDistance, camera.startXRotation) = (5, 10);

        CameraAutoRotationSetting.CameraAutoRotationMode = ECameraAutoRotationMode.LockRotation;
        Walk();
        Assert.Equal(0, camera.yRotation);
        CameraAutoRotationSetting.CameraAutoRotationMode = ECameraAutoRotationMode.AutoRotation;
        // He stands still, and automatic turning must wait until he walks.
        Step(5);
        Assert.Equal(0, camera.yRotation);
        // Looks steeply down, so that walking has a pitch to bring back towards the start value of
        // 10 along with the yaw.
        camera.xRotation = 40;
        Walk();
        Assert.InRange(camera.yRotation, 20, 89);
        Assert.InRange(camera.xRotation, 10, 30);

        CameraAutoRotationSetting.CameraAutoRotationMode = ECameraAutoRotationMode.LockRotation;
        camera.yRotation = 270; // he comes towards it
        // Makes the view follow this walk although the setting forbids turning by itself.
        camera.GoAlong();
        Walk();
        Assert.InRange(camera.yRotation, 20, 95);
        // A yaw set by hand takes the view back: the next walk leaves it at 0, and only the longer
        // walk after it turns the view again.
        var turned = camera.yRotation = 0;
        Walk();
        Assert.Equal(turned, camera.yRotation);
        Walk();
        Walk();
        Walk();
        Assert.InRange(camera.yRotation, 20, 95);

        // From behind he would hide whom he greets.
        camera.Partner = new GameObject("Odo").Transform;
        camera.Partner.SetParent(walker.Transform);
        camera.Partner.LocalPosition = new Vector3(0, 0, 2);
        camera.GoAlong();
        Walk();
        // The walker's own direction is 90. The view must stay at least 20 degrees off it, since
        // straight behind him he would cover the partner 2 m ahead.
        Assert.InRange(MathF.Abs(Angles.Difference(90, camera.yRotation)), 20, 90);

        // Walks 30 frames along X with a slight pull to the ground. The move by zero at the end
        // makes him stand before the caller goes on.
        void Walk()
        {
            for (var i = 0; i < 30; i++)
            {
                walker.Move(new Vector3(0.2f, -0.01f, 0));
                Step();
            }
            walker.Move(Vector3.Zero);
        }
    }

    /// <summary>What turned the view on the way wasn't the player.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Who_is_attacked_from_behind_as_he_arrives_sees_by_whom(bool isLed)
    {
        var walker = new GameObject("Walker").Add<Mover>();
        target.SetParent(walker.Transform);
        walker.Transform.Euler = new Vector3(0, 90, 0);
        // Both ways of turning are tried: led by GoAlong while the setting is locked, or by the
        // setting itself.
        CameraAutoRotationSetting.CameraAutoRotationMode = isLed ? ECameraAutoRotationMode.LockRotation : ECameraAutoRotationMode.AutoRotation;
        var camera = Make<WUQFollowCameraControls>();
        camera.startZoomDistance = 6;
        Step(90, 1 / 30.0);
        if (isLed)
            camera.GoAlong();
        for (var i = 0; i < 60; i++)
        {
            walker.Move(new Vector3(0.15f, 0, 0));
            Step(1, 1 / 30.0);
        }
        walker.Move(Vector3.Zero);
        var arrived = camera.yRotation;
        // The walk must have turned the view, or the test wouldn't show that such a turn doesn't
        // count as the player's.
        Assert.InRange(arrived, 20, 95);
        var wolf = new GameObject("Wolf").Transform;
        // Eight metres back along the way he came, so out of the picture.
        wolf.Position = target.Position - new Vector3(8, 0, 1);
        camera.Foes.Add(wolf);
        Step(45, 1 / 30.0);
        Assert.InRange(MathF.Abs(Angles.Difference(arrived, camera.yRotation)), 20, 90);
    }

    /// <summary>
    /// The picture wanted is 16:9. On a 4:3 screen it takes the full width and (4/3) / (16/9) =
    /// 0.75 of the height, with a bar of 0.125 above and below. On 32:9 it takes half the width,
    /// with a quarter free on each side.
    /// </summary>
    [Theory]
    [InlineData(4 / 3f, 0, 0.125f, 1, 0.75f)]
    [InlineData(32 / 9f, 0.25f, 0, 0.5f, 1)]
    public void Other_screens_get_bars(float aspect, float x, float y, float width, float height)
    {
        Screen.Report((int)(720 * aspect), 720);
        var holder = new GameObject("Camera");
        var camera = holder.Add<Camera>();
        var shape = holder.Add<ResponsiveCamera>();
        (shape.targetWidth, shape.targetHeight) = (16, 9);
        Step();
        // The usual size is put back before anything is asserted, so a failure doesn't leave an
        // odd screen to other tests. The viewport read next is still that of the step before.
        Screen.Report(1280, 720);
        var found = camera.Viewport;
        Near(new Vector3(x, y, 0), new Vector3(found.X, found.Y, 0));
        Near(new Vector3(width, height, 0), new Vector3(found.Width, found.Height, 0));
    }

    /// <summary>
    /// Allows a distance of 1 cm in all. A position that isn't a number fails too, as the
    /// comparison is false then.
    /// </summary>
    private static void Near(Vector3 expected, Vector3 found) =>
        Assert.True(Vector3.Distance(expected, found) < 0.01f, $"{found} in place of {expected}");
}
