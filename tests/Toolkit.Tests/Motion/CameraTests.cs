/*
 * Checks the camera hub and three ways of steering it: following a target, dragging with the mouse
 * and scrolling at the screen's edges. A controller is added to the hub, set up and made active;
 * after that, hub.Update moves the camera in step with the frames. Timed moves started on the hub
 * itself run on with the frames alone. The nested classes make the abstract controllers usable and
 * set their protected speeds and areas.
 */
using Engine.Devices;
using Engine.Pictures;
using Torvane;

public class CameraTests : EngineTest
{
    private readonly CameraController hub = new() { IsActive = true };
    private readonly Transform place;

    public CameraTests()
    {
        var camera = new GameObject("Camera").Add<Camera>();
        place = camera.Transform;
        hub.Init(camera);
    }

    [Fact]
    public void MovesAndTurnsTakeTheirTime()
    {
        var moved = 0;
        hub.OnMoved = () => moved++;
        place.Euler = new Vector3(0, 350, 0);
        hub.SetPosition(new Vector3(10, 0, 0), 1);
        // The turn runs through the plain numbers from 350 down to 10, passing 180 halfway,
        // instead of taking the short way across 0.
        hub.SetRotation(new Vector3(0, 10, 0), 1);
        hub.Update();
        // Ten frames of 0.05 s are half the time; twelve more go past the full second.
        Step(10);
        Assert.InRange(place.Position.X, 5, 9.99f);
        Assert.InRange(place.Euler.Y, 150, 210);
        Step(12);
        Assert.Equal(new Vector3(10, 0, 0), place.Position);
        Assert.Equal(10, place.Euler.Y, 0.01f);
        Assert.Equal(0, moved); // without a way to move nobody listens

        hub.AddController(new Follower());
        hub.Update();
        hub.Update();
        // The camera stands still between the two updates, so they report a single move.
        Assert.Equal(1, moved);
        // A time of 0 acts at once, with no frame in between.
        hub.SetPosition(default, 0);
        Assert.Equal(default, place.Position);
    }

    /// <summary>
    /// The last two rows have their limits crossed. The upper limit is tried first: 4 is above 3
    /// and gives 3, while 2 is not and then falls below 5, which gives 5.
    /// </summary>
    [Theory]
    [InlineData(12, 0, 10, 10)]
    [InlineData(-3, 0, 10, 0)]
    [InlineData(4, 5, 3, 3)]
    [InlineData(2, 5, 3, 5)]
    public void TheFollowerStaysWithinItsBounds(float target, float least, float most, float expected)
    {
        var follower = new Follower();
        hub.AddController(follower);
        hub.ActiveController(CameraControllerType.Follow, true);
        var hero = new GameObject("Hero").Transform;
        follower.Follow(hero, Vector3.Zero, Vector3.UnitZ);
        // The other two axes get wide limits, so x is the one under test.
        follower.SetFollowLimit(new Vector3(least, -99, -99), new Vector3(most, 99, 99));
        hero.Position = new Vector3(target, 0, 0);
        for (var i = 0; i < 50; i++)
        {
            Step();
            hub.Update();
        }
        Assert.Equal(expected, place.Position.X);
    }

    [Fact]
    public void TheMouseDragsTheRig()
    {
        var dragger = new Dragger(2);
        hub.AddController(dragger);
        place.Euler = new Vector3(30, 90, 0);
        // Init puts the camera below a rig that takes over its turn about y; the camera itself
        // must keep facing the same way.
        dragger.Init();
        dragger.IsActive = true;
        var rig = place.Parent!;
        Assert.Equal(90, rig.Euler.Y, 0.01f);
        Assert.Equal(90, place.Euler.Y, 0.01f);
        Mouse.Set(MouseButton.Left, true);
        InputManager.useMobileInputOnNonMobile = true; // here nobody has told what moves the axes
        Step();
        hub.Update();
        // The start is read after one update with the button already down, so the press itself
        // does not count as part of the drag.
        var before = rig.Position;
        InputManager.SetAxis("Mouse X", 0.1f);
        Step(seconds: 0.5);
        hub.Update();
        // The input state is static, so it is put back before the assertion, which could end the
        // test early.
        InputManager.SetAxis("Mouse X", 0);
        InputManager.useMobileInputOnNonMobile = false;
        // To its own left, which is the world's front.
        Assert.Equal(1, (rig.Position - before).Z, 0.01f);
    }

    /// <summary>
    /// Height on the screen moves the camera along x and width along z. A corner does both at full
    /// speed, and the middle does nothing. Each distance is speed 2 times 0.5 s = 1.
    /// </summary>
    [Theory]
    [InlineData(640, 719, -1, 0)]
    [InlineData(0, 0, 1, -1)]
    [InlineData(1279, 360, 0, 1)]
    [InlineData(640, 360, 0, 0)]
    public void EdgesScroll(float x, float y, float alongX, float alongZ)
    {
        var scroller = new Scroller();
        hub.AddController(scroller);
        scroller.Init();
        hub.ActiveController(CameraControllerType.Rts, true);
        Mouse.MoveTo(new(x, y));
        Step(seconds: 0.5);
        hub.Update();
        Assert.Equal(new Vector3(alongX, 0, alongZ), place.Position);
    }

    private sealed class Follower : CameraFollowController;

    private sealed class Dragger : CameraDragController
    {
        public Dragger(float speed) => this.speed = speed;
    }

    private sealed class Scroller : CameraRtsController
    {
        public Scroller() => (speed, topArea, buttomArea, leftArea, rightArea) = (2, 0.1f, 0.1f, 0.1f, 0.1f);
    }
}
