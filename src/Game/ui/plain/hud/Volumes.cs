using Engine.Sounds;
using Torvane;

namespace Brevant;

/// <summary>Makes everything as loud as the player likes it. Effects ask for their own volume when they are played.</summary>
public sealed class Volumes : Component
{
    private const string Music = "Music";

    public static void Apply()
    {
        var audio = AudioManager.Singleton;
        SoundOutput.Volume = audio.masterVolumeSetting.Level;
        SoundOutput.SetVolume(Music, audio.bgmVolumeSetting.Level);
    }

    protected override void OnStarted() => Apply();
}
