/*
 * Presses a joystick and a button with a simulated mouse and checks what their panel tells its
 * listeners. The constructor builds the panel around a ring of radius 50 in an area 400 wide, and
 * the tests then move the mouse, step the engine and compare. Input counts only when a Step
 * follows it.
 */
using Engine.Devices;
using Engine.Widgets;

public class JoystickTests : EngineTest
{
    private static readonly Vector2 middle = new(200, 200);

    private readonly Panel panel;
    private readonly Joystick stick;

    public JoystickTests()
    {
        var canvas = Canvas.Make("Canvas").GameObject;
        // Makes the screen as large as the canvas reference, so that mouse positions and canvas
        // positions agree.
        Screen.Report((int)Canvas.Reference.X, (int)Canvas.Reference.Y);
        var dialog = RectTransform.Make("Panel", canvas);
        // The panel is inactive while it is put together, so that its parts wake with their fields
        // already set.
        dialog.SetActive(false);
        panel = dialog.Add<Panel>();
        var area = Place("Area", dialog, middle, 400);
        var ring = Place("Ring", area.GameObject, middle, 100);
        stick = area.Add<Joystick>();
        (stick.background, stick.handle) = (ring.Rect, Place("Handle", ring.GameObject, middle, 20).Rect);
        panel.joystick = stick;
        panel.buttons = [Place("Button", dialog, new Vector2(600, 200), 50).Add<PointerListener>()];
        dialog.SetActive(true);
        Step();
    }

    /// <summary>
    /// The direction is the offset divided by the radius: 25 gives 0.5, and more than 50 stays at
    /// 1. Snapping turns a clear part into a full 1 and a slight one into 0, as 5 beside 25. A
    /// floating ring comes to the finger, so there is no offset at first.
    /// </summary>
    [Theory]
    [InlineData(JoystickType.Fixed, AxisOptions.Both, false, 25, 0, 0.5f, 0)]
    [InlineData(JoystickType.Fixed, AxisOptions.Both, false, 300, 0, 1, 0)]
    [InlineData(JoystickType.Fixed, AxisOptions.Vertical, false, 25, 25, 0, 0.5f)]
    [InlineData(JoystickType.Fixed, AxisOptions.Both, true, 25, 5, 1, 0)]
    [InlineData(JoystickType.Fixed, AxisOptions.Both, true, -25, 20, -1, 1)]
    [InlineData(JoystickType.Floating, AxisOptions.Both, false, 25, 0, 0, 0)]
    public void APressedStickTellsItsDirection(JoystickType type, AxisOptions axes, bool snaps, float x, float y, float alongX, float alongY)
    {
        panel.InitJoystick(type, axes);
        stick.snapX = stick.snapY = snaps;
        var told = new List<Vector2>();
        panel.AddJoystickMessage(told.Add);
        // Added twice, the listener must still be told once.
        panel.AddJoystickMessage(told.Add);
        Step();
        Assert.Empty(told);
        // The area ends 200 from its middle, so 300 is cut to 190 to keep the press inside.
        Mouse.MoveTo(middle + new Vector2(Math.Clamp(x, -190, 190), y));
        Mouse.Set(MouseButton.Left, true);
        Step();
        Assert.Equal(new Vector2(alongX, alongY), Assert.Single(told));
        Mouse.Set(MouseButton.Left, false);
        Step(2);
        Assert.Single(told);
    }

    [Fact]
    public void ARingFollowsTheFingerAndReturns()
    {
        panel.InitJoystick(JoystickType.Dynamic, AxisOptions.Both);
        Assert.False(stick.background.GameObject.ActiveSelf);
        Mouse.MoveTo(middle);
        Mouse.Set(MouseButton.Left, true);
        Step();
        Mouse.MoveTo(middle + new Vector2(150, 0));
        Step();
        // The finger is 150 away and the ring reaches 50, so the ring is dragged the other 100.
        // Back at 75 the finger is 25 to its left, hence -0.5.
        Assert.Equal((middle.X + 100, 1), (stick.background.Position.X, stick.Direction.X));
        Mouse.MoveTo(middle + new Vector2(75, 0));
        Step();
        Assert.Equal(-0.5f, stick.Direction.X, 3);
        // Switched off while still pressed, the stick must reset at once, without another step.
        stick.GameObject.SetActive(false);
        Assert.Equal((middle.X, false, Vector2.Zero), (stick.background.Position.X, stick.IsTouched, stick.Direction));
    }

    /// <summary>
    /// A negative frequency calls once per press, 0 calls at every step, and 0.1 lets two steps go
    /// by before the next call.
    /// </summary>
    [Theory]
    [InlineData(-1, "x....")]
    [InlineData(0, "xxxxx")]
    [InlineData(0.1f, "x..x.")]
    public void HeldButtonsRepeat(float frequency, string calls)
    {
        var count = 0;
        panel.AddButtonMessage(0, frequency, Call);
        panel.AddButtonMessage(0, frequency, Call);
        // After two additions and one removal the button must still make one call, not two and not
        // none.
        panel.RemoveButtonMessage(0, Call);
        panel.AddButtonMessage(7, 0, Call); // there is no such button
        Mouse.MoveTo(new Vector2(600, 200));
        Mouse.Set(MouseButton.Left, true);
        foreach (var call in calls)
        {
            count = 0;
            Step();
            Assert.Equal(call == 'x' ? 1 : 0, count);
        }

        void Call() => count++;
    }

    /// <summary>
    /// The listener takes itself off the list while it is being called, which must not disturb the
    /// loop that calls it. Its new place, button 1, does not exist, so it is not called again
    /// although 0 means every step.
    /// </summary>
    [Fact]
    public void WhoIsCalledMayChangeWhoListens()
    {
        var calls = 0;
        panel.AddButtonMessage(0, 0, Once);
        Mouse.MoveTo(new Vector2(600, 200));
        Mouse.Set(MouseButton.Left, true);
        Step(3);
        Assert.Equal(1, calls);

        void Once()
        {
            calls++;
            panel.RemoveButtonMessage(0, Once);
            panel.AddButtonMessage(1, 0, Once);
        }
    }

    /// <summary>
    /// The pivot is set to the centre, so at is the middle of the image and its edges lie half of
    /// size away.
    /// </summary>
    private static Image Place(string name, GameObject parent, Vector2 at, float size)
    {
        var image = RectTransform.Make(name, parent).Add<Image>();
        image.Rect.Size = new Vector2(size);
        image.Rect.Pivot = new Vector2(0.5f);
        image.Rect.Position = new Vector3(at, 0);
        return image;
    }

    private sealed class Panel : BaseJoystickPanel;
}
