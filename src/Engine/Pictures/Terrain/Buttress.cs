using System.Numerics;

namespace Engine.Pictures;

/// <summary>
/// An upright rock that stands before a slope: the middle of its front, which way that looks, and how far it reaches back.
/// The ground before it is nowhere higher than that.
/// </summary>
/// <param name="Behind">How high the slope is at its back. A rock that is higher stands free there.</param>
/// <param name="Recess">From 0 for what belongs to a large mass to 1 in the shade between two.</param>
/// <param name="Mass">Which way that side of the mountain looks to which it belongs. From afar it takes its light from there.</param>
internal readonly record struct Buttress(
    Vector2 Front, Vector2 Out, Vector2 Aside, float Width, float Depth, float Bottom, float Ground, float Top, float Behind, RockJoints Joints, Vector2 Mass, float Recess, int Seed)
{
    /// <summary>A way of a part of it, in the world.</summary>
    public Vector3 Turn(Vector3 way) => new(Aside.X * way.X + Out.X * way.Z, way.Y, Aside.Y * way.X + Out.Y * way.Z);

    public Vector3 At(float across, float before, float height)
    {
        var place = Front + Aside * across + Out * before;
        return new Vector3(place.X, height, place.Y);
    }

    /// <summary>How far before its front the ground comes out from below it: parts of it stand there, farther out on one slope than on another.</summary>
    public float FootAt(Terrain terrain, float across)
    {
        const float least = 0.3f, step = 0.5f, most = 3.8f;
        var before = least;
        for (; before < most; before += step)
        {
            if (!terrain.IsBelowRock(Front + Aside * across + Out * before))
                break;
        }
        return before;
    }

    /// <summary>The same for a part of it: all clefts of a stretch lean to one side.</summary>
    public Vector3 Lean(Vector3 part) => At(part.X + Joints.Dip * (part.Y - Ground), part.Z, part.Y);
}
