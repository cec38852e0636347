/*
 * Feeds a button of the static InputManager to an InputStateManager frame by frame and records
 * which states it reports.
 */
namespace Control;

public sealed class PressTests : EngineTest
{
    private readonly InputStateManager input = new("Activate", 0.5f);

    public PressTests()
    {
        // This state is static, so it is reset here and again in Dispose, or it would leak into
        // other tests.
        InputManager.Reset();
        InputManager.IsPhone = true;
    }

    // A button on the screen reports its going up a frame after it was let go.
    [Theory]
    [InlineData(3, "press, pressed, pressed, release")]
    [InlineData(8, "press, pressed, pressed, pressed, pressed, hold")]
    public void A_press_is_a_tap_or_a_hold_but_never_both(int frames, string expected)
    {
        var seen = new List<string>();
        InputManager.SetButtonDown("Activate");
        // With 0.1 a frame, three frames stay below the limit of 0.5 and eight exceed it. The five
        // extra frames would reveal a release that came after a hold.
        for (var i = 0; i < frames + 5; i++)
        {
            if (i == frames)
                InputManager.SetButtonUp("Activate");
            Step(1, 0.1);
            input.OnUpdate(0.1f);
            if (input.IsPress)
                seen.Add("press");
            if (input.IsPressed)
                seen.Add("pressed");
            if (input.IsRelease)
                seen.Add("release");
            if (input.IsHold)
                seen.Add("hold");
            input.OnLateUpdate();
        }
        Assert.Equal(expected, string.Join(", ", seen));
    }

    public override void Dispose()
    {
        InputManager.Reset();
        base.Dispose();
    }
}
