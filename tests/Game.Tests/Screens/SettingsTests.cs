/*
 * Checks that the player's settings for the width of the view and for the loudness of sounds reach
 * the camera and the sound output.
 */
using Brevant;
using Engine.Pictures;
using Engine.Sounds;

namespace Screens;

public class SettingsTests : ScreenTest
{
    [Fact]
    public void TheViewIsAsWideInEachMapAsThePlayerLikesIt()
    {
        CameraFOVSetting.CameraFOV = 75;
        Enter();
        // Changed after entering, so the map that is open keeps its 75.
        CameraFOVSetting.CameraFOV = 60;
        Assert.Equal(75, Camera.Main!.FieldOfView);
        var camera = Scenes.FindFirst<Torvane.FollowCamera>()!;
        camera.AimTigger();
        camera.AimTigger();
        Assert.Equal(75, Camera.Main.FieldOfView);
    }

    [Fact]
    public void EachGroupOfSoundsIsAsLoudAsThePlayerLikesIt()
    {
        var audio = AudioManager.Singleton;
        AudioSetting[] settings = [audio.bgmVolumeSetting, audio.sfxVolumeSetting, audio.ambientVolumeSetting];
        for (var i = 0; i < settings.Length; i++)
            settings[i].LevelSetting = 0.25f * i;
        Volumes.Apply();
        // The three levels are 0, 0.25 and 0.5. Widgets follow the effects, hence 0.25 twice.
        var heard = new[] { "Music", "Effects", SoundOutput.Widgets, "Surroundings" }.Select(SoundOutput.GetVolume).ToArray();
        // Set back before the assertion, so a failure doesn't leave later tests quiet.
        Array.ForEach(settings, setting => setting.LevelSetting = 1);
        Volumes.Apply();
        Assert.Equal([0, 0.25f, 0.25f, 0.5f], heard);
    }
}
