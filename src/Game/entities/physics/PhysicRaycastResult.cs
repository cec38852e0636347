/*
 * Holds one ray's hit by value, apart from the shared buffers.
 */
namespace Torvane;

public partial struct PhysicRaycastResult
{
    public Vector3 point;
    public Vector3 normal;
    public float distance;
    public Transform? transform;
}
