using Engine;
using Engine.Widgets;

public class ControlTests : WidgetTest
{
    private readonly List<string> told = [];

    [Fact]
    public void In_a_group_the_old_toggle_reports_off_before_the_new_one_reports_on()
    {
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

    private Toggle Toggle(string name, ToggleGroup? group)
    {
        var made = Area(name, 0, 0, 20, 20).GameObject.Add<Toggle>();
        made.Group = group;
        made.onValueChanged.Add(isOn => told.Add($"{name} {(isOn ? "on" : "off")}"));
        return made;
    }
}
