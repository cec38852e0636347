using System.Numerics;

namespace Engine.Pictures;

/// <summary>
/// A beast with short hair has one skin: its sleek tubes run into each other without a seam, and its colours from a dark back to a light
/// belly.
/// </summary>
internal sealed class Hide(IEnumerable<ModelShape> shapes, Func<string, Colour> findColour, bool isFar)
{
    private const float Soft = 1.2f; // how far one part melts into another, as a share of the thinner one
    private const float Inside = 0.42f; // of legs, which is as light as a belly
    private const float Deep = 0.5f; // so far below another part nothing shows, however it moves
    private const float Nook = 0.1f; // the same all over: corners below the skin are dark, and would draw a line around each part

    private readonly Muscle[] muscles = [.. shapes.Where(IsOn).SelectMany(shape => MusclesOf(shape, findColour, isFar))];

    public static bool IsOn(ModelShape shape) => shape.kind == ShapeKind.Tube && shape.sleek;

    /// <summary>Longer hair lies in <see cref="Coat">tufts</see>, which are round enough without further rings.</summary>
    public static List<Ring> RingsOf(ModelShape shape, bool isFar) => isFar || shape.tufts > 0 ? shape.rings : Bend.Swell(shape.rings);

    /// <summary>Takes the corners of a tube to where the skin is, and paints them.</summary>
    public void Stretch(ModelShape shape, Solid tube)
    {
        var own = muscles.First(muscle => muscle.Shape == shape);
        var (ways, buried) = (own.FindWays(tube), new bool[tube.Points.Count]);
        var nearby = new List<(ModelShape Shape, Colour Flank, float Share)>();
        tube.Nook = Nook;
        for (var i = 0; i < tube.Points.Count; i++)
        {
            var (place, way, raised) = (tube.Points[i], ways[i], 0f);
            var (thick, flank) = own.At(own.RingOf(i, tube.Sides));
            nearby.Clear();
            foreach (var muscle in muscles)
            {
                if (muscle == own)
                    continue;
                var (distance, beyond, otherWay, otherThick, colour) = muscle.Measure(place);
                var soft = Soft * Math.Min(thick, otherThick) + 1e-4f;
                var (near, ending) = (Math.Max(0, 1 - Math.Abs(distance) / soft), Numbers.Smooth(1 - beyond / soft));
                var share = (distance > 0 ? near * near / 2 : 1 - near * near / 2) * ending;
                raised += near * near * soft / 4 * ending * Math.Clamp(1 - Vector3.Dot(way, otherWay), 0, 1); // only where there would be a crease
                way = Vector3.Normalize(Vector3.Lerp(way, otherWay, share) + new Vector3(1e-6f));
                buried[i] |= beyond <= 0.001f && distance < -Deep * otherThick;
                if (share > 0)
                    nearby.Add((muscle.Shape, colour, share));
            }
            tube.Points[i] = place + way * raised;
            tube.Rounded.Add(way);
            var paint = Paint(shape, flank, place, way);
            foreach (var other in nearby)
                paint = Colour.Mix(paint, Paint(other.Shape, other.Flank, place, way), other.Share);
            tube.Paints.Add(paint);
        }
        tube.Faces.RemoveAll(face => buried[face.A] && buried[face.B] && buried[face.C] && buried[face.D]);
    }

    private static IEnumerable<Muscle> MusclesOf(ModelShape shape, Func<string, Colour> findColour, bool isFar)
    {
        yield return new Muscle(shape, findColour, isFar, isMirrored: false);
        if (shape.pair)
            yield return new Muscle(shape, findColour, isFar, isMirrored: true);
    }

    private Colour Paint(ModelShape shape, Colour flank, Vector3 place, Vector3 way)
    {
        if (shape.top.Length > 0)
            flank = Colour.Mix(flank, findColour(shape.top), Numbers.Smooth(0.1f, 0.9f, way.Y));
        if (shape.below.Length > 0)
            flank = Colour.Mix(flank, findColour(shape.below), Numbers.Smooth(0.1f, 0.85f, Math.Max(-way.Y, -way.X * Math.Sign(place.X) * Inside)));
        return flank;
    }
}
