using System.Numerics;
using Engine;
using Engine.Pictures;

namespace Desktop.Drawing;

/// <summary>
/// Blades of grass on squares around the camera. All squares have the same blades; the shader sets them on the ground and
/// gives them its colour. Those that are left out first stand last, so that a far square draws only the first few.
/// </summary>
internal sealed class Grass
{
    private const float Square = GroundMap.Square;
    private const int FansPerSquare = 420;
    private const int FansPerCushion = 3; // every third one is low and broad and fills the turf between them
    private const int FansPerTuft = 2;
    private const float Near = 1.5f; // where one sees that a blade is bent
    private const float Thinning = 60; // the farther away the fewer
    private const float MostOnSlopes = 3; // one looks at them from before, and between their tufts
    private const float LeastHeight = 0.03f;
    private const float Tussock = 0.94f; // the largest tufts are left by whoever grazes

    // Right before the camera short turf fills what the tufts leave open.
    private const int LawnFansPerSquare = 1500;
    private const float LawnDistance = 26; // as in grass.vert
    private const float LawnThinning = 36;

    // And a few steps around it tufts stand together in clumps, or a slope would be a cloth with single blades on it.
    private const int ClumpsPerSquare = 9;
    private const int FansPerClump = 26;
    private const float ClumpRadius = 0.5f;
    private const float ClumpDistance = 18;
    private const float ClumpThinning = 140;

    // On the hills beyond all that a few large clumps are left, or rich grass would end at a smooth green ball.
    private const int FarSquares = 2; // each way that one of theirs is wide
    private const int FarClumps = 20; // as in grass.vert
    private const int FansPerFarClump = 4;
    private const float FarRadius = 0.85f;
    private const float LeastOfFar = 0.3f; // of them
    private const float FarDistance = 2.4f; // times as far as all other grass

    private readonly Repeated bent = new(MakeBlades([0.55f, 1]), GrassFans.Blades * 9, "squares");
    private readonly Repeated straight = new(MakeBlades([1]), GrassFans.Blades * 3, "squares");
    private readonly Repeated lawn = new(MakeLawn(), GrassFans.Blades * 3, "squares");
    private readonly Repeated clumps = new(MakeClumps(), GrassFans.Blades * 3, "squares");
    private readonly Repeated farClumps = new(MakeFarClumps(), GrassFans.Blades * 3, "squares");

    public void Draw(ShaderProgram program, GroundMap map, Camera camera, in Frustum seen)
    {
        var eye = camera.Transform.Position;
        var spot = new Vector2(eye.X, eye.Z);
        Standing.Set(program, camera);
        program.Set("tips", Lighting.Light(map.Terrain.tips));
        program.Set("heath", map.Terrain.heath.ToLight());
        var reach = (int)MathF.Ceiling(map.GrassDistance / Square);
        var first = new Vector2(map.Area.X, map.Area.Y);
        var (column, row) = ((int)MathF.Floor((eye.X - first.X) / Square), (int)MathF.Floor((eye.Z - first.Y) / Square));
        for (var z = row - reach; z <= row + reach; z++)
        {
            for (var x = column - reach; x <= column + reach; x++)
            {
                var height = map.TallestGrass(x, z);
                if (height < LeastHeight)
                    continue;
                var corner = first + new Vector2(x, z) * Square;
                var middle = new Vector3(corner.X + Square / 2, 0, corner.Y + Square / 2);
                var away = Vector2.Distance(spot, Vector2.Clamp(spot, corner, corner + new Vector2(Square)));
                if (away > map.GrassDistance)
                    continue;
                middle.Y = map.Terrain.HeightAt(middle.X, middle.Z);
                if (!seen.Meets(middle, Square * 0.8f))
                    continue;
                var isFine = map.GrassShare > 0.4f;
                Add(isFine && away < Near ? bent : straight, Thinning * (1 + MostOnSlopes * SlopeOf(map.Terrain, middle)));
                if (isFine && away < LawnDistance)
                    Add(lawn, LawnThinning, 1);
                if (isFine && away < ClumpDistance)
                    Add(clumps, ClumpThinning);

                void Add(Repeated blades, float thinning, float least = 0) =>
                    blades.Add(program, new Vector4(corner, thinning, 0), map.GrassShare * Math.Clamp(0.1f + 1.1f * height, least, 1) / (1 + away * away / thinning));
            }
        }
        bent.Flush(program);
        straight.Flush(program);
        lawn.Flush(program);
        clumps.Flush(program);
        DrawFar(program, map, spot, seen);
    }

    private void DrawFar(ShaderProgram program, GroundMap map, Vector2 spot, in Frustum seen)
    {
        const float wide = Square * FarSquares;
        var (distance, first) = (map.GrassDistance * FarDistance, new Vector2(map.Area.X, map.Area.Y));
        var from = Vector2.Max((spot - first - new Vector2(distance)) / wide, Vector2.Zero);
        var to = Vector2.Min(spot - first + new Vector2(distance), new Vector2(map.Area.Z, map.Area.W) - new Vector2(wide)) / wide;
        for (var z = (int)from.Y; z <= to.Y; z++)
        {
            for (var x = (int)from.X; x <= to.X; x++)
            {
                var corner = first + new Vector2(x, z) * wide;
                var away = Vector2.Distance(spot, corner + new Vector2(wide / 2));
                if (away < 0.15f * distance - wide || away > distance || !IsNearMeadow(map, x * FarSquares, z * FarSquares))
                    continue;
                var middle = new Vector3(corner.X + wide / 2, 0, corner.Y + wide / 2);
                middle.Y = map.Terrain.HeightAt(middle.X, middle.Z);
                var share = Math.Clamp(1.2f - 1.2f * away / distance, LeastOfFar, 1);
                if (seen.Meets(middle, wide))
                    farClumps.Add(program, new Vector4(corner, share, distance), share);
            }
        }
        farClumps.Flush(program);
    }

    // A side too steep for single blades has them above and below.
    private static bool IsNearMeadow(GroundMap map, int column, int row)
    {
        const int step = 2;
        for (var z = row - step; z <= row + step; z += step)
        {
            for (var x = column - step; x <= column + step; x += step)
            {
                if (map.TallestGrass(x, z) >= LeastHeight)
                    return true;
            }
        }
        return false;
    }

    // 0 to 1 for as steep as one can walk.
    private static float SlopeOf(Terrain terrain, Vector3 middle)
    {
        const float reach = Square / 2;
        var across = terrain.HeightAt(middle.X + reach, middle.Z) - terrain.HeightAt(middle.X - reach, middle.Z);
        var along = terrain.HeightAt(middle.X, middle.Z + reach) - terrain.HeightAt(middle.X, middle.Z - reach);
        return Math.Clamp((MathF.Abs(across) + MathF.Abs(along)) / Square - 0.1f, 0, 0.6f) / 0.6f;
    }

    // Grass grows in tufts whose blades lean outwards.
    private static Mesh MakeBlades(float[] heights)
    {
        var random = new SeededRandom(5);
        var made = new GrassFans(random, heights);
        var tufts = new Vector3[FansPerSquare / FansPerTuft];
        for (var i = 0; i < tufts.Length; i++)
            tufts[i] = new Vector3(Chance() * Square, Chance() * Square, Chance());
        for (var i = 0; i < FansPerSquare; i++)
        {
            // The first tufts are whole, so that far grass stands in tufts, too.
            var isCushion = i % FansPerCushion == FansPerCushion - 1;
            var tuft = isCushion ? new Vector3(Chance() * Square, Chance() * Square, 0) : tufts[(i / FansPerTuft + i % FansPerTuft * 37) % tufts.Length];
            var around = Chance() * MathF.Tau;
            var out_ = MathF.Sqrt(Chance()) * 0.26f;
            var size = isCushion ? 0.24f + 0.1f * Chance() : tuft.Z > Tussock ? 0.88f + Chance() * 0.12f : Math.Clamp(0.38f + tuft.Z * 0.4f + Chance() * 0.26f - out_, 0.24f, 0.8f);
            made.Add(i / (float)FansPerSquare, new Vector2(tuft.X, tuft.Y), around, out_, isCushion ? 2.2f : 1, size);
        }
        return made.ToMesh("grass");

        float Chance() => (float)random.NextDouble();
    }

    private static Mesh MakeLawn()
    {
        var random = new SeededRandom(6);
        var made = new GrassFans(random, [1]);
        for (var i = 0; i < LawnFansPerSquare; i++)
        {
            // Each falls into the widest gap that those before it have left: by chance as many again would leave bare spots.
            var place = new Vector2((0.5f + i * 0.7548777f) % 1, (0.5f + i * 0.5698403f) % 1);
            made.Add(i / (float)LawnFansPerSquare, place * Square, Chance() * MathF.Tau, 0, 1, 0.15f + 0.08f * Chance());
        }
        return made.ToMesh("lawn");

        float Chance() => (float)random.NextDouble();
    }

    // Few broad blades, as simple as something so far away may be.
    private static Mesh MakeFarClumps()
    {
        var random = new SeededRandom(9);
        var made = new GrassFans(random, [1]);
        for (var i = 0; i < FarClumps * FansPerFarClump; i++)
        {
            var (around, out_) = (Chance() * MathF.Tau, MathF.Sqrt(Chance()));
            var spot = new Vector2(MathF.Cos(around), MathF.Sin(around)) * (out_ * FarRadius);
            made.Add((i / FansPerFarClump + 0.5f) / FarClumps, spot, around, 0.14f * out_, 1.7f, 1 - 0.5f * out_ * Chance());
        }
        return made.ToMesh("far clumps");

        float Chance() => (float)random.NextDouble();
    }

    // The highest stand in the middle, and a clump goes as a whole.
    private static Mesh MakeClumps()
    {
        var random = new SeededRandom(8);
        var made = new GrassFans(random, [1]);
        for (var clump = 0; clump < ClumpsPerSquare; clump++)
        {
            var middle = new Vector2(Chance(), Chance()) * Square;
            for (var i = 0; i < FansPerClump; i++)
            {
                var around = Chance() * MathF.Tau;
                var out_ = MathF.Sqrt(Chance());
                var spot = middle + new Vector2(MathF.Cos(around), MathF.Sin(around)) * (out_ * ClumpRadius);
                made.Add((clump + i / (float)FansPerClump) / ClumpsPerSquare, spot, around, 0.14f * out_, 1, 0.92f - 0.5f * out_ * (0.6f + 0.4f * Chance()));
            }
        }
        return made.ToMesh("clumps");

        float Chance() => (float)random.NextDouble();
    }
}
