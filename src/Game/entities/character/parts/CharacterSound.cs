using Engine.Sounds;

namespace Torvane;

/// <summary>What the sounds of a character share: where they come from and which volume they follow.</summary>
public abstract partial class CharacterSound<T> : BaseGameEntityComponent<T>
    where T : BaseGameEntity
{
    /// <summary>Made if there is none.</summary>
    public SoundSource? audioSource;
    public AudioComponentSettingType settingType = AudioComponentSettingType.Sfx;
    public string otherSettingId = "";

    public string SettingId => AudioManager.Singleton.GetSettingId(settingType, otherSettingId);

    protected abstract string SourceName { get; }

    protected static bool IsSilent => !MainLoop.HasWindow || SoundOutput.IsPaused;

    public override void EntityStart()
    {
        if (!Entity.IsClient)
        {
            Enabled = false;
            return;
        }
        if (audioSource is not null)
            return;
        audioSource = new GameObject(SourceName, Entity.GameObject).Add<SoundSource>();
        audioSource.Spatial = 1;
    }
}
