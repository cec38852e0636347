/*
 * Ties the Slider on its object to the group's stored level, from 0 to 1: enabling reads it,
 * moving writes it.
 */
using Engine.Widgets;

namespace Torvane;

/// <summary>How loud the group is.</summary>
public partial class AudioSlider : AudioComponent
{
    private Slider slider = null!;

    public void OnValueChanged(float level) => AudioManager.Singleton.SetVolumeLevelSetting(SettingId, level);

    public void SetSilently(float level) => slider.SetSilently(level);

    protected override void OnCreated()
    {
        slider = Get<Slider>()!;
        (slider.Min, slider.Max) = (0, 1);
        slider.onValueChanged.Add(OnValueChanged);
    }

    /// <summary>
    /// The player's level, not the audible one, so the handle doesn't drop to 0 while the group is
    /// off.
    /// </summary>
    protected override void OnEnabled() => slider.Value = AudioManager.Singleton.GetVolumeLevelSetting(SettingId);
}
