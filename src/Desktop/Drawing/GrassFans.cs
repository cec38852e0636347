using System.Numerics;
using Engine;
using Engine.Pictures;

namespace Desktop.Drawing;

/// <summary>
/// A mesh of grass in the making. Four slim blades stand side by side and share the corners between them; each has two more at
/// all the heights but the last.
/// </summary>
internal sealed class GrassFans(SeededRandom random, float[] heights)
{
    public const int Blades = 4; // of a fan

    private readonly List<MeshVertex> made = [];
    private readonly List<ushort> indices = [];

    /// <summary>Those with the highest rank, 0 to 1, are left out first. "away" from the middle of their tuft they lean outwards.</summary>
    public void Add(float rank, Vector2 tuft, float around, float away, float broad, float size)
    {
        var colour = new Colour(rank, size, 0.5f, 0);
        var normal = new Vector3(tuft.X + MathF.Cos(around) * away, Chance() - 0.5f, tuft.Y + MathF.Sin(around) * away);
        var root = made.Count;
        for (var i = 0; i <= Blades; i++)
            AddCorner(i, default);
        var highest = (int)(Chance() * Blades);
        for (var blade = 0; blade < Blades; blade++)
        {
            var turn = around + (blade - 1.5f) * 1.3f + Chance() * 0.9f;
            var lean = new Vector2(MathF.Cos(turn), MathF.Sin(turn)) * (away * 1.2f + 0.12f + 0.42f * Chance());
            var length = blade == highest ? 1 : 0.5f + 0.5f * Chance();
            colour = colour with { B = Chance() };
            var (left, right) = (root + blade, root + blade + 1);
            foreach (var height in heights)
            {
                var next = made.Count;
                colour = colour with { A = height * length };
                if (height == 1)
                {
                    AddCorner(blade + 0.5f, lean);
                    AddFace(left, next, right);
                    break;
                }
                var width = 0.5f * MathF.Sqrt(1 - height);
                AddCorner(blade + 0.5f - width, lean);
                AddCorner(blade + 0.5f + width, lean);
                AddFace(left, next, right);
                AddFace(right, next, next + 1);
                (left, right) = (next, next + 1);
            }
        }

        void AddCorner(float across, Vector2 lean) =>
            made.Add(new MeshVertex { Position = new Vector3((across - Blades / 2f) * broad, lean.X, lean.Y), Normal = normal, Colour = colour.ToBytes() });
    }

    public Mesh ToMesh(string name)
    {
        var mesh = new Mesh { Name = name };
        mesh.Set([.. made], [.. indices]);
        return mesh;
    }

    private void AddFace(int a, int b, int c) => indices.AddRange((ushort)a, (ushort)b, (ushort)c);

    private float Chance() => (float)random.NextDouble();
}
