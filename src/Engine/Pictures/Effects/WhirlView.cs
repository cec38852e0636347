using System.Numerics;

namespace Engine.Pictures;

/// <summary>A round hole in the world, a metre wide to each side, behind which another sky turns. One looks into it along z.</summary>
public sealed class WhirlView : View
{
    private const int Corners = 24;
    private static readonly Mesh disc = MakeDisc();

    public WhirlView() => CastsShadow = false;

    public override Mesh Mesh => disc;

    public override bool IsTranslucent => true;

    private static Mesh MakeDisc()
    {
        var vertices = new MeshVertex[Corners];
        var indices = new ushort[(Corners - 2) * 3];
        for (var i = 0; i < Corners; i++)
        {
            var (sine, cosine) = MathF.SinCos(MathF.Tau * i / Corners);
            vertices[i] = new MeshVertex { Position = new Vector3(cosine, sine, 0), Normal = Vector3.UnitZ, Colour = Colour.White.ToBytes() };
        }
        for (var i = 0; i < Corners - 2; i++)
            (indices[i * 3], indices[i * 3 + 1], indices[i * 3 + 2]) = (0, (ushort)(i + 1), (ushort)(i + 2));
        var mesh = new Mesh();
        mesh.Set(vertices, indices);
        return mesh;
    }
}
