using System.Numerics;
using Engine;
using Engine.Pictures;
using Engine.Space;

namespace Client;

/// <summary>Where somebody who arrives looks: the sight is free there, and others are about.</summary>
internal static class Prospect
{
    private const float EyeHeight = 2;
    private const int Turn = 15;
    private const int HalfPicture = 30;
    private const int TurnOfRay = 18;
    private const float EyeBehind = 5;
    private const float Farthest = 60;
    private const float TooNear = 4;
    private const float OfOneBeing = 5; // as good as so many metres of free sight
    private const int MostBeings = 4;

    /// <summary>The turn of the view, in degrees.</summary>
    public static int Find(Vector3 place)
    {
        var eye = place + new Vector3(0, EyeHeight, 0);
        var (best, most) = (0, 0f);
        for (var yaw = 0; yaw < 360; yaw += Turn)
        {
            var worth = FindSight(eye, yaw) + Math.Min(CountBeings(eye, yaw), MostBeings) * OfOneBeing;
            if (worth > most)
                (best, most) = (yaw, worth);
        }
        return best;
    }

    // The camera stands behind who looks; from there a wall at his side fills half the picture.
    private static float FindSight(Vector3 eye, int yaw)
    {
        if (Physics.Raycast(eye, -Ahead(yaw), EyeBehind, out _, triggers: Triggers.Ignore))
            return 0;
        var least = Farthest;
        for (var aside = -2; aside <= 2; aside++)
        {
            if (Physics.Raycast(eye - Ahead(yaw) * EyeBehind, Ahead(yaw + aside * TurnOfRay), Farthest, out var hit, triggers: Triggers.Ignore))
                least = Math.Min(least, hit.Distance);
        }
        return least;
    }

    private static int CountBeings(Vector3 eye, int yaw)
    {
        var (count, ahead, edge) = (0, Ahead(yaw), MathF.Cos(HalfPicture * MathF.PI / 180));
        foreach (var being in Scenes.FindAll<ClipPlayer>())
        {
            var way = being.Transform.Position - eye;
            var distance = way.Length();
            if (distance is > TooNear and < Farthest / 2 && Vector3.Dot(way / distance, ahead) > edge)
                count++;
        }
        return count;
    }

    private static Vector3 Ahead(int yaw) => Vector3.Transform(Vector3.UnitZ, Quaternion.CreateFromYawPitchRoll(yaw * MathF.PI / 180, 0, 0));
}
