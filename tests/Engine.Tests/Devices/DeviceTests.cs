/*
 * Plays the part of the hardware: tests report keys, buttons, fingers and axes through Set and the
 * Move methods, call Step, and read what the game would see in that frame. Reports are held back
 * until a frame takes them up, and one that would hide an earlier one waits for a later frame.
 * Input actions are then built on top of these readings.
 */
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
        // WentDown lasts for a single frame, while IsHeld goes on until the key is let go.
        Assert.True(!Keyboard.WentDown(Key.W) && Keyboard.IsHeld(Key.W));
    }

    [Theory]
    [InlineData("key")]
    [InlineData("mouse")]
    [InlineData("finger")]
    [InlineData("pad")]
    public void What_is_pressed_and_let_go_between_two_frames_is_held_for_one(string device)
    {
        // Brings the four devices to one form, so that the same steps and expectations hold for
        // all of them.
        Action<bool> set = device switch
        {
            "key" => held => Keyboard.Set(Key.W, held),
            "mouse" => held => Mouse.Set(MouseButton.Left, held),
            "finger" => held => Touches.Set(1, held, default),
            _ => held => Gamepads.First.Set(PadButton.South, held),
        };
        // Gives went down, is held and went up, in this order.
        Func<(bool, bool, bool)> read = device switch
        {
            "key" => () => (Keyboard.WentDown(Key.W), Keyboard.IsHeld(Key.W), Keyboard.WentUp(Key.W)),
            "mouse" => () => (Mouse.WentDown(MouseButton.Left), Mouse.IsHeld(MouseButton.Left), Mouse.WentUp(MouseButton.Left)),
            "finger" => () => (Touches.Get(1).WentDown, Touches.Get(1).IsHeld, Touches.Get(1).WentUp),
            _ => () => (Gamepads.First.WentDown(PadButton.South), Gamepads.First.IsHeld(PadButton.South), Gamepads.First.WentUp(PadButton.South)),
        };
        set(true);
        set(false);
        Step();
        // Both reports came before this frame, but only the press shows. The release waits for the
        // next one, or a quick tap would be lost.
        Assert.Equal((true, true, false), read());
        Step();
        Assert.Equal((false, false, true), read());
        Step();
        // By the third frame nothing is left over from the tap.
        Assert.Equal((false, false, false), read());
    }

    [Fact]
    public void The_mouse_presses_where_it_was_then()
    {
        Mouse.MoveTo(new Vector2(10, 10));
        Mouse.Set(MouseButton.Left, true);
        Mouse.Set(MouseButton.Left, false);
        Mouse.MoveTo(new Vector2(90, 10));
        Step();
        // The mouse is already at 90, but the game must see the press where it happened, so the
        // later move is held back.
        Assert.Equal((new Vector2(10, 10), true), (Mouse.Position, Mouse.WentDown(MouseButton.Left)));
        Step();
        // The release was reported at (10, 10) as well, and takes a frame of its own before the
        // move.
        Assert.Equal((new Vector2(10, 10), true), (Mouse.Position, Mouse.WentUp(MouseButton.Left)));
        Step();
        // Now the move arrives whole: 90 - 10 = 80.
        Assert.Equal((new Vector2(90, 10), new Vector2(80, 0)), (Mouse.Position, Mouse.Move));
    }

    [Fact]
    public void The_mouse_is_the_first_finger_until_there_is_a_real_one()
    {
        Mouse.MoveTo(new Vector2(30, 40));
        Mouse.Set(MouseButton.Left, true);
        Step();
        Assert.Equal(new Touch(0, new Vector2(30, 40), true, true, false), Touches.Get(0));
        Touches.Set(0, false, new Vector2(1, 2));
        // No Step in between: the first report of a real finger takes the place of the mouse at
        // once, although the left button is still down.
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
        // The devices have moved, but an action gives 0 until it is enabled.
        Assert.Equal(0, action.Value);
        action.Enable();
        // D and the stick would make 2, but are limited to 1; the mouse adds 50 * 0.1 = 5 beyond
        // that limit.
        Assert.Equal(6, action.Value, 0.001f); // keys and stick together 1, the mouse 5
        // The action gives 0 as long as the condition holds, without waiting for a frame.
        asset.HoldWhile(() => true);
        Assert.Equal(0, action.Value);
        Assert.False(action.IsPressed);
    }
}
