/*
 * Tests how touch buttons and switches keep the opacity the player saved and how a switch holds
 * and releases its key. The widgets are built inactive and configured first, so that they wake
 * with their save key in place. InputManager is static and is reset at both ends of the switch's
 * test.
 */
using Engine.Devices;
using Engine.Storage;
using Engine.Widgets;

namespace Screens;

public class TouchControlTests : GameTest
{
    [Fact]
    public void A_button_stays_as_faint_as_the_player_wants_it()
    {
        var made = RectTransform.Make("button", Canvas.Make("screen").GameObject);
        made.SetActive(false);
        made.Add<MobileInputConfig>().saveKey = "button";
        // The key is the config's saveKey with _ALPHA behind it.
        Preferences.SetFloat("button_ALPHA", 0.4f);
        var button = made.Add<MobileInputButton>();
        made.SetActive(true);
        Step();
        button.SimulateClick();
        Step(3);
        Assert.Equal(0.4f, made.Get<WidgetGroup>()!.Opacity, 0.001f);
    }

    [Fact]
    public void A_switch_that_is_off_doesnt_fade_with_each_layout_and_lets_go_when_it_vanishes()
    {
        InputManager.Reset();
        InputManager.IsPhone = true;
        var made = RectTransform.Make("sprint", Canvas.Make("screen").GameObject);
        made.SetActive(false);
        var config = made.Add<MobileInputConfig>();
        (config.saveKey, config.isEditMode) = ("sprint", true);
        var button = made.Add<MobileInputToggle>();
        button.keyName = "Sprint";
        var finger = new PointerEvent(0, MouseButton.Left);
        made.SetActive(true);
        Step();
        config.isEditMode = false;
        button.OnPointerDown(finger);
        Step();
        Assert.True(InputManager.GetButton("Sprint"));
        // The second press switches it off, which dims it to 0.75. The layout must still save 1,
        // or the next one would start from the dimmed value and fade further.
        button.OnPointerDown(finger);
        config.isEditMode = true;
        config.SaveAlpha();
        Assert.Equal((1, 0.75f), (config.SavedAlpha, made.Get<WidgetGroup>()!.Opacity));

        config.isEditMode = false;
        button.OnPointerDown(finger);
        // No pointer event follows once it is hidden, so hiding has to release the key by itself.
        made.SetActive(false);
        Assert.False(InputManager.GetButton("Sprint") || button.IsOn);
        button.GameObject.SetActive(true);
        button.OnPointerDown(finger);
        // The key is released from outside, and the switch has to follow within a step.
        InputManager.SetButtonUp("Sprint"); // out of breath
        Step();
        Assert.False(button.IsOn);
        InputManager.Reset();
    }
}
