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
    private const float Square = 4;
    private const int BladesPerSquare = 1400;
    private const float Near = 4; // where one sees that a blade is bent
    private const float Thinning = 36; // the farther away the fewer, as in grass.vert
    private const float Tussock = 0.94f; // the largest tufts are left by whoever grazes

    private readonly Repeated bent = new(MakeBlades([0, 0.55f, 1]), 9, "squares");
    private readonly Repeated straight = new(MakeBlades([0, 1]), 3, "squares");

    public void Draw(ShaderProgram program, GroundMap map, Camera camera, in Frustum seen)
    {
        var eye = camera.Transform.Position;
        Standing.Set(program, camera);
        program.Set("tips", Lighting.Light(map.Terrain.tips));
        program.Set("heath", map.Terrain.heath.ToLight());
        var reach = (int)MathF.Ceiling(map.GrassDistance / Square);
        var (column, row) = ((int)MathF.Floor(eye.X / Square), (int)MathF.Floor(eye.Z / Square));
        for (var z = row - reach; z <= row + reach; z++)
        {
            for (var x = column - reach; x <= column + reach; x++)
            {
                var middle = new Vector3((x + 0.5f) * Square, 0, (z + 0.5f) * Square);
                var away = MathF.Max(0, new Vector2(middle.X - eye.X, middle.Z - eye.Z).Length() - Square * 0.71f);
                if (away > map.GrassDistance)
                    continue;
                middle.Y = map.Terrain.HeightAt(middle.X, middle.Z);
                if (seen.Meets(middle, Square * 0.8f) && map.HasGrass(new Vector2(x, z) * Square, Square))
                    (away < Near && map.GrassShare > 0.4f ? bent : straight).Add(program, new Vector4(x * Square, z * Square, 0, 0), map.GrassShare / (1 + away * away / Thinning));
            }
        }
        bent.Flush(program);
        straight.Flush(program);
    }

    // Grass grows in tufts whose blades lean outwards. Each has two corners at all heights but the last.
    private static Mesh MakeBlades(float[] heights)
    {
        const int perTuft = 8;
        var random = new SeededRandom(5);
        var (made, indices) = (new List<MeshVertex>(), new List<ushort>());
        var tufts = new Vector3[BladesPerSquare / perTuft];
        for (var i = 0; i < tufts.Length; i++)
            tufts[i] = new Vector3(Chance() * Square, Chance() * Square, Chance());
        for (var i = 0; i < BladesPerSquare; i++)
        {
            // The first tufts are whole, so that far grass stands in tufts, too.
            var tuft = tufts[(i / 2 + i % 2 * 37) % tufts.Length];
            var (sine, cosine) = MathF.SinCos(Chance() * MathF.Tau);
            var out_ = MathF.Sqrt(Chance()) * 0.26f;
            var size = tuft.Z > Tussock ? 0.84f + Chance() * 0.16f : Math.Clamp(0.32f + tuft.Z * 0.4f + Chance() * 0.28f - out_, 0.2f, 0.8f);
            var lean = new Vector2(sine, cosine) * (out_ * 1.9f + 0.2f * Chance());
            var colour = new Colour(i / (float)BladesPerSquare, size, Chance(), 0);
            var normal = new Vector3(tuft.X + sine * out_, Chance() - 0.5f, tuft.Y + cosine * out_);
            foreach (var height in heights)
            {
                for (var side = -1; side <= 1; side += 2)
                {
                    var width = MathF.Sqrt(1 - height) * side;
                    made.Add(new MeshVertex { Position = new Vector3(width, lean.X, lean.Y), Normal = normal, Colour = (colour with { A = height }).ToBytes() });
                    if (height == 1)
                        break;
                }
            }
            var first = made.Count - (heights.Length * 2 - 1);
            for (var corner = first; corner < made.Count - 2; corner++)
            {
                var isLeft = (corner - first) % 2 == 0;
                indices.AddRange((ushort)corner, (ushort)(isLeft ? corner + 2 : corner + 1), (ushort)(isLeft ? corner + 1 : corner + 2));
            }
        }
        var mesh = new Mesh { Name = "grass" };
        mesh.Set([.. made], [.. indices]);
        return mesh;

        float Chance() => (float)random.NextDouble();
    }
}
