/*
 * Drives InputManager through screen buttons, keyboard and gamepad, and checks how
 * InputSettingManager's key bindings feed it. Both keep static state, which the constructor
 * clears; xUnit creates a new instance for each test case, so this happens before every one.
 * Presses and releases show up as changes only after a Step, while bindings and holds take effect
 * on the next read.
 */
using Engine.Devices;

public sealed class InputManagerTests : EngineTest
{
    private static InputSettingManager MakeManager()
    {
        var holder = new GameObject("Input");
        // Inactive until the asset and default keys are assigned, because the manager needs them
        // when it wakes.
        holder.SetActive(false);
        var manager = holder.Add<InputSettingManager>();
        manager.inputActionAsset = Definition.Make<InputActionAsset>("Controls");
        manager.inputActionAsset.actions.Add(new InputAction { name = "Horizontal", bindings = [InputBinding.Parse("Pad LeftX")] });
        // Entries sharing a keyName become slots of one list in this order, so Jump reads as [32,
        // 330].
        manager.settings = [new() { keyName = "Jump", keyCode = 32 }, new() { keyName = "Jump", keyCode = 330 }];
        holder.SetActive(true);
        return manager;
    }

    public InputManagerTests()
    {
        // A manager left from an earlier test would stay the singleton, and the next one made
        // would be destroyed as a duplicate.
        InputSettingManager.Singleton?.GameObject.DestroyNow();
        InputManager.Reset();
    }

    [Fact]
    public void Buttons_on_the_screen_report_changes_one_frame_later()
    {
        InputManager.IsPhone = true;
        InputManager.SetButtonDown("Roll");
        Assert.True(InputManager.GetButton("Roll"));
        Assert.False(InputManager.GetButtonDown("Roll"));
        Step();
        // Pressing again while held does not restart the wait: the press from the previous frame
        // is still reported.
        InputManager.SetButtonDown("Roll");
        Assert.True(InputManager.GetButtonDown("Roll"));
        InputManager.SetButtonUp("Roll");
        Step();
        Assert.False(InputManager.GetButtonDown("Roll"));
        Assert.True(InputManager.GetButtonUp("Roll"));
        Assert.False(InputManager.GetButton("Roll"));
    }

    [Fact]
    public void On_a_desk_only_actions_count_and_the_players_keys_reach_them()
    {
        var manager = MakeManager();
        InputManager.SetButtonDown("Jump");
        InputManager.SetAxis("Horizontal", 1);
        Assert.False(InputManager.GetButton("Jump"));
        Assert.Equal(0, InputManager.GetAxis("Horizontal", false));

        Keyboard.Set(Key.Space, true);
        Step();
        Assert.True(InputManager.GetButtonDown("Jump"));
        // Replaces slot 0, code 32 (Space), with 106 (J). Space is still held down, yet Jump is
        // released at once.
        manager.SetKeySetting("Jump", 0, 'j');
        Assert.False(InputManager.GetButton("Jump"));
        Keyboard.Set(Key.J, true);
        Step();
        Assert.True(InputManager.GetButton("Jump"));

        var isHeld = true;
        // The condition is asked on each read, so changing isHeld works without a Step, and J,
        // still down, counts again.
        manager.inputActionAsset!.HoldWhile(() => isHeld);
        Assert.False(InputManager.GetButton("Jump"));
        isHeld = false;
        Assert.True(InputManager.GetButton("Jump"));
    }

    [Fact]
    public void Bindings_are_kept_and_can_be_reset()
    {
        var manager = MakeManager();
        Assert.Equal([32, 330], manager.Settings["Jump"]);
        manager.SetKeySetting("Jump", 0, 106);
        // Jump has only slots 0 and 1, so this write is dropped and the list keeps its length.
        manager.SetKeySetting("Jump", 5, 107);
        manager.Setup();
        Assert.Equal([106, 330], manager.Settings["Jump"]);
        manager.ResetSettings();
        Assert.Equal([32, 330], manager.Settings["Jump"]);
        // Reading a slot past the end gives 0 instead of failing.
        Assert.Equal(0, manager.GetKeySetting("Jump", 2));

        var second = new GameObject("Second").Add<InputSettingManager>();
        Assert.False(second.GameObject.Exists());
        Assert.Same(manager, InputSettingManager.Singleton);
    }

    [Fact]
    public void The_sign_of_an_axis_is_taken_before_it_counts_as_unmoved()
    {
        InputManager.IsPhone = true;
        MakeManager();
        InputManager.SetAxis("Horizontal", -0.4f);
        Assert.Equal(-0.4f, InputManager.GetAxis("Horizontal", false));
        Assert.Equal(-1, InputManager.GetAxis("Horizontal", true));
        Gamepads.First.IsPresent = true;
        // Just past 0.15: (0.15000085 - 0.15) / 0.85 is 0.000001, so small that the stick counts
        // as unmoved and the screen's -0.4 stands. Full deflection below overrides it.
        Gamepads.First.Set(PadAxis.LeftX, 0.15f + 0.85f * 0.000001f);
        Assert.Equal(-0.4f, InputManager.GetAxis("Horizontal", false));
        Gamepads.First.Set(PadAxis.LeftX, 1);
        Assert.Equal(1, InputManager.GetAxis("Horizontal", false));
    }

    /// <summary>
    /// Characters arrive as their integer codes, and a shifted one means the key it is typed with,
    /// so '!' (33) gives Digit1. Codes without a key give None, as 294 does right after F12.
    /// </summary>
    [Theory]
    [InlineData('a', Key.A)]
    [InlineData('!', Key.Digit1)]
    [InlineData('|', Key.Backslash)]
    [InlineData(273, Key.UpArrow)]
    [InlineData(293, Key.F12)]
    [InlineData(294, Key.None)]
    [InlineData(323, Key.None)]
    public void Key_codes_mean_keys(int code, Key key)
    {
        Assert.Equal(key, KeyConvertUtils.KeyCodeToKey(code));
        // Compares keys rather than codes, since several codes can mean one key and '!' need not
        // come back as 33.
        if (key != Key.None)
            Assert.Equal(key, KeyConvertUtils.KeyCodeToKey(KeyConvertUtils.KeyToKeyCode(key)));
    }
}
