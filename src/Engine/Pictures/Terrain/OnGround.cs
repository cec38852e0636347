using System.Numerics;

namespace Engine.Pictures;

/// <summary>Sets its children down on the ground: their authored height is that above it.</summary>
public sealed class OnGround : Component
{
    // In its own sizes: farther away a thing has a few pixels.
    private const float SeenFrom = 75;
    private const float LeastSeenFrom = 45;

    // What is smaller leans by itself, or one side of it would hang in the air.
    private const float Small = 1;
    private const float Lying = 0.3f;

    private const float Slope = 0.985f; // on gentler ground a stone shows no underside

    [Authored] private Terrain terrain = null!;

    /// <summary>Tents and carts lean with the slope, houses and towers stand upright. Boulders lean anyway.</summary>
    [Authored] private bool leans;

    public Terrain Terrain => terrain;

    /// <summary>Its place says how high above the ground it belongs.</summary>
    public void SetDown(Transform thing)
    {
        var place = thing.Position;
        thing.Position = place with { Y = place.Y + terrain.HeightAt(place.X, place.Z) };
        thing.Rotation = FindLean(thing, place) * thing.Rotation;
        if (place.Y < Lying && terrain.NormalAt(place.X, place.Z).Y < Slope && FindRock(thing) is { } rock)
            thing.Position -= Vector3.UnitY * new BuriedFoot(rock).FindGap(terrain, thing.ToMatrix(), Vector2.Zero);
    }

    internal Quaternion FindLean(Transform thing, Vector3 place)
    {
        if (!leans && !IsSmall(thing, place.Y) && !IsLow(FindRock(thing)))
            return Quaternion.Identity;
        var normal = terrain.NormalAt(place.X, place.Z);
        var axis = Vector3.Cross(Vector3.UnitY, normal);
        return axis.Length() < 1e-4f ? Quaternion.Identity : Quaternion.CreateFromAxisAngle(Vector3.Normalize(axis), MathF.Acos(Math.Min(1, normal.Y)));
    }

    protected override void OnCreated()
    {
        foreach (var child in Transform.Children)
        {
            SetDown(child);
            if (child.GameObject.Get<ModelView>() is { Model: { } model, Visible: 0 } view && MainLoop.HasWindow)
                view.Visible = Math.Max(LeastSeenFrom, 2 * model.Mesh.Radius * child.LocalScale.X * SeenFrom);
        }
    }

    // A boulder that stood upright would jut out of the slope below it. Standing stones do.
    private static bool IsLow(Mesh? rock) => rock is not null && rock.Centre.Y + rock.HalfSize.Y < 1.1f * Math.Max(rock.HalfSize.X, rock.HalfSize.Z);

    private static Mesh? FindRock(Transform thing) =>
        thing.GameObject.Get<ModelView>()?.Model is { } model && model.AllShapes.All(shape => shape.kind == ShapeKind.Rock) ? model.Mesh : null;

    // Barrels, fires and benches, but nobody who lives.
    private static bool IsSmall(Transform thing, float height) =>
        MathF.Abs(height) < Lying && thing.GameObject.Get<ClipPlayer>() is null
        && thing.GameObject.Get<ModelView>()?.Model is { bones.Count: 0 } model && model.Mesh.Radius * thing.LocalScale.X < Small;
}
