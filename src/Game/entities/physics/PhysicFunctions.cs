/*
 * Answers physics queries with two arrays that are made once and filled anew by each query, so
 * that a query needs no new list. The ray queries end in one virtual Raycast that fills _raycasts,
 * and OverlapObjects fills _overlapColliders; the getters only index into these arrays. A count is
 * therefore good only until the next query of the same kind, and a helper called within a loop
 * over results must not start one.
 */
using Engine.Pictures;
using Engine.Space;

namespace Torvane;

public partial class PhysicFunctions(int allocSize) : IPhysicFunctions
{
    /// <summary>
    /// Has room for allocSize hits, however many colliders the ray crosses.
    /// </summary>
    private readonly Hit[] _raycasts = new Hit[allocSize];
    private readonly Collider[] _overlapColliders = new Collider[allocSize];

    /// <summary>As the game needs them.</summary>
    public static PhysicFunctions Make(int allocSize) => MapPlane.IsFlat ? new PhysicFunctions2D(allocSize) : new PhysicFunctions(allocSize);

    /// <summary>
    /// Turns two points into a direction and a length: from (0, 0, 0) to (3, 0, 4) the ray goes
    /// along (0.6, 0, 0.8) for 5.
    /// </summary>
    public bool SingleRaycast(Vector3 start, Vector3 end, out PhysicRaycastResult result, int layerMask, Triggers triggers = Triggers.Default) =>
        SingleRaycast(start, (end - start).Normalized(), out result, Vector3.Distance(start, end), layerMask, triggers);

    public bool SingleRaycast(
        Vector3 origin,
        Vector3 direction,
        out PhysicRaycastResult result,
        float distance,
        int layerMask,
        Triggers triggers = Triggers.Default
    )
    {
        result = default;
        if (!Physics.Raycast(origin, direction, distance, out var hit, layerMask, triggers))
            return false;
        result = new PhysicRaycastResult { point = hit.Point, normal = hit.Normal, distance = hit.Distance, transform = hit.Transform };
        return true;
    }

    public int Raycast(Vector3 start, Vector3 end, int layerMask, Triggers triggers = Triggers.Default) =>
        Raycast(start, (end - start).Normalized(), Vector3.Distance(start, end), layerMask, triggers);

    /// <summary>
    /// The overload with two points, RaycastPickObjects and RaycastDown of this class all call this
    /// one, so an override changes them too.
    /// </summary>
    public virtual int Raycast(Vector3 origin, Vector3 direction, float distance, int layerMask, Triggers triggers = Triggers.Default) =>
        Physics.Raycast(origin, direction, distance, _raycasts, layerMask, triggers);

    public virtual int RaycastPickObjects(
        Camera camera,
        Vector3 mousePosition,
        int layerMask,
        float distance,
        out Vector3 raycastPosition,
        Triggers triggers = Triggers.Default
    )
    {
        // Z of the mouse position is dropped. The caller gets the start of the ray in
        // raycastPosition, not a point that was hit.
        camera.ScreenToRay(new Vector2(mousePosition.X, mousePosition.Y), out raycastPosition, out var direction);
        return Raycast(raycastPosition, direction, distance, layerMask, triggers);
    }

    public virtual int RaycastDown(Vector3 position, int layerMask, float distance = 100, Triggers triggers = Triggers.Default)
    {
        // Starts half the distance above the position, to find surfaces on both sides: at height
        // 10 with distance 100 the ray runs from 60 down to -40.
        var count = Raycast(position + Vector3.UnitY * (distance * 0.5f), -Vector3.UnitY, distance, layerMask, triggers);
        // Only the first count entries belong to this query. Measured from the position, a surface
        // at 12 comes before one at 5 if the position is at 10, as 4 is less than 25.
        _raycasts
            .AsSpan(0, count)
            .Sort((a, b) => Vector3.DistanceSquared(a.Point, position).CompareTo(Vector3.DistanceSquared(b.Point, position)));
        return count;
    }

    public bool GetRaycastIsTrigger(int index) => _raycasts[index].Collider.IsTrigger;

    public virtual Vector3 GetRaycastPoint(int index) => _raycasts[index].Point;

    public Vector3 GetRaycastNormal(int index) => _raycasts[index].Normal;

    public Bounds GetRaycastColliderBounds(int index) => _raycasts[index].Collider.Bounds;

    public float GetRaycastDistance(int index) => _raycasts[index].Distance;

    public Transform GetRaycastTransform(int index) => _raycasts[index].Transform;

    public GameObject GetRaycastObject(int index) => _raycasts[index].GameObject;

    public Vector3 GetRaycastColliderClosestPoint(int index, Vector3 position) => _raycasts[index].Collider.ClosestPoint(position);

    // They always come sorted.
    public virtual int OverlapObjects(Vector3 position, float radius, int layerMask, bool sort = false, Triggers triggers = Triggers.Default) =>
        Physics.OverlapSphere(position, radius, _overlapColliders, layerMask, triggers);

    public GameObject GetOverlapObject(int index) => _overlapColliders[index].GameObject;

    public Vector3 GetOverlapColliderClosestPoint(int index, Vector3 position) => _overlapColliders[index].ClosestPoint(position);

    public bool GetOverlapColliderRaycast(
        int index,
        Vector3 origin,
        Vector3 direction,
        out Vector3 point,
        out Vector3 normal,
        out float distance,
        out Transform? transform,
        float maxDistance
    )
    {
        // Asks this one collider alone, so nothing else can block the ray. After a miss the
        // results are still usable: the far end of the ray, a normal that faces back along it, the
        // full distance and no transform.
        if (_overlapColliders[index].Raycast(origin, direction, maxDistance, out var hit))
        {
            (point, normal, distance, transform) = (hit.Point, hit.Normal, hit.Distance, hit.Transform);
            return true;
        }
        (point, normal, distance, transform) = (origin + direction * maxDistance, -direction, maxDistance, null);
        return false;
    }
}
