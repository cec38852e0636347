/*
 * Cuts the faces of a solid into a light rim around a darker middle. Cut builds a new solid in
 * which faces share no points, so that each can have its own tone, drawn from where its middle
 * lies. Is looks only at the colour's name, and Cut does not ask it: that choice is the caller's.
 */
using System.Numerics;

namespace Engine.Pictures;

/// <summary>Large crystals: one looks deep into each face, and light gathers along its edges. Plain faces would be folded paper.</summary>
internal static class Crystal
{
    private const float Smallest = 0.7f; // metres from end to end
    private const float Rim = 0.05f; // metres
    private const float MostRim = 0.34f; // of the way from an edge to the middle

    private static readonly Colour edge = new(1.6f, 1.34f, 1.15f);
    private static readonly Colour clear = new(0.95f, 0.99f, 1.02f);
    private static readonly Colour deep = new(0.46f, 0.62f, 0.8f);

    public static bool Is(ModelShape shape) => shape.colour.StartsWith("crystal", StringComparison.Ordinal);

    public static Solid Cut(Solid plain)
    {
        // A small solid comes back as the same object, not as a copy.
        if (plain.Size < Smallest)
            return plain;
        var solid = new Solid { IsOfOneTone = true };
        foreach (var face in plain.Faces)
        {
            int[] corners = face.IsTriangle ? [face.A, face.B, face.C] : [face.A, face.B, face.C, face.D];
            var around = 0f;
            for (var i = 0; i < corners.Length; i++)
                around += Vector3.Distance(At(i), At(i + 1));
            var area = face.Normal(plain.Points).Length() / 2;
            // For a square with sides of 0.2 this is 0.34 * 0.08 / 0.8 = 0.034; with sides of 1 it
            // would be 0.17, and Rim holds it at 0.05.
            var wide = Math.Min(Rim, MostRim * 2 * area / Math.Max(around, 0.001f));
            var tone = 1 + new Dice(face.Middle(plain.Points)).Around(0.16f);
            var first = solid.Points.Count;
            for (var i = 0; i < corners.Length; i++)
            {
                var (next, last) = (Vector3.Normalize(At(i + 1) - At(i)), Vector3.Normalize(At(i + corners.Length - 1) - At(i)));
                Add(At(i), edge);
                // Divided by the sine of the corner's angle, the sum ends `wide` away from both
                // edges; the floor keeps sharp corners from throwing it far off.
                Add(At(i) + (next + last) * (wide / Math.Max(Vector3.Cross(next, last).Length(), 0.05f)), clear * tone);
            }
            Add(face.Middle(plain.Points), deep * tone);
            for (var i = 0; i < corners.Length; i++)
            {
                // Rim and inner points alternate and the middle comes last: with four corners it
                // is first + 8.
                var (here, next) = (first + 2 * i, first + 2 * ((i + 1) % corners.Length));
                solid.Face(here, next, next + 1, here + 1, face.Colour);
                solid.Face(here + 1, next + 1, first + 2 * corners.Length, face.Colour);
            }

            Vector3 At(int corner) => plain.Points[corners[corner % corners.Length]];
        }
        return solid;

        void Add(Vector3 point, Colour stain) => solid.Stain(solid.Add(point), stain);
    }
}
