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
    private const int BladesPerSquare = 2000;
    private const float Flower = 9; // in place of how a blade is turned
    private const int SquaresPerCall = 200; // what fits into the shader's list

    // Of every so many among the first blades, three make a flower.
    private const int Flowers = 60;
    private const int BladesPerFlower = 8;

    // Each takes the shares of blades above the next one's.
    private static readonly float[] levels = [1, 0.7f, 0.5f, 0.36f, 0.26f, 0.18f, 0.13f, 0.09f, 0.06f];

    private readonly Vector4[][] squares = [.. levels.Select(_ => new Vector4[SquaresPerCall])];
    private readonly int[] counts = new int[levels.Length];
    private readonly Vector4[] blooms = new Vector4[3];
    private readonly Mesh blades = MakeBlades();
    private readonly MeshBuffer buffer;

    public Grass() => buffer = new MeshBuffer(blades);

    public void Draw(ShaderProgram program, GroundMap map, Camera camera, in Frustum seen)
    {
        buffer.Refresh(blades);
        var eye = camera.Transform.Position;
        program.Set("wind", new Vector4(0.8f, 0.6f, Surroundings.Current.Wind, (float)(Time.Now % 10000)));
        program.Set("focus", camera.Focus ?? new Vector3(0, float.MinValue, 0));
        program.Set("tips", Lighting.Light(map.Terrain.tips));
        program.Set("heath", map.Terrain.heath.ToLight());
        for (var i = 0; i < blooms.Length; i++)
            blooms[i] = map.Terrain.blooms.Count == 0 ? default : map.Terrain.blooms[i % map.Terrain.blooms.Count].ToLight();
        program.Set("blooms", blooms);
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
                if (seen.Meets(middle, Square * 0.8f))
                    Take(program, new Vector4(x * Square, z * Square, 0, 0), map.GrassShare / (1 + away * away / 36));
            }
        }
        for (var level = 0; level < levels.Length; level++)
            Flush(program, level);
    }

    private void Take(ShaderProgram program, Vector4 square, float share)
    {
        var level = 0;
        while (level + 1 < levels.Length && share <= levels[level + 1])
            level++;
        squares[level][counts[level]++] = square;
        if (counts[level] == SquaresPerCall)
            Flush(program, level);
    }

    private void Flush(ShaderProgram program, int level)
    {
        if (counts[level] == 0)
            return;
        program.Set("squares", squares[level].AsSpan(0, counts[level]));
        buffer.DrawFirst(counts[level], (int)(BladesPerSquare * levels[level]) * 3);
        counts[level] = 0;
    }

    // Grass grows in tufts whose blades lean outwards.
    private static Mesh MakeBlades()
    {
        const int perTuft = 8;
        var random = new SeededRandom(5);
        var made = new MeshVertex[BladesPerSquare * 3];
        var tufts = new Vector3[BladesPerSquare / perTuft];
        for (var i = 0; i < tufts.Length; i++)
            tufts[i] = new Vector3(Chance() * Square, Chance() * Square, Chance());
        for (var i = 0; i < BladesPerSquare; i++)
        {
            // The first tufts are whole, so that far grass stands in tufts, too.
            var tuft = tufts[(i / 2 + i % 2 * 37) % tufts.Length];
            var (sine, cosine) = MathF.SinCos(Chance() * MathF.Tau);
            var out_ = MathF.Sqrt(Chance()) * 0.26f;
            var root = new Vector2(tuft.X + sine * out_, tuft.Y + cosine * out_);
            var size = Math.Clamp(0.35f + tuft.Z * 0.45f + Chance() * 0.3f - out_, 0.2f, 1);
            var lean = new Vector2(sine, cosine) * (out_ * 1.6f + 0.1f * Chance());
            var colour = new Colour(i / (float)BladesPerSquare, size, Chance(), 0);
            var part = i % BladesPerFlower;
            if (i < Flowers * BladesPerFlower && part < 3)
            {
                AddPetals(i, part);
                continue;
            }
            for (var corner = 0; corner < 3; corner++)
            {
                made[i * 3 + corner] = new MeshVertex
                {
                    Position = corner == 1 ? new Vector3(lean.X, 1, lean.Y) : new Vector3(corner - 1, 0, 0),
                    Normal = new Vector3(root.X, Chance() - 0.5f, root.Y),
                    Colour = (colour with { A = corner == 1 ? 1 : 0 }).ToBytes(),
                };
            }
        }
        var mesh = new Mesh { Name = "grass" };
        mesh.Set(made, [.. Enumerable.Range(0, made.Length).Select(i => (ushort)i)]);
        return mesh;

        // Two triangles are six petals, a third is the heart.
        void AddPetals(int i, int part)
        {
            var first = i - part;
            var tuft = tufts[first * 5 % tufts.Length];
            var colour = new Colour(first / (float)BladesPerSquare, 0.5f + tuft.Z * 0.5f, first * 7 % 31 / 31f, part == 2 ? 1 : 0);
            for (var corner = 0; corner < 3; corner++)
            {
                var (sine, cosine) = MathF.SinCos((210 - corner * 120 + part % 2 * 60) * MathF.PI / 180);
                made[i * 3 + corner] = new MeshVertex
                {
                    Position = new Vector3(cosine, sine, 0) * (part == 2 ? 0.35f : 1),
                    Normal = new Vector3(tuft.X, Flower, tuft.Y),
                    Colour = colour.ToBytes(),
                };
            }
        }

        float Chance() => (float)random.NextDouble();
    }
}
