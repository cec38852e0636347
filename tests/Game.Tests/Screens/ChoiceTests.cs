/*
 * Changes a setting or opens a panel by another way than usual and checks that the open panels
 * know about it. The quality level is shared by the whole program, so the first test puts it back
 * at the end.
 */
using Brevant;
using Engine.Pictures;
using Engine.Widgets;

namespace Screens;

/// <summary>Panels show what counts, whoever has changed or opened them.</summary>
public sealed class ChoiceTests : ScreenTest
{
    [Fact]
    public void TheSettingsShowTheDetailsOfAQualityThatWasChosenMeanwhile()
    {
        Enter();
        var level = Quality.Level;
        UIManager.Instance!.CreateDialog<SettingDialogPopup>().Forget();
        Step(10);
        Click("Details");
        Assert.True(Chosen("Smooth").IsOn);
        Click("Picture");
        // The quality changes while another page is open, so the details have to read it again
        // when they are shown.
        Quality.Choose(0);
        Click("Details");
        Assert.Equal((true, false), (Chosen("Rough").IsOn, Chosen("Smooth").IsOn));
        Assert.Equal((true, false), (Chosen("Hard").IsOn, Chosen("Soft").IsOn));
        Quality.Choose(level);

        static Toggle Chosen(string name) => First<Toggle>(toggle => toggle.GameObject.Name == name);
    }

    [Fact]
    public void TheBagsKeyClosesABagThatTheMenuHasOpened()
    {
        Enter();
        UIManager.Instance!.CreateDialog<MainMenuPopup>().Forget();
        Step(10);
        First<MainMenuPopup>().inventoryButton!.Press();
        Step(10);
        Assert.Single(Scenes.FindAll<CharacterPopup>());
        // The key must recognise the bag that the menu opened and close it, rather than open a
        // second one.
        Press(Engine.Devices.Key.I);
        Step(5);
        Assert.Empty(Scenes.FindAll<CharacterPopup>());
    }
}
