/*
 * Ties the Toggle on its object to the group's switch: enabling reads it, a change writes it. The
 * level is left alone, so switching on again brings back the old loudness.
 */
using Engine.Widgets;

namespace Torvane;

/// <summary>Whether the group is heard at all.</summary>
public partial class AudioToggle : AudioComponent
{
    private Toggle toggle = null!;

    public void OnValueChanged(bool isOn) => AudioManager.Singleton.SetVolumeIsOn(SettingId, isOn);

    public void SetSilently(bool isOn) => toggle.SetSilently(isOn);

    protected override void OnCreated()
    {
        toggle = Get<Toggle>()!;
        toggle.onValueChanged.Add(OnValueChanged);
    }

    protected override void OnEnabled() => toggle.IsOn = AudioManager.Singleton.GetVolumeIsOn(SettingId);
}
