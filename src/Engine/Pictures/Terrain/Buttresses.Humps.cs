using System.Numerics;

namespace Engine.Pictures;

// Once all others stand, one still sees the slope in some gaps and above some tops: smooth humps in a broken wall.
internal sealed partial class Buttresses
{
    private const float FromAfar = 25; // metres before the foot stands who looks
    private const float EyeHeight = 2;
    private const float LeastSeen = 3.5f; // metres of its height
    private const float MostFree = 0.8f;
    private const float Steep = 1.1f; // metres for each: gentler ones are hills, and green
    private const float NarrowestHump = 5.5f;
    private const float WidestHump = 9.5f;

    private static readonly (float Least, float Most) glances = (1.5f, 2.5f); // metres from one to the next: gaps are narrow

    private readonly RockTops? shown;
    private readonly int firstInHumps;

    // Wherever the slope comes into sight behind what stands before it, another rock does.
    private void HideHumps(Vector2 from, Vector2 outward, float at, RockJoints joints)
    {
        var aside = new Vector2(outward.Y, -outward.X);
        var room = FindRoom(from, outward);
        var (eye, horizon, front, seen) = (HeightAt(0) + EyeHeight, float.MinValue, 0f, 0f);
        for (var distance = 0f; distance < room; distance += Sample)
        {
            var (height, rise) = (HeightAt(distance), HeightAt(distance + Sample) - HeightAt(distance));
            var top = TopAt(from + outward * distance, height);
            var isSeen = top <= height && AngleTo(height, distance) > horizon && rise > Steep * Sample;
            horizon = Math.Max(horizon, AngleTo(top, distance));
            if (!isSeen)
            {
                seen = 0;
                continue;
            }
            if (seen == 0)
                front = distance;
            seen += rise;
            if (seen < LeastSeen)
                continue;
            seen = 0;
            var low = HeightAt(front);
            top = low + StepHeight * (0.6f + 0.7f * Chance());
            var depth = 1f;
            while (depth < FarthestBack && front + depth < room && HeightAt(front + depth) < top)
                depth += Sample;
            // It covers the slope and doesn't stand free: near the edge of the land there is no room for its back.
            top = Math.Min(top, HeightAt(front + depth) + MostFree);
            var (askew, width, bottom) = (MostAskew * (0.4f + 0.6f * Chance()), float.Lerp(NarrowestHump, WidestHump, Chance()), low - 1.5f);
            var rock = Rooted(new Buttress(
                from + outward * front, Turn(-outward, askew), Turn(aside, askew), width, depth, bottom, bottom, top, HeightAt(front + depth), joints, FindMass(-outward, aside, at, joints), random.Next()));
            if (top - rock.Ground < LeastHeight || IsInTheWay(rock))
                continue;
            All.Add(rock);
            horizon = Math.Max(horizon, AngleTo(top, front));
        }

        float AngleTo(float height, float distance) => (height - eye) / (distance + FromAfar);

        float HeightAt(float distance) => terrain.SlopeAt(from.X + outward.X * distance, from.Y + outward.Y * distance);
    }

    // Of the slope or of what stands on it.
    private float TopAt(Vector2 place, float slope)
    {
        var top = Math.Max(shown!.HeightAt(place) ?? slope, slope);
        for (var i = firstInHumps; i < All.Count; i++)
        {
            var way = place - All[i].Front;
            if (Math.Abs(Vector2.Dot(way, All[i].Aside)) < All[i].Width / 2 && -Vector2.Dot(way, All[i].Out) is > -1 and var back && back < All[i].Depth)
                top = Math.Max(top, All[i].Top);
        }
        return top;
    }
}
