using System.Numerics;

namespace Engine.Pictures;

/// <summary>Darkens the ground right beside whatever lies on it. Without that seam a stone is a chip of paper that hovers.</summary>
internal static class GroundContacts
{
    private const int Reach = 3; // pixels
    private const float High = 0.22f; // metres: what is lower throws less shade
    private const float Large = 1.1f; // metres
    private const float OfLarge = 0.35f; // nobody takes a rock for a chip, and a darker seam would be a gap below it

    private static readonly (int X, int Z, float Share)[] around =
        [.. from x in Enumerable.Range(-Reach, Reach * 2 + 1) from z in Enumerable.Range(-Reach, Reach * 2 + 1)
            let left = 1 - MathF.Sqrt(x * x + z * z) / (Reach + 1) where left > 0 select (x, z, MathF.Pow(left, 1.5f))];

    public static void Lay(Terrain terrain, Texture contacts)
    {
        const float cell = GroundMap.ContactCell;
        var corner = terrain.middle - terrain.size / 2;
        foreach (var thing in terrain.LowThings.Lying)
        {
            var (low, high) = ((thing.Middle - corner - new Vector2(thing.Reach)) / cell, (thing.Middle - corner + new Vector2(thing.Reach)) / cell);
            var deepest = thing.Reach > Large ? OfLarge : 1;
            for (var z = Math.Max((int)low.Y, Reach); z <= Math.Min((int)high.Y, contacts.Height - 1 - Reach); z++)
            {
                for (var x = Math.Max((int)low.X, Reach); x <= Math.Min((int)high.X, contacts.Width - 1 - Reach); x++)
                {
                    var place = corner + new Vector2(x + 0.5f, z + 0.5f) * cell;
                    if (thing.HeightOver(new Vector3(place.X, terrain.HeightAt(place.X, place.Y), place.Y)) is not (> 0 and var height))
                        continue;
                    foreach (var (aside, ahead, share) in around)
                    {
                        ref var shade = ref contacts.Pixels[(z + ahead) * contacts.Width + x + aside];
                        shade = Math.Max(shade, (byte)(255 * deepest * share * Math.Min(height / High, 1)));
                    }
                }
            }
        }
    }
}
