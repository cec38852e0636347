using Engine.Space;

namespace Torvane;

// For flat games, whose things stand at z 0. Two of them are called 3D all the same.
public static partial class PhysicUtils
{
    private const float Depth = 50; // boxes reach through everything that could stand there

    public static int SortedOverlapCircleNonAlloc(Vector3 position, float distance, Collider[] colliders, int layerMask) =>
        Physics.OverlapSphere(position with { Z = 0 }, distance, colliders, layerMask);

    public static int SortedRaycastNonAlloc2D(Vector2 origin, Vector2 direction, Hit[] hits, float distance, int layerMask) =>
        Physics.Raycast(new Vector3(origin, 0), new Vector3(direction, 0), distance, hits, layerMask);

    public static int SortedCastNonNonAlloc3D(Vector2 origin, float radius, Vector2 direction, Hit[] hits, float distance, int layerMask) =>
        Physics.SphereCast(new Vector3(origin, 0), radius, new Vector3(direction, 0), distance, hits, layerMask);

    /// <summary>The angle is in degrees.</summary>
    public static int SortedBoxCastNonAlloc3D(Vector2 origin, Vector2 size, float angle, Vector2 direction, Hit[] hits, float distance, int layerMask) =>
        Physics.BoxCast(
            new Vector3(origin, 0), new Vector3(size / 2, Depth), Angles.FromEuler(0, 0, angle), new Vector3(direction, 0), distance, hits, layerMask);

    public static int SortedLinecastNonAlloc2D(Vector2 start, Vector2 end, Hit[] hits, int layerMask) =>
        SortedRaycastNonAlloc2D(start, end - start, hits, Vector2.Distance(start, end), layerMask);
}
