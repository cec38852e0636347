using Engine.Space;

namespace Torvane;

/// <summary>Learns the ways over a map a little in each frame, outwards from where players come in. Else a first long way would hold up the picture.</summary>
internal sealed class GroundPreparation
{
    private const float Step = 16;

    private readonly Queue<Bounds> areas;

    public GroundPreparation(BaseMapInfo map)
    {
        var size = new Vector3(map.MinimapBoundsWidth, 0, map.MinimapBoundsLength);
        var centre = map.MinimapPosition;
        var found = new List<Bounds>();
        for (var x = -size.X / 2; x < size.X / 2; x += Step)
        {
            for (var z = -size.Z / 2; z < size.Z / 2; z += Step)
                found.Add(new Bounds(centre + new Vector3(x + Step / 2, 0, z + Step / 2), Vector3.One));
        }
        areas = new(found.OrderBy(area => Vector3.DistanceSquared(area.Centre, map.StartPosition)));
    }

    public void Continue()
    {
        if (areas.TryDequeue(out var area))
            Navigation.Prepare(area);
    }
}
