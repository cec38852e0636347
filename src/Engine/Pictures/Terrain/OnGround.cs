using System.Numerics;

namespace Engine.Pictures;

/// <summary>Sets its children down on the ground: their authored height is that above it.</summary>
public sealed class OnGround : Component
{
    // In its own sizes: farther away a thing has a few pixels.
    private const float SeenFrom = 75;
    private const float LeastSeenFrom = 45;

    [Authored] private Terrain terrain = null!;

    /// <summary>Tents and carts lean with the slope, houses and towers stand upright.</summary>
    [Authored] private bool leans;

    public Terrain Terrain => terrain;

    internal Quaternion FindLean(Vector3 place)
    {
        if (!leans)
            return Quaternion.Identity;
        var normal = terrain.NormalAt(place.X, place.Z);
        var axis = Vector3.Cross(Vector3.UnitY, normal);
        return axis.Length() < 1e-4f ? Quaternion.Identity : Quaternion.CreateFromAxisAngle(Vector3.Normalize(axis), MathF.Acos(Math.Min(1, normal.Y)));
    }

    protected override void OnCreated()
    {
        foreach (var child in Transform.Children)
        {
            var place = child.Position;
            child.Position = place with { Y = place.Y + terrain.HeightAt(place.X, place.Z) };
            child.Rotation = FindLean(place) * child.Rotation;
            if (child.GameObject.Get<ModelView>() is { Model: { } model, Visible: 0 } view && MainLoop.HasWindow)
                view.Visible = Math.Max(LeastSeenFrom, 2 * model.Mesh.Radius * child.LocalScale.X * SeenFrom);
        }
    }
}
