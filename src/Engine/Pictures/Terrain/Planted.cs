using System.Numerics;

namespace Engine.Pictures;

/// <summary>A plant or a stone as it is drawn.</summary>
/// <param name="Rise">Of the ground below its roots, which follow it.</param>
/// <param name="Bareness">0 to 1: how much of the ground around it is bare rock. <see cref="Hanging"/> for what hangs on that.</param>
internal readonly record struct Planted(Matrix4x4 Place, Colour Tint, Vector2 Rise, float Bareness)
{
    public const float Hanging = 2;
}
