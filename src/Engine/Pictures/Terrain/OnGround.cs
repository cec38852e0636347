using System.Numerics;

namespace Engine.Pictures;

/// <summary>Sets its children down on the ground: their authored height is that above it.</summary>
public sealed class OnGround : Component
{
    [Authored] private Terrain terrain = null!;

    protected override void OnCreated()
    {
        foreach (var child in Transform.Children)
        {
            var place = child.Position;
            child.Position = place with { Y = place.Y + terrain.HeightAt(place.X, place.Z) };
        }
    }
}
