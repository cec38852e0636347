/*
 * Remembers switch and level of every registered group each time it is enabled, and
 * ResetAudioSetting puts them back into the widgets below it and into AudioManager. Sliders and
 * toggles store each change at once, so going back means writing the old values again.
 */
namespace Torvane;

/// <summary>Lets a settings screen go back to how loud everything was when it opened.</summary>
public partial class AudioSettingManager : Component
{
    private readonly Dictionary<string, (bool IsOn, float Level)> before = [];

    public void ResetAudioSetting()
    {
        var audio = AudioManager.Singleton;
        foreach (var slider in GameObject.GetAllInChildren<AudioSlider>(includeInactive: true))
        {
            if (before.TryGetValue(slider.SettingId, out var known))
                slider.SetSilently(known.Level);
        }
        foreach (var toggle in GameObject.GetAllInChildren<AudioToggle>(includeInactive: true))
        {
            if (before.TryGetValue(toggle.SettingId, out var known))
                toggle.SetSilently(known.IsOn);
        }
        // Goes through what was remembered, not through the widgets, so a group without a slider
        // or toggle here is restored too.
        foreach (var (id, (isOn, level)) in before)
        {
            audio.SetVolumeIsOn(id, isOn);
            audio.SetVolumeLevelSetting(id, level);
        }
    }

    protected override void OnEnabled()
    {
        before.Clear();
        foreach (var (id, setting) in AudioManager.Singleton.VolumeSettings)
            before[id] = (setting.IsOn, setting.LevelSetting);
    }
}
