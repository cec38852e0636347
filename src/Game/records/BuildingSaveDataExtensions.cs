/*
 * Copies, writes and reads building data for any implementation of IBuildingSaveData. The written
 * form has no names or marks, only values in a fixed order, so writer and reader must change
 * together. Each of the three main methods ends by calling DevExtUtils with its own name, which
 * lets further static methods take part.
 */
using Engine.Net;

namespace Torvane;

public static partial class BuildingSaveDataExtensions
{
    private static readonly Type ClassType = typeof(BuildingSaveDataExtensions);

    /// <summary>
    /// Returns the filled target. If T is a struct, the parameter is a copy, and only the returned
    /// value has the new contents.
    /// </summary>
    public static T CloneTo<T>(this IBuildingSaveData from, T to) where T : IBuildingSaveData
    {
        to.Id = from.Id;
        to.ParentId = from.ParentId;
        to.EntityId = from.EntityId;
        to.CurrentHp = from.CurrentHp;
        to.RemainsLifeTime = from.RemainsLifeTime;
        to.IsLocked = from.IsLocked;
        to.LockPassword = from.LockPassword;
        to.Position = from.Position;
        to.Rotation = from.Rotation;
        to.CreatorId = from.CreatorId;
        to.CreatorName = from.CreatorName;
        to.ExtraData = from.ExtraData;
        to.IsSceneObject = from.IsSceneObject;
        // Comes last, so that what is called here finds the target already filled. The name is a
        // plain string and doesn't follow a renaming of the method.
        DevExtUtils.InvokeStaticDevExtMethods(ClassType, "CloneTo", from, to);
        return to;
    }

    public static void SerializeBuildingSaveData<T>(this T buildingSaveData, NetWriter writer) where T : IBuildingSaveData
    {
        writer.WriteString(buildingSaveData.Id);
        writer.WriteString(buildingSaveData.ParentId);
        writer.WriteInt(buildingSaveData.EntityId);
        writer.WriteInt(buildingSaveData.CurrentHp);
        writer.WriteFloat(buildingSaveData.RemainsLifeTime);
        writer.WriteBool(buildingSaveData.IsLocked);
        writer.WriteString(buildingSaveData.LockPassword);
        // Vec3 writes itself; ReadRecord is its counterpart when reading.
        buildingSaveData.Position.Serialize(writer);
        buildingSaveData.Rotation.Serialize(writer);
        writer.WriteString(buildingSaveData.CreatorId);
        writer.WriteString(buildingSaveData.CreatorName);
        writer.WriteString(buildingSaveData.ExtraData);
        writer.WriteBool(buildingSaveData.IsSceneObject);
        // Whatever is written here follows the fixed values, and the call at the end of
        // DeserializeBuildingSaveData has to read just as much, or the data after this record is
        // read from the wrong place.
        DevExtUtils.InvokeStaticDevExtMethods(ClassType, "SerializeBuildingSaveData", buildingSaveData, writer);
    }

    /// <summary>
    /// As in CloneTo, use the returned value if T is a struct.
    /// </summary>
    public static T DeserializeBuildingSaveData<T>(this T buildingSaveData, NetReader reader) where T : IBuildingSaveData
    {
        // Same order and types as in SerializeBuildingSaveData; swapping two strings would raise
        // no error but mix up their values.
        buildingSaveData.Id = reader.ReadString();
        buildingSaveData.ParentId = reader.ReadString();
        buildingSaveData.EntityId = reader.ReadInt();
        buildingSaveData.CurrentHp = reader.ReadInt();
        buildingSaveData.RemainsLifeTime = reader.ReadFloat();
        buildingSaveData.IsLocked = reader.ReadBool();
        buildingSaveData.LockPassword = reader.ReadString();
        buildingSaveData.Position = reader.ReadRecord<Vec3>();
        buildingSaveData.Rotation = reader.ReadRecord<Vec3>();
        buildingSaveData.CreatorId = reader.ReadString();
        buildingSaveData.CreatorName = reader.ReadString();
        buildingSaveData.ExtraData = reader.ReadString();
        buildingSaveData.IsSceneObject = reader.ReadBool();
        DevExtUtils.InvokeStaticDevExtMethods(ClassType, "DeserializeBuildingSaveData", buildingSaveData, reader);
        return buildingSaveData;
    }

    /// <summary>
    /// Calls the generic method above on a new object, not itself, since the receiver there is the
    /// building and not the reader.
    /// </summary>
    public static BuildingSaveData DeserializeBuildingSaveData(this NetReader reader) => new BuildingSaveData().DeserializeBuildingSaveData(reader);

    public static void DeserializeBuildingSaveData(this NetReader reader, out BuildingSaveData buildingSaveData) =>
        buildingSaveData = reader.DeserializeBuildingSaveData();
}
