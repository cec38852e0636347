namespace Torvane;

/// <summary>Belongs to one group of sounds.</summary>
public abstract partial class AudioComponent : Component
{
    public AudioComponentSettingType type;
    public string otherSettingId = "";

    public string SettingId => AudioManager.Singleton.GetSettingId(type, otherSettingId);
}
