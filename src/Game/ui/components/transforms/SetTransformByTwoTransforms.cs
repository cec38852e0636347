/*
 * Set places this object halfway between two others, looking from the first to the second; it has
 * to be called whenever they have moved.
 */
namespace UtilsComponents;

/// <summary>Lies between two others, like a beam.</summary>
public partial class SetTransformByTwoTransforms : Component
{
    public Transform? transform1;
    public Transform? transform2;
    public Vector3 upVector3 = Vector3.UnitZ;
    public Vector3 rotateAngles;

    public void Set()
    {
        if (transform1 is null || transform2 is null)
            return;
        var way = transform2.Position - transform1.Position;
        Transform.Position = transform1.Position + way / 2;
        // Points that coincide give no direction, and normalizing a zero vector would yield NaN.
        if (way.Length() > 1e-5f)
            Transform.Rotation = Angles.LookRotation(Vector3.Normalize(way), upVector3);
        Transform.LocalEuler += rotateAngles;
    }
}
