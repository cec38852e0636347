/*
 * Holds the values of one building and leaves writing and reading to BuildingSaveDataExtensions,
 * which works on the interface and so serves other implementations too.
 */
using Engine.Net;

namespace Torvane;

/// <summary>Something that a player built, as it is saved and sent.</summary>
public partial class BuildingSaveData : IBuildingSaveData, INetRecord
{
    /// <summary>
    /// A new property must also be added to CloneTo and to both directions of the serialization
    /// there, or copies and sent records lack it.
    /// </summary>
    public string Id { get; set; } = "";
    public string ParentId { get; set; } = "";
    public int EntityId { get; set; }
    public int CurrentHp { get; set; }
    public float RemainsLifeTime { get; set; }
    public bool IsLocked { get; set; }
    public string LockPassword { get; set; } = "";
    public Vec3 Position { get; set; }
    public Vec3 Rotation { get; set; }
    public string CreatorId { get; set; } = "";
    public string CreatorName { get; set; } = "";
    public string ExtraData { get; set; } = "";
    public bool IsSceneObject { get; set; }

    public void Serialize(NetWriter writer) => this.SerializeBuildingSaveData(writer);

    public void Deserialize(NetReader reader) => this.DeserializeBuildingSaveData(reader);
}
