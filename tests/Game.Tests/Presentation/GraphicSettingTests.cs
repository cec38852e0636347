/*
 * Runs the settings widgets against the static engine state they change, such as Quality, Screen
 * and MainLoop, and checks which choices survive a new start. A test builds its widget through a
 * shared helper, clicks or toggles it, then reads the engine state back. That state outlives a
 * single test, so several tests end by setting a value back.
 */
using Engine.Devices;
using Engine.Pictures;
using Engine.Storage;
using Engine.Widgets;
using GraphicSettings;

namespace Presentation;

public class GraphicSettingTests : EngineTest
{
    [Fact]
    public void Details_come_back_only_if_one_was_changed_after_choosing_a_level()
    {
        MainLoop.TargetFrameRate = 20; // without a window there is no picture to be in time for
        GraphicSettingInitializer.Initialize();
        Assert.Equal((20, 1.5f, 1.5f, true),
            (MainLoop.TargetFrameRate, AimSensitiveSetting.AimSensitive, MouseSensititySetting.RotationSpeed, AimbotSetting.GetIsOnAimBot()));
        var level = Widget<QualityLevelSetting>();
        level.setting = 1;
        level.Apply();
        // Writing the preference directly is not a change made through an option, so the next
        // Initialize ignores 0.5 and the distance is 35.
        Preferences.SetFloat(ShadowDistanceSetting.SAVE_KEY, 0.5f);
        GraphicSettingInitializer.Initialize();
        Assert.Equal((1, 35f), (Quality.Level, Quality.ShadowDistance));

        var shadows = Widget<ShadowsSetting>(made => (made.setting, made.toggle) = (ShadowKind.None, made.GameObject.Add<Toggle>()));
        Step();
        // Changing one detail through its widget makes the stored details count: the same 0.5 now
        // yields a distance of 30.
        shadows.toggle!.IsOn = true;
        // Moves away from level 1, so the level asserted below can only come from Initialize.
        Quality.Choose(2);
        GraphicSettingInitializer.Initialize();
        Assert.Equal((1, ShadowKind.None, 30f), (Quality.Level, Quality.Shadows, Quality.ShadowDistance));
        Quality.Choose(2);
    }

    [Fact]
    public void What_the_player_chose_counts_from_the_first_picture_on()
    {
        Preferences.SetInt(QualityLevelSetting.SAVE_KEY, 1);
        Scenes.Open("Main");
        // No Step runs in between, so the level must already be applied when Open returns.
        Assert.Equal(1, Quality.Level);
        Quality.Choose(2);
    }

    [Fact]
    public void An_option_waits_for_the_button_that_applies_all()
    {
        var manager = Widget<GraphicSettingManager>();
        // The result follows the setting, x8, not the object's name; being a child of the manager
        // puts the option within reach of its Apply.
        var smooth = new GameObject("x4", manager.GameObject).Add<AntiAliasingSetting>();
        (smooth.setting, smooth.applyImmediately, smooth.toggle) = (AntiAliasingSetting.Setting.x8, false, smooth.GameObject.Add<Toggle>());
        Step();
        smooth.toggle.IsOn = true;
        Assert.Equal(4, Quality.AntiAliasing);
        manager.Apply();
        Assert.Equal(8, Quality.AntiAliasing);
        Assert.Equal((Quality.Level, false), (Preferences.GetInt(QualityLevelSetting.SAVE_KEY, -1), Quality.IsOpen)); // or another level undoes it
        Quality.AntiAliasing = 4;
    }

    [Fact]
    public void A_window_of_its_own_size_is_offered_as_long_as_it_is_used()
    {
        Screen.Report(1000, 700);
        var sizes = Widget<ScreenResolutionSetting>(made => made.text = new GameObject("text", made.GameObject).Add<Label>());
        Step();
        Assert.Equal("1000x700 @ 60.00Hz (Custom)", sizes.text!.Text);
        sizes.OnClickNext();
        sizes.OnClickPrevious();
        Assert.Equal(("1920x1080 @ 60.00Hz", 1920), (sizes.text.Text, Screen.Width));
        // The custom entry is gone once a listed size is in use, so another click cannot return to
        // 1000x700.
        sizes.OnClickNext();
        Assert.Equal("1920x1080 @ 60.00Hz", sizes.text.Text);
        Screen.Report(1280, 720);
    }

    [Fact]
    public void Sounds_follow_the_slider_of_their_group_and_go_back()
    {
        MainLoop.HasWindow = true;
        var screen = Widget<AudioSettingManager>();
        var effects = new GameObject("slider", screen.GameObject);
        // Kept inactive until the type is set, so that AudioSlider wakes with its group and its
        // Slider in place.
        effects.SetActive(false);
        var slider = effects.Add<Slider>();
        effects.Add<AudioSlider>().type = AudioComponentSettingType.Sfx;
        effects.SetActive(true);
        var source = new GameObject("stream").Add<Engine.Sounds.SoundSource>();
        new GameObject("tags").Add<AudioSourcesSetterByTags>().Set();
        slider.Value = 0.25f;
        Step(2);
        Assert.Equal(0.25f, source.Volume);
        screen.ResetAudioSetting();
        Step(2);
        Assert.Equal((1, 1), (slider.Value, source.Volume));
        MainLoop.HasWindow = false;
    }

    /// <summary>
    /// Adds the component to an inactive object, so setUp can fill its fields before activation
    /// starts it.
    /// </summary>
    private static T Widget<T>(Action<T>? setUp = null) where T : Component, new()
    {
        var made = RectTransform.Make("widget");
        made.SetActive(false);
        var component = made.Add<T>();
        setUp?.Invoke(component);
        made.SetActive(true);
        return component;
    }
}
