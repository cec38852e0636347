using System.Numerics;

namespace Engine.Pictures;

/// <summary>A few flat stones before each door, where most feet tread.</summary>
internal static class DoorSlabs
{
    private const float Length = 2;
    private const float Width = 1.15f;
    private const float RowLength = 0.62f;
    private const float Steepest = 0.3f; // metres on all of it: what is steeper has steps of its own

    private static readonly List<Colour> colours = [Colour.Parse("#8f8572"), Colour.Parse("#988d79"), Colour.Parse("#857b6a")]; // darker on a dusty yard each would be a hole

    /// <summary>Each with the place at which it lies.</summary>
    public static IEnumerable<(Mesh Mesh, Vector3 Place)> Make(Terrain terrain)
    {
        foreach (var (door, way) in terrain.Doors)
        {
            var end = door + way * Length;
            if (!terrain.IsBarren(end) && !terrain.Paved.Exists(bed => bed.IsWithin(end, bed.radius + Width)) && Math.Abs(terrain.HeightAt(door.X, door.Y) - terrain.HeightAt(end.X, end.Y)) < Steepest)
                yield return StoneWayMesh.Make(terrain, new StoneWayRows(terrain, [door, end], Width, RowLength), colours, hasCopings: false);
        }
    }
}
