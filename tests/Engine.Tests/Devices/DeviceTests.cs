using System.Numerics;
using Engine;
using Engine.Devices;

public sealed class DeviceTests : EngineTest
{
    [Fact]
    public void A_change_is_seen_in_the_next_frame_only()
    {
        Keyboard.Set(Key.W, true);
        Step();
        Assert.True(Keyboard.WentDown(Key.W) && Keyboard.IsHeld(Key.W));
        Step();
        Assert.True(!Keyboard.WentDown(Key.W) && Keyboard.IsHeld(Key.W));

        // Pressed and let go between two frames: both are seen.
        Mouse.Set(MouseButton.Left, true);
        Mouse.Set(MouseButton.Left, false);
        Step();
        Assert.True(Mouse.WentDown(MouseButton.Left) && Mouse.WentUp(MouseButton.Left) && !Mouse.IsHeld(MouseButton.Left));
    }

    [Fact]
    public void The_mouse_is_the_first_finger_until_there_is_a_real_one()
    {
        Mouse.MoveTo(new Vector2(30, 40));
        Mouse.Set(MouseButton.Left, true);
        Step();
        Assert.Equal(new Touch(0, new Vector2(30, 40), true, true, false), Touches.Get(0));
        Touches.Set(0, false, new Vector2(1, 2));
        Assert.False(Touches.Get(0).IsHeld);
    }

    [Fact]
    public void An_action_adds_up_what_moves_it()
    {
        var asset = Definition.Make<InputActionAsset>("Controls");
        asset.actions.Add(new InputAction
        {
            name = "Horizontal",
            bindings = [InputBinding.Parse("Key D"), InputBinding.Parse("Key A -1"), InputBinding.Parse("Pad LeftX"), InputBinding.Parse("Mouse X 0.1")],
        });
        var action = asset.Find("Horizontal")!;
        Keyboard.Set(Key.D, true);
        Gamepads.First.IsPresent = true;
        Gamepads.First.Set(PadAxis.LeftX, 1);
        Mouse.MoveBy(new Vector2(50, 0));
        Step();
        Assert.Equal(0, action.Value);
        action.Enable();
        Assert.Equal(6, action.Value, 0.001f); // keys and stick together 1, the mouse 5
        asset.Disable();
        Assert.Equal(0, action.Value);
        Assert.False(action.IsPressed);
    }
}
