/*
 * Sends rays and spheres into the physics world and lets the caller read the answers by index. A
 * query such as Raycast, RaycastDown or OverlapObjects returns a count, and the getters then take
 * an index from 0 up to one less than that count. Rays and overlaps are read through separate
 * getters, so an index from one kind means nothing to the other. SingleRaycast stands apart: it
 * hands its one hit straight to the caller.
 */
using Engine.Pictures;
using Engine.Space;

namespace Torvane;

/// <summary>Queries into buffers of their own: what one of them found holds until the next of its kind.</summary>
public partial interface IPhysicFunctions
{
    bool SingleRaycast(Vector3 start, Vector3 end, out PhysicRaycastResult result, int layerMask, Triggers triggers = Triggers.Default);

    bool SingleRaycast(
        Vector3 origin,
        Vector3 direction,
        out PhysicRaycastResult result,
        float distance,
        int layerMask,
        Triggers triggers = Triggers.Default
    );

    int Raycast(Vector3 start, Vector3 end, int layerMask, Triggers triggers = Triggers.Default);

    int Raycast(Vector3 origin, Vector3 direction, float distance, int layerMask, Triggers triggers = Triggers.Default);

    int RaycastPickObjects(
        Camera camera,
        Vector3 mousePosition,
        int layerMask,
        float distance,
        out Vector3 raycastPosition,
        Triggers triggers = Triggers.Default
    );

    /// <summary>The surface nearest to the position comes first, above or below it.</summary>
    int RaycastDown(Vector3 position, int layerMask, float distance = 100, Triggers triggers = Triggers.Default);

    /// <summary>
    /// Like the other getters for rays, it reads what the latest ray query found, so read all you
    /// need before you cast again, also by way of RaycastDown or RaycastPickObjects.
    /// </summary>
    bool GetRaycastIsTrigger(int index);

    Vector3 GetRaycastPoint(int index);

    Vector3 GetRaycastNormal(int index);

    Bounds GetRaycastColliderBounds(int index);

    float GetRaycastDistance(int index);

    Transform GetRaycastTransform(int index);

    GameObject GetRaycastObject(int index);

    Vector3 GetRaycastColliderClosestPoint(int index, Vector3 position);

    int OverlapObjects(Vector3 position, float radius, int layerMask, bool sort = false, Triggers triggers = Triggers.Default);

    GameObject GetOverlapObject(int index);

    Vector3 GetOverlapColliderClosestPoint(int index, Vector3 position);

    bool GetOverlapColliderRaycast(
        int index,
        Vector3 origin,
        Vector3 direction,
        out Vector3 point,
        out Vector3 normal,
        out float distance,
        out Transform? transform,
        float maxDistance
    );
}
