/*
 * Drives toggles, sliders, buttons, a dropdown and a scroll view with simulated mouse, keyboard
 * and gamepad input, and checks what they report and how they end up. Event listeners append short
 * texts to the shared list `told`, so its content and order show which events fired. The helpers
 * at the end build a widget on the inherited canvas and hook it to that list. Input is only set on
 * the devices; a step of the engine has to follow before the widgets react to it.
 */
using System.Numerics;
using Engine;
using Engine.Devices;
using Engine.Widgets;

public class ControlTests : WidgetTest
{
    private readonly List<string> told = [];

    [Fact]
    public void In_a_group_the_old_toggle_reports_off_before_the_new_one_reports_on()
    {
        // The second `two.IsOn = true` changes nothing and stays silent. The last assignment is
        // refused, since the group keeps one toggle on: `two` stays on and no "two off" is told.
        var group = canvas.GameObject.Add<ToggleGroup>();
        var (one, two) = (Toggle("one", group), Toggle("two", group));
        one.IsOn = true;
        two.IsOn = true;
        two.IsOn = true;
        two.IsOn = false;
        Assert.Equal(["one on", "one off", "two on"], told);
        Assert.True(two.IsOn);
        Assert.Same(two, group.FindOn());
    }

    [Fact]
    public void Silent_setters_tell_nobody_and_events_only_tell_real_changes()
    {
        var toggle = Toggle("toggle", null);
        // The silent call has already switched the toggle on, so setting `IsOn` to true is no
        // change. On the slider 4.2 rounds to the 4 that it holds, again no change, while 99 is
        // clamped to 10 and gives the single entry.
        toggle.SetSilently(true);
        toggle.IsOn = true;
        var slider = Area("slider", 0, 200, 100, 20).GameObject.Add<Slider>();
        slider.onValueChanged.Add(value => told.Add($"{value}"));
        slider.Max = 10;
        slider.IsWhole = true;
        slider.SetSilently(4);
        slider.Value = 4.2f;
        slider.Value = 99;
        Assert.Equal(["10"], told);
    }

    [Fact]
    public void Keys_and_gamepad_lead_to_the_nearest_widget_and_press_it()
    {
        // Y grows upwards, so "above" at 300 lies over "left" at 0. The other two are 20 off the
        // straight line, which the search for a neighbour has to bear.
        var (left, right, above) = (Button("left", 0, 0), Button("right", 300, 20), Button("above", 20, 300));
        left.TakeFocus();
        Tap(Key.RightArrow);
        Assert.Same(right.GameObject, Focus.Current);
        Tap(Key.LeftArrow);
        Gamepads.First.Set(PadButton.Up, true);
        Step();
        // Up is let go before South goes down, so the second step presses the widget that the
        // first one reached and does not move on.
        Gamepads.First.Set(PadButton.Up, false);
        Gamepads.First.Set(PadButton.South, true);
        Step();
        Assert.Equal(["above"], told);
        // Refusing the focused widget takes the focus from it.
        above.Allow("Not today", Reason.Lack);
        Assert.Null(Focus.Current);
    }

    [Fact]
    public void A_double_click_pays_once()
    {
        var button = Assets.Load<Button>("Widgets/PriceButton")!.Copy(canvas.GameObject);
        button.onClick.Add(() => told.Add("pay"));
        var place = ((RectTransform)button.Transform).WorldRect.Centre;
        // The second click comes 0.1 s after the first and is swallowed; the third comes 0.5 s
        // after the second and counts. Three clicks therefore pay twice.
        foreach (var pause in (double[])[0.1, 0.5, 0.1])
        {
            Click(place.X, place.Y);
            Step(1, pause);
        }
        Assert.Equal(["pay", "pay"], told);
    }

    [Fact]
    public void After_a_click_enter_is_free_for_the_game()
    {
        Button("button", 0, 0);
        // Had the click left the focus on the button, Enter would press it again and `told` would
        // hold two entries.
        Click(50, 50);
        Tap(Key.Enter);
        Assert.Equal(["button"], told);
    }

    [Fact]
    public void A_group_switches_everything_below_it_off()
    {
        var button = Button("button", 0, 0);
        // The group sits on the canvas object, above a button that already exists, so its switch
        // has to work through the hierarchy and in both directions.
        var group = canvas.GameObject.Add<WidgetGroup>();
        group.IsInteractable = false;
        Click(50, 50);
        Assert.Equal(WidgetState.Disabled, button.State);
        group.IsInteractable = true;
        Assert.NotEqual(WidgetState.Disabled, button.State);
        Assert.Empty(told);
    }

    [Fact]
    public void What_is_off_looks_the_same_whoever_has_switched_it_off()
    {
        var buttons = new[] { Button("own switch", 0, 0), Button("lacks", 200, 0), Button("rests", 0, 200), Button("on", 200, 200) };
        foreach (var button in buttons)
            button.GameObject.Add<Image>();
        buttons[0].Allow("Not here", Reason.Lack);
        buttons[1].Rest("Not enough gold", Reason.Lack);
        buttons[2].Rest("Not today", Reason.Lack);
        Step();
        Assert.Equal([true, true, true, false], buttons.Select(button => ((RectTransform)button.Transform).IsOff));
        // One distinct tint among all four, the usable one included: being off shows in `IsOff`
        // and not in the colour of the graphic.
        Assert.Single(buttons.Select(button => button.Graphic!.Tint).Distinct());
    }

    [Fact]
    public void An_answer_under_way_keeps_it_off_and_leaves_it_as_it_was()
    {
        var button = Button("button", 0, 0);
        foreach (var whyNot in (string[])["", "Not here"])
        {
            button.Allow(whyNot, Reason.Lack);
            // Busy blocks the click whatever `Allow` has set, but must not overwrite it:
            // afterwards `CanBeUsed` and `Refusal` still follow from `whyNot` alone.
            button.IsBusy = true;
            Click(50, 50);
            Assert.Empty(told);
            button.IsBusy = false;
            Assert.Equal((whyNot.Length == 0, whyNot), (button.CanBeUsed, button.Refusal));
        }
        // Lifts the refusal that the last pass left behind, so this click is the first to get
        // through.
        button.Rest();
        Click(50, 50);
        Assert.Equal(["button"], told);
    }

    [Fact]
    public void A_drop_down_opens_its_list_and_tells_of_a_new_choice()
    {
        var dropdown = Assets.Load<Dropdown>("Widgets/Dropdown")!.Copy(canvas.GameObject);
        dropdown.AddOptions(["one", "two", "three"]);
        dropdown.onValueChanged.Add(value => told.Add($"{value}"));
        var place = ((RectTransform)dropdown.Transform).WorldRect;
        Click(place.Centre.X, place.Centre.Y);
        Assert.True(dropdown.IsOpen);
        // The rows are looked up from the canvas, and only once the list is open. "three" is the
        // third option, hence value 2.
        var row = canvas.GameObject.GetAllInChildren<Toggle>().Single(toggle => toggle.Name == "three").Transform;
        var middle = ((RectTransform)row).WorldRect.Centre;
        Click(middle.X, middle.Y);
        Assert.Equal((false, 2, "2"), (dropdown.IsOpen, dropdown.Value, string.Join(' ', told)));
        // Opens the list again, then clicks far from it: that closes it too.
        Click(place.Centre.X, place.Centre.Y);
        Click(5, 5);
        Assert.False(dropdown.IsOpen);
    }

    [Fact]
    public void A_scroll_view_follows_wheel_and_drag_within_its_content()
    {
        var view = Assets.Load<ScrollView>("Widgets/ScrollView")!.Copy(canvas.GameObject);
        for (var i = 0; i < 20; i++)
            ((RectTransform)new GameObject("row", view.Content.GameObject).Transform).Size = new Vector2(100, 38);
        Move(640, 360);
        Assert.Equal(1, view.Position.Y);
        Mouse.Turn(new Vector2(0, -1));
        Step();
        // Position 1 is the top and 0 the bottom. Twenty rows of 38 with gaps of 2 make 798, less
        // the 200 in view leaves 598 to scroll. A notch moves at least 48, so the position is at
        // most 1 - 48/598, about 0.92; it may go further, because the next check wants no row cut
        // by the upper edge.
        Assert.InRange(view.Position.Y, 0.8, 1 - 48f / (20 * 40 - 2 - 200));
        var (edge, rows) = (((RectTransform)view.Transform).WorldRect.Top, view.Content.Children.Select(row => ((RectTransform)row).WorldRect));
        Assert.DoesNotContain(rows, row => row.Top > edge + 0.1f && row.Y < edge - 0.1f);
        Press(true);
        // Drags far beyond the end of the content; the position stops at 0.
        Move(640, 2000);
        Press(false);
        Assert.Equal(0, view.Position.Y);
    }

    /// <summary>
    /// Press and release get a step of their own, so the widgets see the key down in one frame and
    /// up in a later one.
    /// </summary>
    private static void Tap(Key key)
    {
        Keyboard.Set(key, true);
        Step();
        Keyboard.Set(key, false);
        Step();
    }

    private Button Button(string name, float x, float y)
    {
        var made = Area(name, x, y, 100, 100).GameObject.Add<Button>();
        made.onClick.Add(() => told.Add(name));
        return made;
    }

    private Toggle Toggle(string name, ToggleGroup? group)
    {
        var made = Area(name, 0, 0, 20, 20).GameObject.Add<Toggle>();
        // The group is set before the listener is added, so `told` holds nothing from joining it.
        made.Group = group;
        made.onValueChanged.Add(isOn => told.Add($"{name} {(isOn ? "on" : "off")}"));
        return made;
    }
}
