using System.Numerics;

namespace Engine.Pictures;

// Once all others stand, one still sees the slope in some gaps and above some tops: smooth humps in a broken wall.
internal sealed partial class Buttresses
{
    private const float EyeHeight = 2;
    private const float LeastSeen = 1.8f; // metres of its height
    private const float MostFree = 0.8f;
    private const float Crest = 5.5f; // metres above the land's edge, where it has no slope behind it
    private const float Steep = 0.85f; // metres for each
    private const float NarrowestHump = 8;
    private const float WidestHump = 19;
    private const float LowestHump = 2.6f;
    private const float Thinnest = 3; // or it would be splinters
    private const float LeastOfCrest = 0.5f;
    private const float WidestLedge = 3; // wider ones are hills, and green

    private const float NearestGlance = 1.5f; // metres from one to the next: gaps are narrow
    private const float FarthestGlance = 2.5f;

    // Metres before the foot stands who looks: from afar one sees over what hides the crest from near.
    private static readonly float[] looks = [25, 120];

    private readonly RockTops? shown;
    private readonly int firstInHumps;

    // Wherever the slope comes into sight behind what stands before it, another rock does.
    private void HideHumps(Vector2 from, Vector2 outward, RockMass stretch, float at)
    {
        var aside = new Vector2(outward.Y, -outward.X);
        var end = FindRoom(from, outward) + Edge - Sample;
        var (eye, front, seen, gentle) = (HeightAt(0) + EyeHeight, 0f, 0f, 0f);
        Span<float> horizons = stackalloc float[looks.Length];
        horizons.Fill(float.MinValue);
        for (var distance = 0f; distance < end; distance += Sample)
        {
            var (height, rise) = (HeightAt(distance), HeightAt(distance + Sample) - HeightAt(distance));
            var top = TopAt(from + outward * distance, height);
            var isSeen = Rises(horizons, height, distance) && top <= height;
            Raise(horizons, top, distance);
            gentle = rise > Steep * Sample ? 0 : gentle + Sample;
            if (!isSeen || gentle > WidestLedge && seen < LeastSeen)
            {
                seen = 0;
                continue;
            }
            if (seen == 0)
                front = distance;
            seen += rise;
            var isLast = distance + Sample >= end;
            if (seen < (isLast ? LeastOfCrest : LeastSeen))
                continue;
            seen = 0;
            front = Math.Min(front, end - Thinnest);
            var low = HeightAt(front);
            top = low + StepHeight * (0.6f + 0.7f * Chance());
            var depth = 1f;
            while (depth < FarthestBack && front + depth < end && HeightAt(front + depth) < top)
                depth += Sample;
            // It covers the slope and doesn't stand free. Only where the land ends it makes the skyline.
            var isSkyline = front + depth >= end;
            top = isSkyline ? HeightAt(end) + Crest * (stretch.IsSaddle ? 0.3f : 0.4f + 1.6f * stretch.High * stretch.PartAt(at).High) * (0.5f + 0.5f * Chance()) : Math.Min(top, HeightAt(front + depth) + MostFree);
            var (askew, width, bottom) = (MostAskew * (0.4f + 0.6f * Chance()), float.Lerp(NarrowestHump, WidestHump, Chance()), low - 1.5f);
            var rock = Rooted(new Buttress(
                from + outward * front, Turn(-outward, askew), Turn(aside, askew), width, depth, bottom, bottom, top, HeightAt(front + depth), stretch.Joints, FindMass(-outward, aside, at, stretch), stretch.RecessAt(at), random.Next()));
            if (isSkyline)
                rock = rock with { Top = Math.Max(top, rock.Ground + LowestHump) };
            if (rock.Top - rock.Ground < LowestHump || IsInTheWay(rock))
                continue;
            All.Add(rock);
            Raise(horizons, rock.Top, front);
        }

        bool Rises(Span<float> horizons, float height, float distance)
        {
            for (var i = 0; i < looks.Length; i++)
            {
                if ((height - eye) / (distance + looks[i]) > horizons[i])
                    return true;
            }
            return false;
        }

        void Raise(Span<float> horizons, float height, float distance)
        {
            for (var i = 0; i < looks.Length; i++)
                horizons[i] = Math.Max(horizons[i], (height - eye) / (distance + looks[i]));
        }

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
