using Desktop;
using Engine;
using Engine.Devices;
using Engine.Films;
using Engine.Pictures;
using Engine.Sounds;

namespace Client;

/// <summary>Takes a film of what a scene's <see cref="CameraWork"/> shows, picture by picture, so that it's smooth however slow the machine is.</summary>
internal static class Filming
{
    private const long MostBytes = 3_000_000;

    public static bool Take(string file)
    {
        if (Scenes.FindFirst<CameraWork>() is not { } work)
        {
            Console.Error.WriteLine("Only a scene with a CameraWork can be filmed, such as Storyteller.");
            return false;
        }
        Window.ReleaseSound();
        SoundOutput.HasDevice = true; // it's the film
        var draw = MainLoop.Draw;
        var heard = new float[SoundMixer.Rate / FilmWriter.PicturesPerSecond * 2];
        using var film = new FilmWriter(Screen.Width, Screen.Height);
        while (!work.IsOver)
        {
            var isRolling = work.IsRolling;
            MainLoop.Draw = work.IsSeen ? draw : null;
            MainLoop.Step(1.0 / FilmWriter.PicturesPerSecond);
            if (!isRolling || !work.IsRolling)
                continue;
            SoundMixer.Mix(heard);
            film.Add(ScreenPicture.Take(), heard);
        }
        SoundOutput.HasDevice = false;
        film.Save(file, MostBytes);
        return true;
    }
}
