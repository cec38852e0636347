/*
 * Shows one node of a map. Init stores the record and sets the pose before it calls SetNodeVisual,
 * so a derived class can rely on both there; links are changed on the record itself.
 */
namespace Toolkit;

/// <summary>A place that is seen.</summary>
public abstract class NodeObject<T> : Component where T : BaseNodeMasterData
{
    [RunTime] public T Data = null!;

    public uint Id => Data.id;

    public Vector3Cm Position => Data.position;

    public void Init(T data)
    {
        Data = data;
        Transform.SetPose(data.position.vector3, Angles.FromEuler(data.rotation.vector3));
        SetNodeVisual();
    }

    public void Connect(T node) => Data.Connect(node);

    public void Disconnect(T node) => Data.Disconnect(node);

    protected abstract void SetNodeVisual();
}
