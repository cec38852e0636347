using System.Numerics;
using System.Runtime.CompilerServices;

namespace Engine.Pictures;

/// <summary>The ground that something covers: as long and as wide as it is, and turned with it.</summary>
internal readonly struct Footprint
{
    private readonly Vector2 half;
    private readonly Vector2 across;

    /// <summary>From the lowest to the highest x and z of the thing's own mesh.</summary>
    public Footprint(Transform thing, Vector2 low, Vector2 high, float margin)
        : this(thing.Position, thing.Rotation, thing.Scale.X, low, high, margin)
    {
    }

    public Footprint(in PlantPlace plant, Mesh mesh, float margin = 0)
        : this(plant.Position, Quaternion.CreateFromAxisAngle(Vector3.UnitY, plant.Yaw * MathF.PI / 180), plant.Scale, Low(mesh), Low(mesh) + 2 * new Vector2(mesh.HalfSize.X, mesh.HalfSize.Z), margin)
    {
    }

    private Footprint(Vector3 place, Quaternion rotation, float scale, Vector2 low, Vector2 high, float margin)
    {
        var way = Vector3.Transform(Vector3.UnitX, rotation);
        across = Vector2.Normalize(new Vector2(way.X, way.Z));
        half = (high - low) / 2 * scale + new Vector2(margin);
        Middle = new Vector2(place.X, place.Z);
        Middle = FromOwn((low + high) / 2 * scale);
    }

    public Vector2 Middle { get; }

    /// <summary>Nothing of it is farther from its middle.</summary>
    public float Reach => half.X + half.Y;

    /// <summary>From -1 to 1 in both directions.</summary>
    public Vector2 At(Vector2 share) => FromOwn(share * half);

    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    public bool IsNear(Vector2 place, float distance) => Vector2.DistanceSquared(place, Middle) < (Reach + distance) * (Reach + distance);

    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    public float DistanceTo(Vector2 place) => Vector2.Max(Vector2.Abs(ToOwn(place)) - half, Vector2.Zero).Length();

    /// <summary>Ground that is as long and as wide, and that feet have bared.</summary>
    public TerrainShape ToYard()
    {
        var (width, length) = (Math.Min(half.X, half.Y), Math.Abs(half.X - half.Y));
        var way = (half.X > half.Y ? across : new Vector2(-across.Y, across.X)) * length;
        return new TerrainShape { kind = TerrainShapeKind.Path, radius = width, at = [Middle - way, Middle + way] };
    }

    /// <summary>A way around its middle.</summary>
    /// <param name="share">How far from the middle to its edges.</param>
    public TerrainShape ToRing(Vector2 share, float width)
    {
        var aside = share with { Y = -share.Y };
        return new TerrainShape { kind = TerrainShapeKind.Path, radius = width, at = [At(-share), At(aside), At(share), At(-aside), At(-share)] };
    }

    /// <summary>All of it but for the tips of its corners.</summary>
    public TerrainShape ToFloor()
    {
        var width = Math.Min(half.X, half.Y) / 2;
        return ToRing(Vector2.One - new Vector2(width) / half, width);
    }

    private static Vector2 Low(Mesh mesh) => new(mesh.Centre.X - mesh.HalfSize.X, mesh.Centre.Z - mesh.HalfSize.Z);

    private Vector2 ToOwn(Vector2 place)
    {
        var way = place - Middle;
        return new Vector2(Vector2.Dot(way, across), Vector2.Dot(way, new Vector2(-across.Y, across.X)));
    }

    private Vector2 FromOwn(Vector2 own) => Middle + across * own.X + new Vector2(-across.Y, across.X) * own.Y;
}
