using Engine.Pictures;

namespace Torvane;

/// <summary>
/// Rings of corners around a middle that lie on the ground, each in its own colour. The last one stands above the edge: seen
/// along a slope, the rest is a thread.
/// </summary>
internal sealed class GroundRings
{
    private const int Spokes = 64;

    private readonly MeshVertex[] vertices;
    private readonly Mesh mesh = new() { Name = "light on the ground" };
    private readonly Transform place;

    /// <param name="rows">From the middle to the edge, as shares of the way.</param>
    /// <param name="findEdge">How far it ends in a direction.</param>
    /// <param name="height">Of the last one.</param>
    public GroundRings(GameObject body, float[] rows, Func<Vector3, float> findEdge, float height)
    {
        place = body.Transform;
        vertices = new MeshVertex[rows.Length * Spokes];
        var indices = new ushort[(rows.Length - 1) * Spokes * 6];
        var used = 0;
        for (var row = 0; row < rows.Length; row++)
        {
            for (var spoke = 0; spoke < Spokes; spoke++)
            {
                var (sine, cosine) = MathF.SinCos(spoke * MathF.Tau / Spokes);
                var direction = MapPlane.Across(sine, cosine);
                vertices[row * Spokes + spoke].Position =
                    direction * (rows[row] * findEdge(direction)) + new Vector3(0, row == rows.Length - 1 ? height : 0, 0);
                if (row == 0)
                    continue;
                var (inner, next) = ((row - 1) * Spokes + spoke, (row - 1) * Spokes + (spoke + 1) % Spokes);
                foreach (var corner in (ReadOnlySpan<int>)[inner, inner + Spokes, next + Spokes, inner, next + Spokes, next])
                    indices[used++] = (ushort)corner;
            }
        }
        mesh.Set(vertices, indices);
        var view = body.Add<MeshView>();
        (view.CastsShadow, view.FollowsGround) = (false, true);
        view.Show(mesh);
    }

    public void Paint(int row, Colour colour)
    {
        var painted = colour.ToBytes();
        for (var spoke = 0; spoke < Spokes; spoke++)
            vertices[row * Spokes + spoke].Colour = painted;
    }

    /// <summary>For the foot of what stands. Where one looks along it, it fades, or it would end there like a wall.</summary>
    public void PaintFoot(int row, Colour colour)
    {
        var sight = Camera.Main is { } camera ? MapPlane.Along(camera.Transform.Position - place.Position).Normalized() : Vector3.Zero;
        for (var spoke = 0; spoke < Spokes; spoke++)
        {
            var (sine, cosine) = MathF.SinCos(spoke * MathF.Tau / Spokes);
            var facing = Vector3.Dot(MapPlane.Across(sine, cosine), sight);
            vertices[row * Spokes + spoke].Colour = colour.WithAlpha(colour.A * facing * facing).ToBytes();
        }
    }

    public void Show() => mesh.MarkChanged();
}
