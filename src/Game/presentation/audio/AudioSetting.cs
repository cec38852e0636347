/*
 * Keeps a group's switch and level in Preferences, under keys that end in its id. The first read
 * of each is cached and a set writes both places, so id must be right before either is touched.
 */
using Engine.Storage;

namespace Torvane;

/// <summary>How loud one group of sounds is, as the player likes it.</summary>
public partial class AudioSetting
{
    public const string KeyVolumeOnPrefix = "SETTING_VOLUME_ON_";
    public const string KeyVolumeLevelPrefix = "SETTING_VOLUME_LEVEL_";

    public string id = "";
    public float volumeScale = 1;

    private bool? _isOn;
    private float? _levelSetting;

    public bool IsOn
    {
        get => _isOn ??= Preferences.GetInt(KeyVolumeOnPrefix + id, 1) != 0;
        set
        {
            _isOn = value;
            Preferences.SetInt(KeyVolumeOnPrefix + id, value ? 1 : 0);
        }
    }

    public float LevelSetting
    {
        get => _levelSetting ??= Preferences.GetFloat(KeyVolumeLevelPrefix + id, 1);
        set
        {
            _levelSetting = value;
            Preferences.SetFloat(KeyVolumeLevelPrefix + id, value);
        }
    }

    /// <summary>
    /// With level 0.5 and volumeScale 0.8 this is 0.4; switched off it is 0, while LevelSetting
    /// stays 0.5.
    /// </summary>
    public float Level => IsOn ? LevelSetting * volumeScale : 0;

    public AudioSetting Clone() => new() { id = id, volumeScale = volumeScale, IsOn = IsOn, LevelSetting = LevelSetting };
}
