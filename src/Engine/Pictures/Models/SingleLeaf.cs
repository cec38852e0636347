/*
 * Adds one leaf to a solid, as points with a normal, a light and a top each, and a face towards
 * the viewer. Those four lists grow together, so they must be equally long before the first call.
 */
using System.Numerics;

namespace Engine.Pictures;

/// <summary>One leaf of a crown: whole, with four corners, or as a triangle for whoever sees it from farther away.</summary>
internal static class SingleLeaf
{
    public static void Add(Solid solid, bool isWhole, Vector3 place, Vector3 along, Vector3 facing, Vector2 size, Vector3 normal, float light, float top, bool isCut = true)
    {
        // Facing and along must not be parallel: their cross product would be zero and the corners
        // NaN.
        var across = Vector3.Normalize(Vector3.Cross(facing, along)) * (size.X / 2);
        var first = solid.Points.Count;
        if (!isWhole)
        {
            AddCorner(solid, place - along * (size.Y * 0.4f) - across, normal, light * 0.92f, top);
            AddCorner(solid, place - along * (size.Y * 0.4f) + across, normal, light * 0.92f, top);
            AddCorner(solid, place + along * (size.Y * 0.6f), normal, light * 1.08f, top);
            if (isCut)
                solid.CutTriangle();
            solid.FaceTowards(facing, first, first + 1, first + 2);
            return;
        }
        // Foot, side, tip, side: CutLeaf counts back from the last point and relies on this order.
        AddCorner(solid, place - along * (size.Y * 0.5f), normal, light * 0.9f, top);
        AddCorner(solid, place - across, normal, light, top);
        AddCorner(solid, place + along * (size.Y * 0.6f), normal, light * 1.06f, top);
        AddCorner(solid, place + across, normal, light, top);
        solid.CutLeaf();
        solid.FaceTowards(facing, first, first + 1, first + 2, first + 3);
    }

    public static void AddCorner(Solid solid, Vector3 point, Vector3 normal, float light, float top)
    {
        solid.Add(point);
        solid.Soften(normal, light);
        // Below 0 would mean the colour of a belly.
        solid.Tops.Add(Math.Clamp(top, 0, 1));
    }
}
