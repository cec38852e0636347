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
        Preferences.SetFloat("button_ALPHA", 0.4f);
        var button = made.Add<MobileInputButton>();
        made.SetActive(true);
        Step();
        button.SimulateClick();
        Step(3);
        Assert.Equal(0.4f, made.Get<WidgetGroup>()!.Opacity, 0.001f);
    }
}
