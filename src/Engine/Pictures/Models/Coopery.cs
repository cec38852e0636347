using System.Numerics;

namespace Engine.Pictures;

/// <summary>Barrels and tubs from near: staves, none as bright as the next, with joints between them.</summary>
internal static class Coopery
{
    private const float Slimmest = 0.2f; // its radius
    private const float Joint = 0.012f;

    /// <summary>Whatever has hoops; without any it's a log.</summary>
    public static bool Made(ModelShape shape) => shape.rings.Exists(ring => ring.Radius > Slimmest && ring.Colour is not null && !Timber.IsWood(ring.Colour));

    public static void Join(ModelShape shape, Solid solid)
    {
        var axis = Vector3.Normalize(shape.rings[^1].Centre - shape.rings[0].Centre);
        for (var i = solid.Faces.Count - 1; i >= 0; i--)
        {
            var face = solid.Faces[i];
            if (face.IsTriangle || face.Colour is not null && !Timber.IsWood(face.Colour))
                continue;
            var panel = Panel.Standing(solid, face, axis);
            if (MathF.Abs(Vector3.Dot(panel.Outward, axis)) > 0.6f || panel.Width < 4 * Joint)
                continue;
            var (joint, tone) = (Joint / panel.Width, 1 + new Dice(new Vector3(face.A % shape.sides, shape.sides, 0)).Around(0.13f)); // the same from end to end
            solid.Patch(panel, 0.002f, tone, face.Colour, Vector2.Zero, Vector2.UnitX, Vector2.One, Vector2.UnitY);
            solid.Patch(panel, 0.004f, 0.5f, face.Colour, Vector2.Zero, new Vector2(joint, 0), new Vector2(joint, 1), Vector2.UnitY);
        }
    }
}
