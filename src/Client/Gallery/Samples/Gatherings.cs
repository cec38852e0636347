using System.Numerics;
using Engine;
using Engine.Pictures;
using Engine.Space;
using Torvane;

namespace Client;

/// <summary>
/// How well a view tells what goes on: by who does something together, near enough to see his hands, with nothing before
/// him, and with nobody else who draws the eye away.
/// </summary>
internal sealed class Gatherings(Outdoors around)
{
    public const float HalfPicture = 45;
    public const float Walker = -8.5f; // he is left of the middle
    private const float AtEdge = 14; // a dance that is cut off tells nothing
    private const float Nearest = 8.5f; // the walker himself is six metres from the eye
    private const float Clear = 11.5f;
    private const float Farthest = 24;
    private const float HalfWalker = 4.5f;
    private const float CoveredByWalker = 7;
    private const float BesideWalker = 11; // for the middle of all of them
    private const float FarAside = 17;
    private const float BehindWalker = 0.35f;
    private const float AtSide = 0.45f;
    private const float Together = 4;
    private const float OwnThings = 1.3f; // what they have in their hands
    private const float OfCompany = 0.6f;
    private const float MostTold = 2.4f;
    private const float OfPart = 0.4f; // of a company that is cut off, or seen along its row
    private const float Elsewhere = 9;
    private const float OfRivals = 0.4f;
    private const float BehindBush = 0.3f;
    private const float BehindOther = 0.5f;
    private const float Overlap = 1.8f;
    private const float OfBack = 0.3f; // faces tell more
    private const float BushWidth = 0.1f;

    private const float LargestProp = 4.5f; // what is larger is a place, not a thing
    private const float ReachOfProp = 3;
    private const float OfProp = 0.4f; // if he looks elsewhere
    private const float WithoutProp = 0.25f;
    private const float FrameOfProp = 9; // he still walks a little
    private const float TopOfPicture = 35;
    private const float HighestRock = 1.6f;

    private readonly Bushes bushes = new(around.Terrain);
    private readonly Outdoors.Body?[] props = [.. around.Beings.Select(being => FindProp(around, being))];
    private readonly float[] told = new float[around.Beings.Count];
    private readonly float[] tellable = new float[around.Beings.Count]; // if each were in the picture and free

    /// <summary>From 0 for nobody to 1. A look that isn't thorough only finds more.</summary>
    public float Judge(Vector3 camera, Vector3 ahead, bool isThorough)
    {
        for (var i = 0; i < told.Length; i++)
            told[i] = Tell(around.Beings[i], camera, ahead, isThorough, out tellable[i]);
        var (most, middle) = (0f, Vector3.Zero);
        for (var i = 0; i < told.Length; i++)
        {
            if (told[i] == 0 || TellTogether(i, out var place) is var all && all <= most)
                continue;
            if (isThorough && props[i] is { } prop)
                all *= WithoutProp + (1 - WithoutProp) * FindShown(prop, camera, ahead);
            if (all > most)
                (most, middle) = (all, place);
        }
        if (most == 0)
            return 0;
        most *= FindPlacement(FindAngle(middle - camera, ahead));
        var rivals = 0f;
        for (var i = 0; i < told.Length && isThorough; i++)
        {
            if (told[i] > 0 && Vector3.Distance(around.Beings[i].Centre, middle) > Elsewhere)
                rivals = Math.Max(rivals, TellTogether(i, out _));
        }
        return Math.Max(0, most - rivals * OfRivals) / MostTold;
    }

    // Best near the middle, but not behind the walker.
    private static float FindPlacement(float angle) =>
        (BehindWalker + (1 - BehindWalker) * Math.Clamp((MathF.Abs(angle - Walker) - CoveredByWalker) / (BesideWalker - CoveredByWalker), 0, 1))
        * (1 - (1 - AtSide) * Math.Clamp((MathF.Abs(angle) - FarAside) / (HalfPicture - AtEdge - FarAside), 0, 1));

    // What they turn to says what they do, more than they do themselves.
    private static Outdoors.Body? FindProp(Outdoors around, Outdoors.Body being)
    {
        var (found, most) = ((Outdoors.Body?)null, 0f);
        foreach (var thing in around.Sights.Concat(around.Things))
        {
            var way = (thing.Centre - being.Centre) with { Y = 0 };
            if (thing.HalfWidth > LargestProp || way.Length() - thing.HalfWidth > ReachOfProp)
                continue;
            var size = thing.HalfSize.Length() * (Vector3.Dot(way.Normalized(), being.Ahead) > 0.5f ? 1 : OfProp);
            if (size > most)
                (found, most) = (thing, size);
        }
        return found;
    }

    // Whole in the picture, beside the walker, and behind no hill or boulder.
    private float FindShown(Outdoors.Body prop, Vector3 camera, Vector3 ahead)
    {
        var way = prop.Centre - camera;
        var depth = Vector3.Dot(way, ahead);
        if (depth <= 1)
            return 0;
        var (angle, half) = (FindAngle(way, ahead), ToDegrees(prop.HalfWidth, depth));
        var shown = Math.Clamp((HalfPicture - FrameOfProp + half - MathF.Abs(angle)) / (2 * half), 0, 1);
        var (low, high) = (ToDegrees(way.Y - prop.HalfSize.Y, depth), ToDegrees(way.Y + prop.HalfSize.Y, depth));
        shown *= Math.Clamp((TopOfPicture - low) / Math.Max(high - low, 0.1f), 0, 1);
        var covered = Math.Min(angle + half, Walker + HalfWalker) - Math.Max(angle - half, Walker - HalfWalker);
        shown *= 1 - Math.Clamp(covered / (2 * half), 0, 1);
        var aside = new Vector3(way.Z, 0, -way.X).Normalized() * prop.HalfWidth * 0.6f;
        var foot = way - Vector3.UnitY * prop.HalfSize.Y * 0.3f;
        var free = 0;
        for (var side = -1; side <= 1; side++)
        {
            var look = foot + aside * side;
            var length = look.Length() - prop.HalfWidth - 0.4f;
            if (length <= 0 || !Physics.Raycast(camera, look.Normalized(), length, out _, triggers: Triggers.Ignore) && !IsBehindRock(camera, look.Normalized(), length))
                free++;
        }
        return shown * shown * FindPlacement(angle) * Math.Min(1, (free + 0.5f) / 2); // people may stand before a part of it
    }

    private bool IsBehindRock(Vector3 camera, Vector3 way, float length) =>
        around.Trees.Exists(rock => rock.HalfSize.Y <= HighestRock && rock.IsBetween(camera, way, length, rock.HalfWidth));

    private float TellTogether(int one, out Vector3 middle)
    {
        var (all, count) = (told[one], 1);
        var (seen, whole) = (told[one], tellable[one]);
        middle = around.Beings[one].Centre;
        var centre = middle;
        for (var i = 0; i < told.Length; i++)
        {
            if (i == one || Vector3.Distance(around.Beings[i].Centre, centre) > Together)
                continue;
            all += told[i] * OfCompany;
            seen += told[i];
            whole += tellable[i];
            middle += around.Beings[i].Centre;
            count++;
        }
        middle /= count;
        return Math.Min(all, MostTold) * (OfPart + (1 - OfPart) * seen / whole);
    }

    private float Tell(Outdoors.Body being, Vector3 camera, Vector3 ahead, bool isThorough, out float worth)
    {
        worth = 0;
        var way = being.Centre - camera;
        var depth = Vector3.Dot(way, ahead);
        if (depth is < Nearest or > Farthest)
            return 0;
        var nearness = Math.Clamp((Farthest - depth) / (Farthest - Clear), 0, 1);
        worth = being.Worth * nearness * nearness;
        if (FindAngle(way, ahead) is var angle && (MathF.Abs(angle) > HalfPicture - AtEdge || MathF.Abs(angle - Walker) < CoveredByWalker))
            return 0;
        if (!isThorough)
            return worth;
        if (Physics.Raycast(camera, way.Normalized(), way.Length() - 1, out _, triggers: Triggers.Ignore)
            || IsBehindThing(being, camera) || IsBehindRock(camera, way.Normalized(), way.Length() - 1))
            return 0;
        var shown = worth * (1 - OfBack + OfBack * Vector3.Dot(being.Ahead, -way.Normalized()));
        if (bushes.IsBetween(Flat(camera), Flat(being.Centre), BushWidth))
            shown *= BehindBush;
        return IsBehindOther(being, camera) ? shown * BehindOther : shown;
    }

    // Two who stand one behind the other look like one.
    private bool IsBehindOther(Outdoors.Body being, Vector3 camera)
    {
        var way = being.Centre - camera;
        foreach (var other in around.Beings)
        {
            var nearer = other.Centre - camera;
            if (other != being && nearer.Length() < way.Length() && MathF.Abs(FindAngle(nearer, (way with { Y = 0 }).Normalized())) < Overlap)
                return true;
        }
        return false;
    }

    // Lanterns, baskets of fire and benches, which one walks past but can't see through.
    private bool IsBehindThing(Outdoors.Body being, Vector3 camera)
    {
        var way = being.Centre - camera;
        return around.Things.Exists(thing => thing.IsBetween(camera, way.Normalized(), way.Length() - OwnThings, thing.HalfWidth * 0.6f));
    }

    public static float ToDegrees(float aside, float depth) => MathF.Atan2(aside, depth) * 180 / MathF.PI;

    private static float FindAngle(Vector3 way, Vector3 ahead) =>
        ToDegrees(Vector3.Dot(way, new Vector3(ahead.Z, 0, -ahead.X)), Vector3.Dot(way, ahead));

    private static Vector2 Flat(Vector3 place) => new(place.X, place.Z);
}
