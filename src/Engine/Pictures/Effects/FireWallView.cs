using System.Numerics;

namespace Engine.Pictures;

/// <summary>A ring of flames as wide as its object is scaled. They stand on the land, whatever shape that has, and light it at their foot.</summary>
public sealed class FireWallView : View
{
    private const int Sides = 256;
    private const float Height = 18;

    /// <summary>Metres to each side of the wall.</summary>
    private const float Glow = 5;

    private static readonly Mesh ring = MakeRing();

    public FireWallView() => CastsShadow = false;

    public override Mesh Mesh => ring;

    public override bool IsTranslucent => true;

    // The normal's x says how far outside of the ring a corner is, in metres however wide that is.
    private static Mesh MakeRing()
    {
        var vertices = new List<MeshVertex>();
        var indices = new List<ushort>();
        AddBand(-Glow, 0, 0, 0);
        AddBand(0, 0, Glow, 0);
        AddBand(0, 0, 0, Height);
        var mesh = new Mesh();
        mesh.Set([.. vertices], [.. indices]);
        return mesh;

        void AddBand(float aside, float up, float nextAside, float nextUp)
        {
            var first = vertices.Count;
            for (var i = 0; i <= Sides; i++)
            {
                var (sine, cosine) = MathF.SinCos(MathF.Tau * i / Sides);
                vertices.Add(new() { Position = new(cosine / 2, up, sine / 2), Normal = new(aside, nextUp - up, 0) });
                vertices.Add(new() { Position = new(cosine / 2, nextUp, sine / 2), Normal = new(nextAside, nextUp - up, 0) });
            }
            for (var at = first; at < first + Sides * 2; at += 2)
                indices.AddRange([(ushort)at, (ushort)(at + 1), (ushort)(at + 2), (ushort)(at + 2), (ushort)(at + 1), (ushort)(at + 3)]);
        }
    }
}
