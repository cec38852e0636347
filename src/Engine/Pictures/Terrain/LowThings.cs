using System.Numerics;

namespace Engine.Pictures;

/// <summary>Where logs, stumps and stones lie: ferns and flowers grow beside them, not through them.</summary>
internal sealed class LowThings
{
    private const float Cell = 4;
    private const float Highest = 0.7f; // half of it: what is higher and of wood is a tree, and stands on less than its boughs cover
    private const float Solid = 0.92f; // of its half size

    private readonly Dictionary<(int, int), List<(PlantPlace Place, Mesh Mesh)>> cells = [];

    public LowThings(Terrain terrain)
    {
        for (var i = 0; i < terrain.plants.Count; i++)
        {
            var kind = terrain.plants[i];
            foreach (var thing in kind.trunk > 0 ? kind.Grow(terrain, i) : [])
            {
                var mesh = kind.models[thing.Model].Mesh;
                if (mesh.Sway == 0 && (mesh.IsStony || mesh.HalfSize.Y < Highest))
                    Add(thing, mesh);
            }
        }
    }

    public bool Cover(Vector3 place)
    {
        if (!cells.TryGetValue((CellOf(place.X), CellOf(place.Z)), out var near))
            return false;
        foreach (var (thing, mesh) in near)
        {
            var away = Vector3.Transform(place - thing.Position, Quaternion.CreateFromAxisAngle(Vector3.UnitY, -thing.Yaw * MathF.PI / 180)) / thing.Scale - mesh.Centre;
            if (Math.Abs(away.X) < mesh.HalfSize.X * Solid && Math.Abs(away.Z) < mesh.HalfSize.Z * Solid)
                return true;
        }
        return false;
    }

    private void Add(PlantPlace thing, Mesh mesh)
    {
        var reach = (mesh.HalfSize.Length() + mesh.Centre.Length()) * thing.Scale;
        for (var x = CellOf(thing.Position.X - reach); x <= CellOf(thing.Position.X + reach); x++)
        {
            for (var z = CellOf(thing.Position.Z - reach); z <= CellOf(thing.Position.Z + reach); z++)
            {
                if (!cells.TryGetValue((x, z), out var cell))
                    cells[(x, z)] = cell = [];
                cell.Add((thing, mesh));
            }
        }
    }

    private static int CellOf(float along) => (int)MathF.Floor(along / Cell);
}
