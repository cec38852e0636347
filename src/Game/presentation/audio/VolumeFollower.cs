using Engine.Sounds;

namespace Torvane;

/// <summary>Touches a sound source only when its group's volume has changed by a hundredth.</summary>
internal struct VolumeFollower()
{
    private int applied = -1;

    public void Forget() => applied = -1;

    public void Follow(SoundSource source, string settingId)
    {
        var volume = AudioManager.Singleton.GetVolumeLevel(settingId);
        var hundredths = (int)(volume * 100);
        if (hundredths == applied)
            return;
        applied = hundredths;
        source.Volume = volume;
    }
}
