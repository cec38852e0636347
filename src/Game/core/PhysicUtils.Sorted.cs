/*
 * Passes overlap, ray, sphere and box queries to the engine, which writes into the caller's array
 * and returns how many entries it filled. The methods differ from the engine's mainly in argument
 * order: here the buffer comes before the distance. The comparers aren't used by these queries;
 * they are for callers that need to order colliders or hits by distance themselves.
 */
using Engine.Space;

namespace Torvane;

// Nearest first. That is how the engine answers; a buffer that is too small keeps the nearest.
public static partial class PhysicUtils
{
    /// <summary>By how far away the colliders' objects are, not their surfaces.</summary>
    public static int SortedOverlapSphereNonAlloc(
        Vector3 position, float distance, Collider[] colliders, int layerMask, Triggers queryTriggerInteraction = Triggers.Default) =>
        Physics.OverlapSphere(position, distance, colliders, layerMask, queryTriggerInteraction);

    public static int SortedRaycastNonAlloc3D(
        Vector3 origin, Vector3 direction, Hit[] hits, float distance, int layerMask, Triggers queryTriggerInteraction = Triggers.Default) =>
        Physics.Raycast(origin, direction, distance, hits, layerMask, queryTriggerInteraction);

    public static int SortedSphereCastNonAlloc3D(
        Vector3 origin, float radius, Vector3 direction, Hit[] hits, float distance, int layerMask, Triggers queryTriggerInteraction = Triggers.Default) =>
        Physics.SphereCast(origin, radius, direction, distance, hits, layerMask, queryTriggerInteraction);

    /// <summary>
    /// Takes half the size along each axis: a box of 2 by 2 by 4 is given as (1, 1, 2).
    /// </summary>
    public static int SortedBoxCastNonAlloc3D(
        Vector3 origin, Vector3 halfExtents, Vector3 direction, Hit[] hits, Quaternion orientation, float distance, int layerMask,
        Triggers queryTriggerInteraction = Triggers.Default) =>
        Physics.BoxCast(origin, halfExtents, orientation, direction, distance, hits, layerMask, queryTriggerInteraction);

    public readonly struct ColliderComparer(Vector3 position) : IComparer<Collider>
    {
        private readonly Vector3 position = position;

        /// <summary>
        /// Null entries would throw, so sort only the filled part of a buffer, not its empty rest.
        /// </summary>
        public int Compare(Collider? x, Collider? y) =>
            Vector3.Distance(position, x!.Transform.Position).CompareTo(Vector3.Distance(position, y!.Transform.Position));
    }

    public readonly struct RaycastHitComparer : IComparer<Hit>
    {
        public int Compare(Hit x, Hit y) => x.Distance.CompareTo(y.Distance);
    }

    /// <summary>For casts that begin elsewhere than at the point from which to measure.</summary>
    public readonly struct RaycastHitComparerCustomOrigin(Vector3 customOrigin) : IComparer<Hit>
    {
        private readonly Vector3 customOrigin = customOrigin;

        /// <summary>
        /// Measures to the hit point instead of using the hit's own distance. For a cast from x 0
        /// towards +x and a custom origin at x 10, a hit at x 8 is 2 away and comes before one at x
        /// 3, which is 7 away; RaycastHitComparer would order them the other way round.
        /// </summary>
        public int Compare(Hit x, Hit y) => Vector3.Distance(customOrigin, x.Point).CompareTo(Vector3.Distance(customOrigin, y.Point));
    }
}
