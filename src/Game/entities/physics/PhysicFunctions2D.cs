/*
 * Flattens rays, sphere centres and hit points to z 0 and leaves the search and the buffers to the
 * base class. Looking down means looking along z here, and picking is that same query at the point
 * under the pointer.
 */
using Engine.Pictures;
using Engine.Space;

namespace Torvane;

/// <summary>For flat games: whatever is asked is asked about z 0, where everything stands.</summary>
public partial class PhysicFunctions2D(int allocSize) : PhysicFunctions(allocSize)
{
    private const float Depth = 50;

    public override int Raycast(Vector3 origin, Vector3 direction, float distance, int layerMask, Triggers triggers = Triggers.Default) =>
        base.Raycast(origin with { Z = 0 }, direction with { Z = 0 }, distance, layerMask, triggers);

    /// <summary>All that lies under the pointer.</summary>
    public override int RaycastPickObjects(
        Camera camera,
        Vector3 mousePosition,
        int layerMask,
        float distance,
        out Vector3 raycastPosition,
        Triggers triggers = Triggers.Default
    )
    {
        raycastPosition = MapPlane.PointAt(camera, mousePosition);
        return RaycastDown(raycastPosition, layerMask, distance, triggers);
    }

    /// <summary>
    /// Runs from z -50 to 50, whatever distance is given. It must call the base Raycast, since the
    /// override here would set the z of the direction to 0 and leave it no direction at all.
    /// </summary>
    public override int RaycastDown(Vector3 position, int layerMask, float distance = 100, Triggers triggers = Triggers.Default) =>
        base.Raycast(position with { Z = -Depth }, Vector3.UnitZ, 2 * Depth, layerMask, triggers);

    public override Vector3 GetRaycastPoint(int index) => base.GetRaycastPoint(index) with { Z = 0 };

    public override int OverlapObjects(Vector3 position, float radius, int layerMask, bool sort = false, Triggers triggers = Triggers.Default) =>
        base.OverlapObjects(position with { Z = 0 }, radius, layerMask, sort, triggers);
}
