using Engine.Sounds;
using Torvane;

namespace Brevant;

/// <summary>
/// Makes everything as loud as the player likes it. Sources say by their group what they belong to; what code plays once asks
/// for its own volume.
/// </summary>
public sealed class Volumes : Component
{
    private const string Music = "Music";
    private const string Effects = "Effects";
    private const string Surroundings = "Surroundings";

    public static void Apply()
    {
        var audio = AudioManager.Singleton;
        SoundOutput.Volume = audio.masterVolumeSetting.Level;
        SoundOutput.SetVolume(Music, audio.bgmVolumeSetting.Level);
        SoundOutput.SetVolume(Effects, audio.sfxVolumeSetting.Level);
        SoundOutput.SetVolume(SoundOutput.Widgets, audio.sfxVolumeSetting.Level);
        SoundOutput.SetVolume(Surroundings, audio.ambientVolumeSetting.Level);
    }

    protected override void OnStarted() => Apply();
}
