using System.Numerics;

namespace Engine.Pictures;

/// <summary>The level ground below everything with a <see cref="Footing"/>, and where other things stand.</summary>
internal sealed class Terraces
{
    // Whatever is lower than this stands on the ground, or reaches into it.
    private const float Foot = 0.6f;

    private const float OutOfReach = 4; // birds, and what hangs somewhere
    private const float Large = 5;
    private const float High = 2.4f; // half of it
    private const float UpperPart = 0.4f; // of half its height, over its middle
    private const float BesideLarge = 1.5f; // boughs would reach into it
    private const float BesideFoot = 0.1f;
    private const float BeforeEntrance = 2.5f;
    private const float Walkable = 0.9f; // half of the width
    private const float Crossing = 2.5f; // half of the length

    // Thousands of trees ask for the things around them.
    private const float Field = 8;
    private const float ThickestTrunk = 2;

    private readonly List<Terrace> all = [];
    private readonly Dictionary<(int Column, int Row), List<(Footprint Thing, float Room, Footprint? Foot, bool IsRock)>> things = [];
    private readonly List<Footprint> large = [];
    private readonly List<Footprint> crossings = [];
    private readonly List<(Footprint Foot, float Top)> sights = [];
    private readonly Outlook[] outlooks;

    public Terraces(Terrain terrain, Func<float, float, float> heightAt)
    {
        var grounds = terrain.places.SelectMany(place => place.GetAllInChildren<OnGround>(true)).ToList();
        Parallel.ForEach(grounds.SelectMany(ground => ground.GameObject.GetAllInChildren<ModelView>(true)).Select(view => view.Model).Distinct(), model => _ = model?.Mesh);
        foreach (var ground in grounds)
        {
            foreach (var child in ground.Transform.Children)
            {
                if (child.GameObject.Get<ModelView>()?.Model is not { } model)
                {
                    AddPartsOf(child);
                    continue;
                }
                AddThing(child, model);
                if (child.GameObject.Get<Footing>() is not { } footing)
                    continue;
                all.Add(new Terrace(child, model.Mesh, footing, heightAt));
                if (footing.Doors.Count > 0)
                {
                    Yards.Add(all[^1].Surround(0.45f));
                    Yards.Add(all[^1].Floor());
                }
                foreach (var door in footing.Doors)
                {
                    var own = new Vector3(door.X, 0, door.Y);
                    var way = Vector3.Transform(Math.Abs(door.X) > Math.Abs(door.Y) ? Vector3.UnitX * Math.Sign(door.X) : Vector3.UnitZ * Math.Sign(door.Y), child.Rotation);
                    Doors.Add((Flat(child.Position + Vector3.Transform(own * child.Scale.X, child.Rotation)), Flat(way)));
                }
            }
        }
        // Some have a height of their own, as piers do above the water.
        foreach (var view in terrain.places.SelectMany(place => place.GetAllInChildren<ModelView>(true)))
        {
            if (view.Model is not { } model || view.GameObject.GetInParent<OnGround>(true) is not null)
                continue;
            if (model.Trodden > 0)
                AddUsed(view.Transform, model);
            if (IsCrossing(view.Transform, model.Mesh, heightAt))
                crossings.Add(new Footprint(view.Transform, Flat(model.Mesh.Centre - model.Mesh.HalfSize), Flat(model.Mesh.Centre + model.Mesh.HalfSize), 0));
        }
        outlooks = [.. large.Where(thing => terrain.landmarks.Exists(place => thing.DistanceTo(place) < 1))
            .Select(thing => new Outlook(thing, terrain.shapes))];
    }

    /// <summary>The step before each, and the way out.</summary>
    public List<(Vector2 Place, Vector2 Way)> Doors { get; } = [];

    /// <summary>A trodden strip around each home, and trodden ground around whatever people use.</summary>
    public List<TerrainShape> Yards { get; } = [];

    /// <summary>What is large and high enough to walk towards, and how high above its ground one still sees much of it.</summary>
    public IReadOnlyList<(Footprint Foot, float Top)> Sights => sights;

    /// <summary>Whether something stands there that no tree should grow through, or a landmark that it would hide. Rock may stand before rock.</summary>
    public bool HasThing(Vector2 place, float trunk, bool isTall, bool isRock = false)
    {
        foreach (var outlook in outlooks)
        {
            if (isTall && outlook.Has(place))
                return true;
        }
        if (!things.TryGetValue(FieldOf(place), out var near))
            return false;
        foreach (var (thing, room, _, isOther) in near)
        {
            if (!(isRock && isOther) && thing.DistanceTo(place) <= trunk + room)
                return true;
        }
        return false;
    }

    /// <summary>Whether a tent, a fire, a bench or anything else that isn't large covers the ground there, or who uses it has trodden it: no grass comes up.</summary>
    public bool HasFoot(Vector2 place)
    {
        if (!things.TryGetValue(FieldOf(place), out var near))
            return false;
        foreach (var (_, _, foot, _) in near)
        {
            if (foot?.DistanceTo(place) < BesideFoot)
                return true;
        }
        return false;
    }

    /// <summary>Whether a tree or a bush there would stand in the way of whoever comes over a bridge or out of a door.</summary>
    public bool HaveEntrance(Vector2 place) =>
        crossings.Exists(crossing => crossing.DistanceTo(place) < BeforeEntrance) || Doors.Exists(door => Vector2.DistanceSquared(door.Place, place) < BeforeEntrance * BeforeEntrance);

    /// <summary>Whether a house, a ruin or anything else of that size is so near.</summary>
    public bool HasLarge(Vector2 place, float distance) => large.Exists(thing => thing.DistanceTo(place) < distance);

    // Some landmarks are put together from several models.
    private void AddPartsOf(Transform thing)
    {
        foreach (var part in thing.GameObject.GetAllInChildren<ModelView>(true))
        {
            if (part.Model is { } model)
                AddThing(part.Transform, model);
        }
    }

    private void AddThing(Transform part, Model model)
    {
        var thing = new Footprint(part, Flat(model.Mesh.Centre - model.Mesh.HalfSize), Flat(model.Mesh.Centre + model.Mesh.HalfSize), 0);
        var isLarge = model.Mesh.Radius * part.Scale.X >= Large;
        if (isLarge)
            large.Add(thing);
        if (isLarge && part.Position.Y + (model.Mesh.Centre.Y + UpperPart * model.Mesh.HalfSize.Y) * part.Scale.Y is var top && model.Mesh.HalfSize.Y * part.Scale.Y > High)
            sights.Add((thing, top));
        if (part.Position.Y + (model.Mesh.Centre.Y - model.Mesh.HalfSize.Y) * part.Scale.Y > OutOfReach)
            return;
        var foot = isLarge && model.Trodden == 0 ? null : FootOf(part, model);
        Add(thing, isLarge ? BesideLarge : 0, foot, isLarge && model.Trodden == 0 && PlantPoses.IsMostlyStone(model.Mesh));
        if (model.Trodden > 0 && foot is { } yard)
            Yards.Add(yard.ToYard());
    }

    private static bool IsCrossing(Transform part, Mesh mesh, Func<float, float, float> heightAt)
    {
        var (half, place) = (mesh.HalfSize * part.Scale, part.Position);
        return Math.Min(half.X, half.Z) > Walkable && Math.Max(half.X, half.Z) > Crossing && Math.Abs(place.Y - heightAt(place.X, place.Z)) < OutOfReach;
    }

    private void AddUsed(Transform part, Model model)
    {
        var yard = new Footprint(part, Flat(model.Mesh.Centre - model.Mesh.HalfSize), Flat(model.Mesh.Centre + model.Mesh.HalfSize), model.Trodden);
        Add(yard, 0, yard);
        Yards.Add(yard.ToYard());
    }

    // Nothing below a lamp that hangs.
    private static Footprint? FootOf(Transform part, Model model) =>
        FindFoot(model.Mesh, (Foot - part.Position.Y) / part.Scale.Y) is var (low, high) && low.X <= high.X ? new Footprint(part, low, high, model.Trodden) : null;

    // The ground that a mesh stands on, from the lowest to the highest x and z.
    private static (Vector2 Low, Vector2 High) FindFoot(Mesh mesh, float highest)
    {
        var (low, high) = (new Vector2(float.MaxValue), new Vector2(float.MinValue));
        foreach (var vertex in mesh.Vertices.AsSpan(0, mesh.VertexCount))
        {
            if (vertex.Position.Y > highest)
                continue;
            var corner = Flat(vertex.Position);
            (low, high) = (Vector2.Min(low, corner), Vector2.Max(high, corner));
        }
        return (low, high);
    }

    private void Add(Footprint thing, float room, Footprint? foot, bool isRock = false)
    {
        var reach = new Vector2(thing.Reach + room + ThickestTrunk);
        var (first, last) = (FieldOf(thing.Middle - reach), FieldOf(thing.Middle + reach));
        for (var column = first.Column; column <= last.Column; column++)
        {
            for (var row = first.Row; row <= last.Row; row++)
            {
                if (!things.TryGetValue((column, row), out var near))
                    things[(column, row)] = near = [];
                near.Add((thing, room, foot, isRock));
            }
        }
    }

    private static (int Column, int Row) FieldOf(Vector2 place) => ((int)MathF.Floor(place.X / Field), (int)MathF.Floor(place.Y / Field));

    private static Vector2 Flat(Vector3 place) => new(place.X, place.Z);

    public bool Cover(Vector2 place, float distance)
    {
        foreach (var terrace in all)
        {
            if (terrace.IsNear(place, distance) && terrace.DistanceTo(place) < distance)
                return true;
        }
        return false;
    }

    /// <summary>Neighbours share the ground between them, whichever comes first.</summary>
    public float Level(Vector2 place, float height)
    {
        var (weights, sum, wildness) = (0f, 0f, 1f);
        foreach (var terrace in all)
        {
            if (!terrace.IsNear(place, terrace.Soft) || terrace.ShareAt(place) is not (> 0 and var share))
                continue;
            var weight = share / (1.001f - share);
            (weights, sum, wildness) = (weights + weight, sum + weight * terrace.Height, wildness * (1 - share));
        }
        return weights == 0 ? height : height * wildness + sum / weights * (1 - wildness);
    }

    private readonly struct Terrace
    {
        private readonly Footprint foot;

        public Terrace(Transform thing, Mesh mesh, Footing footing, Func<float, float, float> heightAt)
        {
            var (low, high) = FindFoot(mesh, Foot);
            foot = new Footprint(thing, low, high, footing.Margin);
            var (sum, lowest, highest) = (0f, float.MaxValue, float.MinValue);
            for (var i = 0; i < 9; i++)
            {
                var spot = foot.At(new Vector2(i % 3 - 1, i / 3 - 1));
                var height = heightAt(spot.X, spot.Y);
                (sum, lowest, highest) = (sum + height, Math.Min(lowest, height), Math.Max(highest, height));
            }
            Height = sum / 9;
            // The steeper the slope, the longer the bank.
            Soft = footing.Bank > 0 ? footing.Bank : 2 + (highest - lowest) * 1.3f;
        }

        public float Height { get; }

        /// <summary>Over how many metres it runs out.</summary>
        public float Soft { get; }

        public bool IsNear(Vector2 place, float distance) => foot.IsNear(place, distance);

        public float DistanceTo(Vector2 place) => foot.DistanceTo(place);

        public TerrainShape Surround(float width) => foot.ToRing(new Vector2(0.92f), width);

        /// <summary>Bare earth below a house: one sees it while that vanishes before the camera.</summary>
        public TerrainShape Floor() => foot.ToFloor();

        public float ShareAt(Vector2 place) => Numbers.Smooth(1 - DistanceTo(place) / Soft);
    }
}
