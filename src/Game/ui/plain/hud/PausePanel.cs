/*
 * Ties three sliders to the audio settings and offers leaving or quitting. Bind first shows the
 * stored level, then writes each change back and applies it at once.
 */
using Engine.Widgets;
using Torvane;

namespace Brevant;

/// <summary>How loud it is, and the ways out of the game. The world goes on meanwhile.</summary>
public sealed class PausePanel : Component
{
    [Authored] private Slider master = null!;
    [Authored] private Slider music = null!;
    [Authored] private Slider effects = null!;

    protected override void OnCreated()
    {
        var audio = AudioManager.Singleton;
        Bind(master, audio.masterVolumeSetting);
        Bind(music, audio.bgmVolumeSetting);
        Bind(effects, audio.sfxVolumeSetting);
    }

    public void Leave() => BaseGameNetworkManager.Singleton?.StopHost();

    public void Quit() => MainLoop.Quit();

    private static void Bind(Slider slider, AudioSetting setting)
    {
        // Set before the handler is added, and silently, as showing a stored level changes
        // nothing.
        slider.SetSilently(setting.LevelSetting);
        slider.onValueChanged.Add(value =>
        {
            setting.LevelSetting = value;
            Volumes.Apply();
        });
    }
}
