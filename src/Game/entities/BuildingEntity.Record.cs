/*
 * Declares the data of a standing building: its own and its parent's id, remaining life, lock,
 * place, creator and extra text. These accessors throw NotImplementedException and aren't virtual,
 * so a subclass can't override them. The scene flag is the exception, as it is answered from the
 * entity itself.
 */
namespace Torvane;

// The record of a building that stands.
public partial class BuildingEntity
{
    public string Id { get => throw new NotImplementedException(); set => throw new NotImplementedException(); }
    public string ParentId { get => throw new NotImplementedException(); set => throw new NotImplementedException(); }
    public float RemainsLifeTime { get => throw new NotImplementedException(); set => throw new NotImplementedException(); }
    public bool IsLocked { get => throw new NotImplementedException(); set => throw new NotImplementedException(); }
    public string LockPassword { get => throw new NotImplementedException(); set => throw new NotImplementedException(); }
    public Vec3 Position { get => throw new NotImplementedException(); set => throw new NotImplementedException(); }
    public Vec3 Rotation { get => throw new NotImplementedException(); set => throw new NotImplementedException(); }
    public string CreatorId { get => throw new NotImplementedException(); set => throw new NotImplementedException(); }
    public string CreatorName { get => throw new NotImplementedException(); set => throw new NotImplementedException(); }
    public string ExtraData { get => throw new NotImplementedException(); set => throw new NotImplementedException(); }
    /// <summary>
    /// Reached only through IBuildingSaveData. The getter reads the entity's own IsSceneObject, and
    /// a write through the interface is ignored, so loading a record can't change the flag.
    /// </summary>
    bool IBuildingSaveData.IsSceneObject { get => IsSceneObject; set { } }
}
