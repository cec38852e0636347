/*
 * Places an object by its decoration record. Init must run before Id or Position is read, since
 * both come from the record and not from the transform.
 */
namespace Toolkit;

/// <summary>Stands where its record says.</summary>
public abstract class DecorationObject<T> : Component where T : BaseDecorationData
{
    [RunTime] public T Data = null!;
    public GameObject? ModelObject;

    public uint Id => Data.id;

    public Vector3Cm Position => Data.position;

    public virtual void Init(T data)
    {
        Data = data;
        Transform.SetPose(data.position.vector3, Angles.FromEuler(data.rotation.vector3));
        Transform.LocalScale = data.scale.vector3;
    }
}
