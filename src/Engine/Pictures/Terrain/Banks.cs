using System.Numerics;

namespace Engine.Pictures;

/// <summary>
/// Earth that has gathered at the foot of upright rocks: here and there the ground rises to them, and between such places it is
/// bare and level. Ways, waters and whatever stands there keep the ground that they have.
/// </summary>
internal static class Banks
{
    private const float Highest = 1.5f;
    private const float Widest = 4.2f;
    private const float Fall = 1.4f; // steeper towards the rock
    private const float Along = 9; // metres from one to the next
    private const float Bare = 0.27f; // about a third of all feet
    private const float Full = 0.48f;
    private const float Drift = 0.7f; // wind has blown snow against each of them
    private const float Around = 2.5f;
    private const float Level = 0.5f; // metres that the ground falls over that way
    private const float Steep = 1.4f; // a slope has earth enough
    private const float RoomAroundThings = 2;
    private const float RoomAroundBuildings = 4;
    private const float Stands = 0.6f; // how upright a ledge is on which one could stand
    private const float OutOfReach = 2.5f; // metres from a bank up to the next ledge, or people would jump onto it
    private const int Parts = 2; // of a square
    private const float Repose = 0.6f; // how much it rises a metre: where it must end it runs out

    /// <summary>The heights of all corners with them.</summary>
    public static float[] Raise(Terrain terrain, float[] heights)
    {
        if (terrain.Buttresses.Count == 0)
            return heights;
        var (tops, ledges) = (terrain.RockTops, new RockTops(terrain.RockFaces.ConvertAll(faces => faces.FindAll(face => face.Normal.Y > Stands))));
        var (apart, corner) = (terrain.step / Parts, terrain.middle - terrain.size / 2);
        var (across, along) = (terrain.Columns * Parts + 1, terrain.Rows * Parts + 1);
        var (covered, lowest) = (new bool[across * along], new float[across * along]);
        Parallel.For(0, along, row =>
        {
            for (var column = 0; column < across; column++)
            {
                var place = corner + new Vector2(column, row) * apart;
                covered[row * across + column] = tops.HeightAt(place) > terrain.HeightAt(heights, place.X, place.Y);
                lowest[row * across + column] = ledges.HeightAt(place) ?? float.MaxValue;
            }
        });
        var raised = new float[heights.Length];
        Parallel.For(0, terrain.Rows + 1, row =>
        {
            for (var column = 0; column <= terrain.Columns; column++)
                raised[row * (terrain.Columns + 1) + column] = RiseAt(column * Parts, row * Parts);
        });
        Settle(raised, terrain.Columns + 1, Repose * terrain.step);
        for (var i = 0; i < raised.Length; i++)
            raised[i] += heights[i];
        return raised;

        float RiseAt(int column, int row)
        {
            var reach = (int)(Widest / apart);
            var isCovered = covered[row * across + column];
            var (nearest, ledge) = (Widest, float.MaxValue);
            for (var z = Math.Max(row - reach, 0); z <= Math.Min(row + reach, along - 1); z++)
            {
                for (var x = Math.Max(column - reach, 0); x <= Math.Min(column + reach, across - 1); x++)
                {
                    if (covered[z * across + x] != isCovered)
                        nearest = Math.Min(nearest, apart * new Vector2(x - column, z - row).Length());
                    ledge = Math.Min(ledge, lowest[z * across + x]);
                }
            }
            if (nearest >= Widest)
                return 0;
            var place = corner + new Vector2(column, row) * apart;
            var thick = Numbers.Smooth(Bare, Full, terrain.Noise(place.X / Along + 200, place.Y / Along));
            if (terrain.IsSnowy(place))
                thick = Math.Max(thick, Drift);
            if (thick <= 0 || IsInTheWay(place))
                return 0;
            var height = terrain.HeightAt(heights, place.X, place.Y);
            // Below the rock it goes on, so that it meets the face and not the air before it.
            var share = isCovered ? 1 - nearest / Widest : MathF.Pow(Math.Max(1 - nearest / (Widest * (0.5f + 0.5f * thick)), 0), Fall);
            var level = Numbers.Smooth(Steep, Level, FallAt(place, height));
            return Math.Clamp(ledge - OutOfReach - height, 0, Highest * thick * level) * share;
        }

        // To the lowest ground around.
        float FallAt(Vector2 place, float height)
        {
            var lowest = height;
            for (var i = 0; i < 8; i++)
            {
                var (sin, cos) = MathF.SinCos(i * MathF.Tau / 8);
                lowest = Math.Min(lowest, terrain.HeightAt(heights, place.X + Around * sin, place.Y + Around * cos));
            }
            return height - lowest;
        }

        bool IsInTheWay(Vector2 place) => terrain.HasThing(place, RoomAroundThings, false) || terrain.IsBuiltOn(place, RoomAroundBuildings)
            || terrain.shapes.Exists(shape => shape.kind != TerrainShapeKind.Mound && shape.IsWithin(place, shape.radius + 1));
    }

    // Loose earth slides down until no corner stands higher above its neighbours than it can hold: once from the first corner to the
    // last, and once back.
    private static void Settle(float[] rises, int across, float most)
    {
        var diagonal = most * MathF.Sqrt(2);
        for (var i = 0; i < rises.Length; i++)
            Lower(i, -1);
        for (var i = rises.Length - 1; i >= 0; i--)
            Lower(i, 1);

        void Lower(int i, int way)
        {
            if (rises[i] <= 0)
                return;
            var column = i % across;
            Hold(i, column + way, i + way, most);
            Hold(i, column, i + way * across, most);
            Hold(i, column - 1, i + way * across - 1, diagonal);
            Hold(i, column + 1, i + way * across + 1, diagonal);
        }

        void Hold(int i, int column, int neighbour, float step)
        {
            if (column >= 0 && column < across && neighbour >= 0 && neighbour < rises.Length)
                rises[i] = Math.Min(rises[i], rises[neighbour] + step);
        }
    }
}
