using System.Numerics;

namespace Engine.Pictures;

/// <summary>Where logs, stumps and stones lie, just as they are drawn: ferns and flowers grow beside them, not through them.</summary>
internal sealed class LowThings
{
    private const float Cell = 4;
    private const float Highest = 0.7f; // half of it: what is higher and of wood is a tree, and stands on less than its boughs cover
    private const float Shown = 0.04f; // metres above the ground: what it nearly covers is no stone
    private const float MostRoom = 0.4f;

    private readonly Dictionary<(int, int), List<Thing>> cells = [];

    public LowThings(Terrain terrain)
    {
        var found = new List<Thing>[terrain.plants.Count];
        Parallel.For(0, found.Length, i => found[i] = Find(terrain, terrain.plants[i], i));
        foreach (var thing in found.SelectMany(things => things))
        {
            Lying.Add(thing);
            if (thing.IsInWay)
                Add(thing);
        }
    }

    public List<Thing> Stones { get; } = [];

    /// <summary>All that darkens the ground on which it lies, with twigs through which ferns may grow.</summary>
    public List<Thing> Lying { get; } = [];

    /// <summary>Ground that whoever used one of them has bared.</summary>
    public List<TerrainShape> Yards { get; } = [];

    /// <summary>Whether something lies above the ground there, or so near to it.</summary>
    public bool Cover(Vector3 place, float room = 0)
    {
        room = Math.Min(room, MostRoom);
        if (!cells.TryGetValue((CellOf(place.X), CellOf(place.Z)), out var near))
            return false;
        foreach (var thing in near)
        {
            if (Vector2.DistanceSquared(thing.Middle, new Vector2(place.X, place.Z)) > (thing.Reach + room) * (thing.Reach + room))
                continue;
            if (thing.Yard?.DistanceTo(new Vector2(place.X, place.Z)) <= 0 || thing.Covers(place) || room > 0
                && (thing.Covers(place + Vector3.UnitX * room) || thing.Covers(place - Vector3.UnitX * room)
                    || thing.Covers(place + Vector3.UnitZ * room) || thing.Covers(place - Vector3.UnitZ * room)))
                return true;
        }
        return false;
    }

    /// <summary>Metres that stones and logs rise above the ground there; 0 where none lies.</summary>
    public float HeightOver(Vector3 ground)
    {
        var height = 0f;
        if (!cells.TryGetValue((CellOf(ground.X), CellOf(ground.Z)), out var near))
            return height;
        foreach (var thing in near)
        {
            if (Vector2.DistanceSquared(thing.Middle, new Vector2(ground.X, ground.Z)) < thing.Reach * thing.Reach)
                height = Math.Max(height, thing.HeightOver(ground) * thing.Size);
        }
        return height;
    }

    internal static List<Thing> Find(Terrain terrain, TerrainPlants plants, int line)
    {
        var things = new List<Thing>();
        var tops = plants.models.ConvertAll(model => Lies(model.Mesh) ? new MeshTops(model.Mesh) : null);
        if (tops.TrueForAll(top => top is null))
            return things;
        var poses = new PlantPoses(terrain, plants);
        foreach (var grown in plants.Grow(terrain, line))
        {
            if (tops[grown.Model] is not { } top || poses.Find(grown) is not var (place, stand, _) || !Matrix4x4.Invert(stand, out var back))
                continue;
            var mesh = plants.models[place.Model].Mesh;
            var middle = Vector3.Transform(mesh.Centre, stand);
            var trodden = plants.models[place.Model].Trodden;
            Footprint? yard = trodden > 0 ? new Footprint(place, mesh, trodden) : null;
            things.Add(new Thing(new Vector2(middle.X, middle.Z), mesh.Radius * Math.Max(place.Scale, stand.M22) + trodden, back, top, mesh.IsStony, mesh.IsStony || plants.trunk > 0, yard, stand.M22));
        }
        return things;
    }

    private static bool Lies(Mesh mesh) => mesh.Sway == 0 && (mesh.IsStony || mesh.HalfSize.Y < Highest);

    private void Add(Thing thing)
    {
        if (thing.IsStone)
            Stones.Add(thing);
        if (thing.Yard is { } yard)
            Yards.Add(yard.ToYard());
        var reach = thing.Reach + MostRoom;
        for (var x = CellOf(thing.Middle.X - reach); x <= CellOf(thing.Middle.X + reach); x++)
        {
            for (var z = CellOf(thing.Middle.Y - reach); z <= CellOf(thing.Middle.Y + reach); z++)
            {
                if (!cells.TryGetValue((x, z), out var cell))
                    cells[(x, z)] = cell = [];
                cell.Add(thing);
            }
        }
    }

    private static int CellOf(float along) => (int)MathF.Floor(along / Cell);

    internal sealed record Thing(Vector2 Middle, float Reach, Matrix4x4 ToOwn, MeshTops Tops, bool IsStone, bool IsInWay, Footprint? Yard, float Size)
    {
        /// <summary>How much of it one sees above that place of the ground, in its own size; 0 or less where there is none of it.</summary>
        public float HeightOver(Vector3 ground)
        {
            var own = Vector3.Transform(ground, ToOwn);
            return Tops.At(own.X, own.Z) - own.Y - Shown;
        }

        public bool Covers(Vector3 ground) => HeightOver(ground) > 0;
    }
}
