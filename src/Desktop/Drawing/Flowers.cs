using System.Numerics;
using Engine;
using Engine.Pictures;
using Raylib_cs;

namespace Desktop.Drawing;

/// <summary>Drifts of flowers around the camera. All have the same flowers; each has its own size, turn and kind.</summary>
internal sealed class Flowers
{
    private const int PerDrift = 140;
    private const int Petals = 5;
    private const int Kinds = 8; // what fits into the shader's lists
    private const float Thinning = 220; // the farther away the fewer, as in flowers.vert

    private readonly Repeated drifts = new(MakeFlowers(), (Petals + 3) * 3, "drifts");
    private readonly Vector4[] petals = new Vector4[Kinds];
    private readonly Vector4[] hearts = new Vector4[Kinds];
    private readonly Vector4[] shapes = new Vector4[Kinds];

    public void Draw(ShaderProgram program, GroundMap map, Camera camera, in Frustum seen)
    {
        var eye = new Vector2(camera.Transform.Position.X, camera.Transform.Position.Z);
        Standing.Set(program, camera);
        for (var i = 0; i < Math.Min(Kinds, map.Terrain.blooms.Count); i++)
        {
            var bloom = map.Terrain.blooms[i];
            (petals[i], hearts[i]) = (bloom.petals.ToLight(), bloom.heart.ToLight());
            shapes[i] = new Vector4(bloom.height, bloom.size, bloom.length, bloom.cup);
        }
        program.Set("petals", petals);
        program.Set("hearts", hearts);
        program.Set("shapes", shapes);
        for (var i = 0; i < map.Drifts.Count; i++)
        {
            var drift = map.Drifts[i];
            var away = MathF.Max(0, Vector2.Distance(drift.Middle, eye) - drift.Radius);
            if (away > map.GrassDistance)
                continue;
            var middle = new Vector3(drift.Middle.X, map.Terrain.HeightAt(drift.Middle.X, drift.Middle.Y), drift.Middle.Y);
            if (!seen.Meets(middle, drift.Radius + 0.5f))
                continue;
            var share = map.GrassShare * Math.Min(drift.Radius * drift.Radius * 0.2f, 1) / (1 + away * away / Thinning);
            drifts.Add(program, new Vector4(drift.Middle, drift.Radius, drift.Kind), share);
        }
        Rlgl.DisableBackfaceCulling(); // one sees into a cup, and its other side
        drifts.Flush(program);
        Rlgl.EnableBackfaceCulling();
    }

    // They stand closer towards the middle. A stem is widest below the head, because its foot is hidden in grass, and a thin neck
    // would leave the head hovering. Two leaves grow out of it; a head has its heart and two corners for each petal.
    private static Mesh MakeFlowers()
    {
        var random = new SeededRandom(9);
        var (made, indices) = (new List<MeshVertex>(), new List<ushort>());
        for (var i = 0; i < PerDrift; i++)
        {
            var (sine, cosine) = MathF.SinCos(Chance() * MathF.Tau);
            var out_ = Chance();
            var colour = new Colour(i / (float)PerDrift, Chance(), Chance(), 0);
            var stem = new Vector3(sine * out_, 0, cosine * out_);
            var first = made.Count;
            Add(new Vector3(-1, 0, 1), stem, 0);
            Add(new Vector3(1, 0, 1), stem, 0);
            Add(Vector3.Zero, stem, 0);
            Add(new Vector3(i % 2 == 0 ? 4 : -4, 0, 0.64f), stem, 0);
            Add(new Vector3(0, 0, 0.42f), stem, 0);
            Add(new Vector3(i % 2 == 0 ? -5 : 5, 0, 0.46f), stem, 0);
            Add(new Vector3(0, 0, 0.2f), stem, 0);
            indices.AddRange((ushort)first, (ushort)(first + 1), (ushort)(first + 2));
            indices.AddRange((ushort)(first + 2), (ushort)(first + 3), (ushort)(first + 4));
            indices.AddRange((ushort)(first + 4), (ushort)(first + 5), (ushort)(first + 6));
            var head = stem with { Y = 1 };
            Add(new Vector3(0, 0, 1), head, 1);
            for (var petal = 0; petal < Petals; petal++)
            {
                var way = (petal + 0.25f) * MathF.Tau / Petals;
                Add(new Vector3(way, -1, 1), head, 0);
                Add(new Vector3(way, 1, 1), head, 0);
                indices.AddRange((ushort)(first + 7), (ushort)(first + 8 + petal * 2), (ushort)(first + 9 + petal * 2));
            }

            void Add(Vector3 position, Vector3 normal, float heart) =>
                made.Add(new MeshVertex { Position = position, Normal = normal, Colour = (colour with { A = heart }).ToBytes() });
        }
        var mesh = new Mesh { Name = "flowers" };
        mesh.Set([.. made], [.. indices]);
        return mesh;

        float Chance() => (float)random.NextDouble();
    }
}
