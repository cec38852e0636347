/*
 * Draws the border of a safe area's ball as a mesh of rings on the terrain, with a low fence
 * rising from it. Show hangs an object beneath the area and calls Lay, which works out the shape
 * once and has to run before the first late frame, as that needs the view. From then on
 * OnLateFrame changes only colours: it fades the whole with PlayersFight.Place, and each corner
 * with its distance from the player.
 */
using Engine.Pictures;
using Engine.Space;

namespace Torvane;

/// <summary>A low fence of light where a safe area ends. Whoever fights sees the part of it that he comes near to: a fight ends there.</summary>
internal sealed class SafeEdge : Component
{
    /// <summary>
    /// Indices are 16 bits wide, so rows times corners has to stay within 65536; a shorter step
    /// makes more corners.
    /// </summary>
    private const float Step = 0.6f; // metres between two corners
    private const float Near = 3;
    private const float Far = 11;
    private const float Walker = 0.3f; // whoever stands on the line is half inside
    private const float Chest = 0.9f;
    private const float Beyond = 1;
    private const float Rise = 0.4f; // seconds

    // From outside to inside, then up from the line.
    private static readonly (float Inset, float Height, float Strength)[] rows =
        [(-0.15f, 0, 0), (0, 0, 0.6f), (0.1f, 0, 0.6f), (0.3f, 0, 0.25f), (1.4f, 0, 0), (0.05f, 0, 0.5f), (0.05f, 0.5f, 0)];
    private const int FirstOfFence = 5;

    private static readonly Colour colour = Colour.FromBytes(178, 255, 200);

    private readonly Mesh mesh = new() { Name = "edge of a safe area" };
    private MeshVertex[] vertices = [];
    private bool[] isInside = []; // another safe area begins there
    private MeshView view = null!;
    private float radius;
    private int corners;
    private float shown; // from 0 to 1
    private (Vector3, float) drawn;

    public static void Show(SphereCollider area)
    {
        if (!MainLoop.HasWindow || Scenes.FindFirst<TerrainView>()?.Terrain is not { } terrain)
            return;
        var middle = area.Transform.ToWorld(area.Centre);
        var body = new GameObject(nameof(SafeEdge));
        body.Transform.SetParent(area.Transform);
        body.Transform.Position = middle with { Y = terrain.HeightAt(middle.X, middle.Z) };
        body.Add<SafeEdge>().Lay(terrain, middle, area.Radius + Walker);
    }

    private void Lay(Terrain terrain, Vector3 middle, float reach)
    {
        radius = reach;
        corners = (int)(MathF.Tau * reach / Step);
        vertices = new MeshVertex[rows.Length * corners];
        isInside = new bool[corners];
        var indices = new List<ushort>();
        for (var corner = 0; corner < corners; corner++)
        {
            var (sine, cosine) = MathF.SinCos(corner * MathF.Tau / corners);
            var way = new Vector3(sine, 0, cosine);
            // On a slope a ball ends sooner.
            var rise = terrain.HeightAt(middle.X + sine * reach, middle.Z + cosine * reach) + Chest - middle.Y;
            // With a reach of 10 and a rise of 6 the line lies 8 metres out. Where the rise
            // exceeds the reach the difference is negative, and the edge falls to the middle
            // instead of becoming NaN.
            var edge = MathF.Sqrt(MathF.Max(0, reach * reach - rise * rise));
            var outside = middle + way * (edge + Beyond);
            isInside[corner] = SafeArea.IsAt(outside with { Y = terrain.HeightAt(outside.X, outside.Z) + Chest });
            for (var row = 0; row < rows.Length; row++)
            {
                vertices[row * corners + corner].Position = way * (edge - rows[row].Inset) + new Vector3(0, rows[row].Height, 0);
                // Each row is joined to the one before it. The outermost has none, and the fence
                // begins anew, or a sheet would run from 1.4 metres inside back to its foot.
                if (row is 0 or FirstOfFence)
                    continue;
                var (outer, next) = ((row - 1) * corners + corner, (row - 1) * corners + (corner + 1) % corners);
                foreach (var index in (ReadOnlySpan<int>)[outer, outer + corners, next + corners, outer, next + corners, next])
                    indices.Add((ushort)index);
            }
        }
        mesh.Set(vertices, [.. indices]);
        view = GameObject.Add<MeshView>();
        (view.CastsShadow, view.FollowsGround, view.IsForcedOff) = (false, true, true);
        view.Show(mesh);
    }

    protected override void OnLateFrame()
    {
        var player = GameInstance.PlayingCharacterEntity;
        var isNear = player.Exists() && MathF.Abs(MapPlane.Along(player.EntityTransform.Position - Transform.Position).Length() - radius) < Far;
        // Runs before the return below, or a hidden edge could never begin to show. Clamped, it
        // reaches exactly 0, which the next line tests.
        shown = Math.Clamp(shown + (PlayersFight.Place is not null ? 1 : -1) * Time.Delta / Rise, 0, 1);
        view.IsForcedOff = !isNear || shown == 0;
        if (view.IsForcedOff)
            return;
        var place = MapPlane.Along(player!.EntityTransform.Position - Transform.Position);
        // Here shown is above 0, so the first visible frame differs from the empty drawn and is
        // painted.
        if (drawn == (place, shown))
            return;
        drawn = (place, shown);
        for (var corner = 0; corner < corners; corner++)
        {
            // Measured from the outermost row for the whole corner: full up to 3 metres, half at
            // 7, nothing from 11.
            var distance = Vector3.Distance(vertices[corner].Position, place);
            var strength = isInside[corner] ? 0 : shown * Math.Clamp((Far - distance) / (Far - Near), 0, 1);
            for (var row = 0; row < rows.Length; row++)
                vertices[row * corners + corner].Colour = colour.WithAlpha(strength * rows[row].Strength).ToBytes();
        }
        mesh.MarkChanged();
    }
}
