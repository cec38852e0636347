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
    private const int FansPerSquare = 354;
    private const int FansPerCushion = 3; // every third one is low and broad and fills the turf between them
    private const int FansPerTuft = 2;
    private const int BladesPerFan = 4;
    private const float Near = 1.5f; // where one sees that a blade is bent
    private const float Thinning = 84; // the farther away the fewer
    private const float MostOnSlopes = 3; // one looks at them from before, and between their tufts
    private const float LeastHeight = 0.03f;
    private const float Tussock = 0.94f; // the largest tufts are left by whoever grazes

    private readonly Repeated bent = new(MakeBlades([0.55f, 1]), BladesPerFan * 9, "squares");
    private readonly Repeated straight = new(MakeBlades([1]), BladesPerFan * 3, "squares");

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
                var thinning = Thinning * (1 + MostOnSlopes * SlopeOf(map.Terrain, middle));
                (away < Near && map.GrassShare > 0.4f ? bent : straight)
                    .Add(program, new Vector4(corner, thinning, 0), map.GrassShare * MathF.Min(0.1f + 1.1f * height, 1) / (1 + away * away / thinning));
            }
        }
        bent.Flush(program);
        straight.Flush(program);
    }

    // 0 to 1 for as steep as one can walk.
    private static float SlopeOf(Terrain terrain, Vector3 middle)
    {
        const float reach = Square / 2;
        var across = terrain.HeightAt(middle.X + reach, middle.Z) - terrain.HeightAt(middle.X - reach, middle.Z);
        var along = terrain.HeightAt(middle.X, middle.Z + reach) - terrain.HeightAt(middle.X, middle.Z - reach);
        return Math.Clamp((MathF.Abs(across) + MathF.Abs(along)) / Square - 0.1f, 0, 0.6f) / 0.6f;
    }

    // Grass grows in tufts whose blades lean outwards. Four of them spring from one place, and share its two corners; each has
    // two more at all heights but the last.
    private static Mesh MakeBlades(float[] heights)
    {
        var random = new SeededRandom(5);
        var (made, indices) = (new List<MeshVertex>(), new List<ushort>());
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
            var broad = isCushion ? 2.2f : 1;
            var size = isCushion ? 0.24f + 0.1f * Chance() : tuft.Z > Tussock ? 0.88f + Chance() * 0.12f : Math.Clamp(0.38f + tuft.Z * 0.4f + Chance() * 0.26f - out_, 0.24f, 0.8f);
            var colour = new Colour(i / (float)FansPerSquare, size, 0.5f, 0);
            var normal = new Vector3(tuft.X + MathF.Cos(around) * out_, Chance() - 0.5f, tuft.Y + MathF.Sin(around) * out_);
            var root = made.Count;
            Add(-broad, default);
            Add(broad, default);
            for (var blade = 0; blade < BladesPerFan; blade++)
            {
                var turn = around + (blade - 1.5f) * 1.3f + Chance() * 0.9f;
                var lean = new Vector2(MathF.Cos(turn), MathF.Sin(turn)) * (out_ * 1.2f + 0.12f + 0.42f * Chance());
                var length = blade == 0 ? 1 : 0.5f + 0.5f * Chance();
                colour = colour with { B = Chance() };
                var (left, right) = (root, root + 1);
                foreach (var height in heights)
                {
                    var next = made.Count;
                    colour = colour with { A = height * length };
                    if (height == 1)
                    {
                        Add(0, lean);
                        Face(left, next, right);
                        break;
                    }
                    var width = broad * MathF.Sqrt(1 - height);
                    Add(-width, lean);
                    Add(width, lean);
                    Face(left, next, right);
                    Face(right, next, next + 1);
                    (left, right) = (next, next + 1);
                }
            }

            void Add(float across, Vector2 lean) =>
                made.Add(new MeshVertex { Position = new Vector3(across, lean.X, lean.Y), Normal = normal, Colour = colour.ToBytes() });
        }
        var mesh = new Mesh { Name = "grass" };
        mesh.Set([.. made], [.. indices]);
        return mesh;

        void Face(int a, int b, int c) => indices.AddRange((ushort)a, (ushort)b, (ushort)c);

        float Chance() => (float)random.NextDouble();
    }
}
