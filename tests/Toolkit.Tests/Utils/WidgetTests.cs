/*
 * Covers interface widgets and small moving parts: lines, a bounce, blinking, the choice of a page
 * by cash, attached transforms and a limited joint. Most tests set a state, let Step run the
 * components and read the transforms afterwards. BlinkAnimation is created directly and needs its
 * own Update after each Step, while the cash methods act at once without a frame.
 */
using Engine.Widgets;

public class WidgetTests : EngineTest
{
    /// <summary>
    /// Angles run anticlockwise from the right, so straight down is 270. Equal points have no
    /// direction and must give length and angle zero.
    /// </summary>
    [Theory]
    [InlineData(0, 10, 10, 90)]
    [InlineData(0, -10, 10, 270)]
    [InlineData(-10, 0, 10, 180)]
    [InlineData(0, 0, 0, 0)]
    public void LinesLeadFromPointToPoint(float x, float y, float length, float angle)
    {
        var line = RectTransform.Make("Line").Add<Image>().Add<LineRenderer2D>();
        line.Init(new Vector2(3, 4), new Vector2(3 + x, 4 + y), Colour.White, 2);
        var rect = line.lineImage!.Rect;
        Assert.Equal((new Vector2(3, 4), new Vector2(length, 2)), (rect.AnchoredPosition, rect.Size));
        Assert.Equal(0, Angles.Difference(angle, rect.LocalEuler.Z), 0.01f);
    }

    [Fact]
    public void AWidgetBouncesOnce()
    {
        var widget = (RectTransform)RectTransform.Make("Coin").Add<UIAnimate2>().Transform;
        var heights = new List<float>();
        for (var i = 0; i < 30; i++)
        {
            Step();
            // Keeps the height after each step, so that the peak, the dip below the start and the
            // final rest can all be checked.
            heights.Add(widget.AnchoredPosition.Y);
        }
        Assert.Equal(30, heights.Max(), 0.01f);
        Assert.InRange(heights.Min(), -5, -1); // a little too far down
        Assert.Equal(0, heights[^1], 0.01f);
    }

    [Fact]
    public void ThingsBlink()
    {
        var lamp = new GameObject("Lamp");
        var blinking = new BlinkAnimation();
        blinking.AddObject(lamp);
        blinking.Play();
        var seen = "";
        for (var i = 0; i < 12; i++)
        {
            // Quarter seconds are exact in binary, so the summed time meets the switching moments
            // without rounding.
            Step(seconds: 0.25);
            blinking.Update();
            seen += lamp.ActiveSelf ? 'x' : '.';
        }
        // The lamp is lit up to 1.75 seconds, dark at 2, 2.25 and 2.5, and lit again from 2.75.
        Assert.Equal("xxxxxxx...xx", seen);
        // The lamp is lit at this point, so the last assertion shows that stopping leaves it dark.
        blinking.Stop();
        blinking.Update();
        Assert.False(lamp.ActiveSelf);
    }

    [Theory]
    [InlineData(50, false, "add", 50)]
    [InlineData(150, false, "confirm", 150)]
    [InlineData(150, true, "draw", 50)]
    public void CashDecidesWhichPageIsShown(int cash, bool paysAtOnce, string page, int left)
    {
        var pages = new[] { "add", "confirm", "draw" }.ToDictionary(name => name, name => new GameObject(name));
        // All pages start hidden, so whichever is active later was opened by the manager.
        foreach (var item in pages.Values)
            item.SetActive(false);
        var buttons = new GameObject("Buttons").Add<ButtonManager>();
        (buttons.addCashPage, buttons.comfirmPage, buttons.GachaAnimat) = (pages["add"], pages["confirm"], pages["draw"]);
        buttons.cashText = RectTransform.Make("Cash").Add<Label>();
        // The label's text is the balance itself: the manager reads the cash from it and writes
        // the remainder back.
        buttons.cashText.Text = $"{cash}";
        if (paysAtOnce)
            buttons.CalculateCash(100);
        else
            buttons.CheckCashUlvarn(100);
        Assert.Equal(page, string.Join(' ', pages.Where(entry => entry.Value.ActiveSelf).Select(entry => entry.Key)));
        Assert.Equal($"{left}", buttons.cashText.Text);
    }

    [Fact]
    public void ChainsMoveTogether()
    {
        var (leader, middle, last) = (new GameObject("Leader").Transform, new GameObject("Middle").Add<Attacher>(), new GameObject("Last").Transform);
        last.Position = new Vector3(0, 5, 0);
        // Attaching keeps the present distance, here (0, 5, 0), which last then holds from middle.
        middle.Attach(last);
        middle.AttachTo(leader, new Vector3(0, 0, 1));
        leader.Position += Vector3.UnitX;
        Step();
        // The leader at (1, 0, 0) puts middle at (1, 0, 1), and last follows in the same step at
        // (1, 5, 1).
        Assert.Equal((new Vector3(1, 0, 1), new Vector3(1, 5, 1)), (middle.Transform.Position, last.Position));
        // Letting go of the leader keeps last attached. Were middle still bound, the leader's
        // return to the origin would pull last to (0, 5, 1) instead of (2, 5, 1).
        middle.AttachTo(null, default);
        middle.Transform.Position += Vector3.UnitX;
        leader.Position = default;
        Step();
        Assert.Equal(new Vector3(2, 5, 1), last.Position);
    }

    [Theory]
    [InlineData(20, 20)]
    [InlineData(40, 10)]
    [InlineData(30.1f, 10)]
    public void JointsStayWithinTheirReach(float angle, float kept)
    {
        var joint = new GameObject("Joint").Add<LimitedJointController>();
        (joint.limitedAngle, joint.Active) = (30, true);
        joint.Transform.LocalEuler = new Vector3(0, 10, 0);
        // This step makes 10 degrees the last accepted pose, to which the joint can fall back.
        Step();
        joint.Transform.LocalEuler = new Vector3(0, angle, 0);
        Step();
        // Beyond the limit the joint returns to 10 and is not clamped to 30. The limit counts from
        // zero: 30.1 is refused although it is only 20.1 from the last pose.
        Assert.Equal(kept, joint.Transform.LocalEuler.Y, 0.01f);
    }
}
