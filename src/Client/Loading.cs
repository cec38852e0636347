using System.Diagnostics;
using Brevant;
using Engine;
using Engine.Pictures;
using Torvane;

namespace Client;

/// <summary>A scene that starts the whole game isn't there before its map or the start menu is.</summary>
internal static class Loading
{
    private const double MostSeconds = 300;

    /// <summary>Steps until it is there. False if that never happens.</summary>
    public static bool Finish()
    {
        var start = Stopwatch.GetTimestamp();
        while (IsUnderWay())
        {
            if (Stopwatch.GetElapsedTime(start).TotalSeconds > MostSeconds)
            {
                Console.Error.WriteLine("The game doesn't get beyond its loading screen.");
                return false;
            }
            MainLoop.Step(1 / 30.0);
        }
        return true;
    }

    private static bool IsUnderWay() =>
        (Scenes.FindFirst<Solo>() is not null || MainController.Instance.Exists())
        && (Camera.IsScreenCovered
            || UIManager.Instance is { IsFading: true }
            || !GameInstance.PlayingCharacterEntity.Exists() && Scenes.FindFirst<StartMenu>() is null);
}
