/*
 * Compares IsDead with the last seen value on each update and plays a random clip only when it
 * turns true, so a lying body cries once.
 */
namespace Torvane;

/// <summary>A cry when the character dies.</summary>
public partial class CharacterDeathSoundComponent : CharacterSound<BaseCharacterEntity>
{
    public DeathSoundData soundData = new();

    private bool _dirtyIsDead;

    protected override string SourceName => "_DeathAudioSource";

    public override void EntityUpdate()
    {
        var isDead = Entity.IsDead();
        if (_dirtyIsDead == isDead)
            return;
        // Stored before IsSilent is asked, so a death in silence is not made up for later.
        _dirtyIsDead = isDead;
        if (isDead && !IsSilent)
            audioSource?.PlayOnce(soundData.GetRandomedAudioClip(), AudioManager.Singleton.GetVolumeLevel(SettingId));
    }
}
