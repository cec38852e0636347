/*
 * Lays thin discs and a crack over both ends of a tube that already stands in the solid. It finds
 * each end's rim by its index, so the solid must begin with the corners of the tube's rings, in
 * their order and with as many to a ring as the shape has sides.
 */
using System.Numerics;

namespace Engine.Pictures;

/// <summary>Where a log was sawn off: pale wood below the bark, rings of its years, and the crack that drying has torn.</summary>
internal static class LogEnds
{
    private const float Slimmest = 0.07f; // its radius
    private const float Flat = 0.03f; // metres in which an end may be rounded

    public static void Cut(ModelShape shape, Solid solid)
    {
        solid.LightRest(1);
        var way = Vector3.Normalize(shape.rings[^1].Centre - shape.rings[0].Centre);
        // An end may close in a ring without radius, so the cut starts from the outermost ring
        // that has one.
        Cut(shape, solid, shape.rings.FindIndex(ring => ring.Radius > 0), shape.rings[0].Centre, -way);
        Cut(shape, solid, shape.rings.FindLastIndex(ring => ring.Radius > 0), shape.rings[^1].Centre, way);
    }

    private static void Cut(ModelShape shape, Solid solid, int last, Vector3 end, Vector3 way)
    {
        var (middle, radius, _, colour) = shape.rings[last];
        if (radius < Slimmest || Vector3.Distance(middle, end) > Flat || way.Y < -0.7f)
            return; // posts stand in the ground
        var (first, dice, pale) = (last * shape.sides, new Dice(end), colour is null ? 1.5f : 1);
        // Each disc is smaller and a millimetre higher than the last, or they would flicker in one
        // plane. Of the 0.64 disc only a dark band shows around the 0.56 one.
        Round(0.88f, 0.002f, pale);
        Round(0.64f, 0.003f, pale * 0.8f);
        Round(0.56f, 0.004f, pale * 1.04f);
        Round(0.26f, 0.005f, pale * 0.8f);
        var (corner, heart) = ((int)((dice.Around(0.5f) + 0.5f) * (shape.sides - 1)), middle + way * 0.007f);
        // Ends at 0.86 of the way to the rim, and above all discs.
        var rim = Vector3.Lerp(heart, solid.Points[first + corner] + way * 0.007f, 0.86f);
        var aside = Vector3.Normalize(Vector3.Cross(way, rim - heart)) * (radius * 0.06f);
        var (a, b, c) = (solid.Add(heart), solid.Add(rim + aside), solid.Add(rim - aside));
        solid.LightRest(0.5f);
        solid.FaceTowards(way, a, b, c, colour: colour);

        void Round(float share, float raised, float light)
        {
            var centre = solid.Add(middle + way * raised);
            for (var side = 0; side < shape.sides; side++)
                solid.Add(Vector3.Lerp(middle, solid.Points[first + side], share + dice.Around(0.04f)) + way * raised);
            solid.LightRest(light);
            for (var side = 0; side < shape.sides; side++)
                solid.FaceTowards(way, centre, centre + 1 + side, centre + 1 + (side + 1) % shape.sides, colour: colour);
        }
    }
}
