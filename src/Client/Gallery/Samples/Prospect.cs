using System.Numerics;
using Engine;
using Engine.Pictures;
using Engine.Space;

namespace Client;

/// <summary>Where somebody who looks around from a place goes on to: the sight is free there, and others are about.</summary>
internal static class Prospect
{
    private const float EyeHeight = 1.7f;
    private const int Turn = 15;
    private const int HalfPicture = 30;
    private const float Farthest = 60;
    private const float TooNear = 4;
    private const float OfOneBeing = 10; // as good as so many metres of free sight
    private const int MostBeings = 4;

    /// <summary>The turn of the view, in degrees.</summary>
    public static int Find(Vector3 place)
    {
        var eye = place + new Vector3(0, EyeHeight, 0);
        var (best, most) = (0, 0f);
        for (var yaw = 0; yaw < 360; yaw += Turn)
        {
            var worth = FindSight(eye, yaw - HalfPicture / 2) + FindSight(eye, yaw) + FindSight(eye, yaw + HalfPicture / 2)
                + Math.Min(CountBeings(eye, yaw), MostBeings) * OfOneBeing;
            if (worth > most)
                (best, most) = (yaw, worth);
        }
        return best;
    }

    private static float FindSight(Vector3 eye, int yaw) =>
        Physics.Raycast(eye, Ahead(yaw), Farthest, out var hit, triggers: Triggers.Ignore) ? hit.Distance : Farthest;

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
