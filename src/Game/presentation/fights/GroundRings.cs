using Engine.Pictures;
using Engine.Space;

namespace Torvane;

/// <summary>
/// Rings of corners around a middle that lie on the ground, each in its own colour. The last one stands above the one before. Where one
/// looks along the ground, as down a slope, the rest is a thread, and it stands as high as a fence; so does a warning where the rest
/// lies below the picture, as before who aims over his shoulder.
/// </summary>
internal sealed class GroundRings
{
    private const int Spokes = 64;
    private const float Reach = 3; // how far up and down it looks for the ground
    private const float Thread = 0.12f; // how far one looks onto the ground, as a sine
    private const float Open = 0.34f;
    private const float Taller = 1.2f; // times its height
    private const float Sinking = 0.3f; // metres below the lower edge of the picture
    private const float TallerBelow = 2.2f; // if its middle is below the picture
    private const float StrongerBelow = 4;
    private const float AtLens = 1.2f; // metres
    private const float Whole = 3.5f;
    private const float LeastSeen = 0.15f; // of a width on the ground, where one looks along it
    private const float WidestInset = 0.4f; // metres

    private readonly RingRow[] rows;
    private readonly RingEdge[] edges = new RingEdge[Spokes];
    private readonly MeshVertex[] vertices;
    private readonly Mesh mesh = new() { Name = "light on the ground" };
    private readonly Transform place;
    private readonly float height;
    private readonly bool isWarning;
    private Vector3 up = Vector3.UnitY; // from the ground
    private float flatness; // 0 where one looks down onto the ground, 1 where along it
    private float sunk; // 1 if its middle is below the picture

    /// <param name="rows">From the middle to the edge.</param>
    /// <param name="findEdge">For each turn around the middle.</param>
    /// <param name="height">Of the last one.</param>
    /// <param name="isWarning">It must be seen wherever the camera stands. All else would only be a sheet across the picture there.</param>
    public GroundRings(GameObject body, RingRow[] rows, Func<float, RingEdge> findEdge, float height, bool isWarning)
    {
        (place, this.rows, this.height, this.isWarning) = (body.Transform, [.. rows], height, isWarning);
        for (var spoke = 0; spoke < Spokes; spoke++)
            edges[spoke] = findEdge(spoke * MathF.Tau / Spokes);
        vertices = new MeshVertex[rows.Length * Spokes];
        var indices = new ushort[(rows.Length - 1) * Spokes * 6];
        var used = 0;
        for (var row = 0; row < rows.Length; row++)
        {
            for (var spoke = 0; spoke < Spokes; spoke++)
            {
                vertices[row * Spokes + spoke] = new()
                {
                    Position = edges[spoke].Place * rows[row].Share + new Vector3(0, row == rows.Length - 1 ? height : 0, 0),
                    Normal = edges[spoke].Aside with { Y = isWarning ? 1 : 0 }, // seen through ridges, too
                };
                if (row == 0)
                    continue;
                var (inner, next) = ((row - 1) * Spokes + spoke, (row - 1) * Spokes + (spoke + 1) % Spokes);
                foreach (var corner in (ReadOnlySpan<int>)[inner, inner + Spokes, next + Spokes, inner, next + Spokes, next])
                    indices[used++] = (ushort)corner;
            }
        }
        mesh.Set(vertices, indices);
        var view = body.Add<MeshView>();
        (view.CastsShadow, view.FollowsGround, view.ShowsThrough) = (false, true, isWarning);
        view.Show(mesh);
    }

    /// <summary>Only of a warning, whose rings are laid anew with each picture.</summary>
    public void Move(int row, float share) => rows[row] = rows[row] with { Share = share };

    public void Paint(int row, Colour colour)
    {
        if (row == vertices.Length / Spokes - 2)
        {
            PaintFoot(row, colour);
            return;
        }
        var painted = colour.ToBytes();
        for (var spoke = 0; spoke < Spokes; spoke++)
            vertices[row * Spokes + spoke].Colour = painted;
    }

    // Of what stands. Where one looks along it, it fades, or it would end there like a wall.
    private void PaintFoot(int row, Colour colour)
    {
        (flatness, sunk) = (FindFlatness(), FindSunk());
        colour = colour.WithAlpha(MathF.Pow(colour.A, 1 / (1 + MathF.Max(flatness, StrongerBelow * sunk))));
        var eye = Camera.Main?.Transform.Position ?? place.Position;
        for (var spoke = 0; spoke < Spokes; spoke++)
        {
            ref var foot = ref vertices[row * Spokes + spoke];
            var stands = place.ToWorld(foot.Position); // whichever way its bearer looked as it began
            var sight = MapPlane.Along(eye - stands);
            var facing = Vector3.Dot(MapPlane.Along(stands - place.Position).Normalized(), sight.Normalized());
            var distance = isWarning ? 1 : Math.Clamp((sight.Length() - AtLens) / (Whole - AtLens), 0, 1);
            // At its short ends it would look torn off; if all else lies below the picture, they are what is seen.
            var end = edges[spoke].IsShortEnd ? sunk : 1;
            foot.Colour = colour.WithAlpha(colour.A * facing * facing * distance * end).ToBytes();
        }
    }

    public void Show()
    {
        if (isWarning && Camera.Main is { IsOrthographic: false } camera)
            KeepWidths(camera);
        for (var i = vertices.Length - Spokes; i < vertices.Length; i++)
            vertices[i].Position.Y = height * (1 + MathF.Max(Taller * flatness, TallerBelow * sunk));
        mesh.MarkChanged();
    }

    // A line on the ground is as wide on the screen where it lies far away, or along the sight, as anywhere else.
    private void KeepWidths(Camera camera)
    {
        for (var spoke = 0; spoke < Spokes; spoke++)
        {
            ref readonly var edge = ref edges[spoke];
            var sight = place.Position + edge.Place - camera.Transform.Position;
            var picture = sight.Length() * 2 * camera.HalfHeight; // metres that it shows there
            sight = sight.Normalized();
            var (one, other) = (picture / FindSeen(edge.Inwards, sight), picture / FindSeen(edge.AlsoInwards, sight));
            for (var row = 0; row < rows.Length - 1; row++)
            {
                var inset = rows[row].Inset;
                var way = edge.Inwards * MathF.Min(inset * one, WidestInset) + edge.AlsoInwards * MathF.Min(inset * other, WidestInset);
                vertices[row * Spokes + spoke].Position = (edge.Place + way) * rows[row].Share;
            }
        }
    }

    // How much of a metre on the ground.
    private float FindSeen(Vector3 way, Vector3 sight)
    {
        way = (way - Vector3.UnitY * (Vector3.Dot(way, up) / up.Y)).Normalized();
        return MathF.Max(LeastSeen, Vector3.Cross(way, sight).Length());
    }

    private float FindSunk()
    {
        if (!isWarning || Camera.Main is not { IsOrthographic: false } camera)
            return 0;
        var way = place.Position - camera.Transform.Position;
        var lowest = Vector3.Dot(way, camera.Transform.Forward) * camera.HalfHeight;
        return Math.Clamp((-Vector3.Dot(way, camera.Transform.Up) - lowest) / Sinking, 0, 1);
    }

    private float FindFlatness()
    {
        if (Camera.Main is not { } camera || !Physics.Raycast(
            place.Position + Vector3.UnitY * Reach, -Vector3.UnitY, Reach * 2, out var ground, GameInstance.Singleton.GetAreaSkillGroundDetectionLayerMask(), Triggers.Ignore))
            return 0;
        up = ground.Normal.Y > 0.3f ? ground.Normal : Vector3.UnitY;
        var onto = Vector3.Dot(ground.Normal, (camera.Transform.Position - place.Position).Normalized());
        return Math.Clamp((Open - onto) / (Open - Thread), 0, 1);
    }
}
