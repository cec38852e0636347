using System.Numerics;

namespace Engine.Pictures;

/// <summary>
/// The steep sides of high hills, and of green banks before walls. Rock has to hold them up, or a hill is an upturned bowl and a
/// bank a ramp.
/// </summary>
internal static class Hillsides
{
    private const float Steep = 0.84f; // how upright the ground is
    private const float Before = 5; // metres
    private const float Falling = 2.8f; // so far: banks and terraces are of earth
    private const float HighestBank = 12; // above the land

    public static List<Vector2> Find(Terrain terrain)
    {
        var found = new List<Vector2>();
        for (var row = 0; row <= terrain.Rows; row++)
        {
            for (var column = 0; column <= terrain.Columns; column++)
            {
                var corner = terrain.CornerAt(column, row);
                var place = new Vector2(corner.X, corner.Z);
                if (terrain.IsInRim(place) && !IsBank(column, row, corner) || terrain.NormalAt(place.X, place.Y, 2).Y > Steep)
                    continue;
                var below = place + terrain.WayDown(place) * Before;
                if (terrain.HeightAt(below.X, below.Y) < corner.Y - Falling)
                    found.Add(place);
            }
        }
        return found;

        bool IsBank(int column, int row, Vector3 corner) =>
            corner.Y < terrain.level + HighestBank && terrain.Crags.At(column, row) <= 0 && !terrain.IsBelowRock(new Vector2(corner.X, corner.Z));
    }
}
