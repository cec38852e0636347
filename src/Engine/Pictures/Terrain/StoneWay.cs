using System.Numerics;

namespace Engine.Pictures;

/// <summary>Slabs laid along a way: paving where the ground is level, and steps where it climbs.</summary>
public sealed class StoneWay : Component
{
    private const float RowLength = 0.56f;
    private const float Joins = 4;
    private const float Overgrown = 0.25f; // metres of its border

    private static readonly Colour dust = Colour.Parse("#968b7c");

    [Authored] private Terrain terrain = null!;

    /// <summary>x and z of its corners, in the scene.</summary>
    [Authored] private List<Vector2> way = [];

    [Authored] private float width = 2.4f;

    /// <summary>Beside its steps copings hold the slope.</summary>
    [Authored] private bool hasCopings;

    /// <summary>Each slab has one of them.</summary>
    [Authored] private List<Colour> colours = [Colour.Parse("#8b8376"), Colour.Parse("#968d7f"), Colour.Parse("#7f776c")];

    /// <summary>What the ground is like below it. Turf has grown over its border, and through no other stones.</summary>
    internal TerrainShape Bed => new() { kind = TerrainShapeKind.Path, at = way, radius = width / 2 - (hasCopings ? 0 : Overgrown), colour = dust, isPaved = true };

    protected override void OnCreated()
    {
        if (!MainLoop.HasWindow || way.Count < 2)
            return;
        var (mesh, origin) = StoneWayMesh.Make(terrain, new StoneWayRows(terrain, way, width, RowLength), colours, hasCopings, EndsInTheOpen(way[0]), EndsInTheOpen(way[^1]));
        var view = new GameObject("stones", GameObject).Add<MeshView>();
        view.Transform.Position = origin;
        view.CastsShadow = false;
        view.Show(mesh);
    }

    // And neither at another way with slabs nor at a door.
    private bool EndsInTheOpen(Vector2 end) =>
        !terrain.Paved.Exists(bed => !bed.at.SequenceEqual(way) && bed.IsWithin(end, bed.radius + Joins)) && !terrain.Doors.Any(door => Vector2.DistanceSquared(door.Place, end) < Joins * Joins);
}
