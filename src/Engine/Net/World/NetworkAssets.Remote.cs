using System.Numerics;

namespace Engine.Net;

// A client's half: objects come and go as the server tells.
public sealed partial class NetworkAssets
{
    internal static void WriteSpawn(NetworkIdentity identity, NetWriter writer, bool isForOwner)
    {
        writer.WritePackedUInt(identity.ObjectId);
        writer.WriteBool(identity.IsSceneObject);
        writer.WriteInt(identity.HashAssetId);
        writer.WritePackedLong(identity.ConnectionId);
        writer.WriteVector3(identity.Transform.Position);
        writer.WriteQuaternion(identity.Transform.Rotation);
        foreach (var element in identity.Elements)
        {
            if (element.Mode == SyncMode.None || element.Mode == SyncMode.ServerToOwnerClient && !isForOwner)
                continue;
            writer.WritePackedUInt((uint)element.Index);
            element.WriteState(writer);
        }
    }

    internal void ReadSpawn(NetReader reader)
    {
        var objectId = reader.ReadPackedUInt();
        var isSceneObject = reader.ReadBool();
        var hashAssetId = reader.ReadInt();
        var connectionId = reader.ReadPackedLong();
        var position = reader.ReadVector3();
        var rotation = reader.ReadQuaternion();
        if (reader.IsBroken || spawned.ContainsKey(objectId))
            return;
        var instance = isSceneObject ? TakeSceneObject(objectId, position, rotation) : GetObjectInstance(hashAssetId, position, rotation);
        if (instance is null)
            return;
        instance.Gather();
        var isComplete = false;
        try
        {
            isComplete = ReadStates(instance, reader, true);
        }
        finally
        {
            if (!isComplete)
                instance.GameObject.Destroy();
        }
        if (!isComplete)
            return;
        instance.ObjectId = objectId;
        instance.ConnectionId = connectionId;
        spawned[objectId] = instance;
        instance.Setup(manager);
        ObjectSpawned?.Invoke(instance);
    }

    internal void ReadLeaving(NetReader reader)
    {
        var objectId = reader.ReadPackedUInt();
        var reasons = reader.ReadByte();
        if (!reader.IsBroken && spawned.Remove(objectId, out var identity))
            PutAway(identity, reasons);
    }

    internal void ReadOwner(NetReader reader)
    {
        var objectId = reader.ReadPackedUInt();
        var connectionId = reader.ReadPackedLong();
        if (reader.IsBroken || !TryGetSpawnedObject(objectId, out var identity))
            return;
        identity.ConnectionId = connectionId;
        ReadStates(identity, reader, false);
        identity.TellOwner();
    }

    internal void ReadState(NetReader reader)
    {
        if (TryGetSpawnedObject(reader.ReadPackedUInt(), out var identity))
            ReadStates(identity, reader, false);
    }

    internal void ReadChanges(NetReader reader)
    {
        if (!TryGetSpawnedObject(reader.ReadPackedUInt(), out var identity))
            return;
        while (reader.Remaining > 0)
        {
            var index = reader.ReadPackedUInt();
            if (index >= identity.Elements.Length || !identity.Elements[(int)index].ReadChange(reader))
            {
                reader.Break();
                return;
            }
        }
    }

    private static bool ReadStates(NetworkIdentity identity, NetReader reader, bool isInitial)
    {
        while (reader.Remaining > 0)
        {
            var index = reader.ReadPackedUInt();
            if (index >= identity.Elements.Length || !identity.Elements[(int)index].ReadState(reader, isInitial))
            {
                reader.Break();
                return false;
            }
        }
        return !reader.IsBroken;
    }

    private NetworkIdentity? TakeSceneObject(uint objectId, Vector3 position, Quaternion rotation)
    {
        if (!sceneObjects.TryGetValue(objectId, out var instance) || !instance.Exists())
        {
            Log.Error($"the scene has no object {objectId}; do both sides have the same scene?");
            return null;
        }
        instance.Transform.SetPose(position, rotation);
        instance.GameObject.SetActive(true);
        return instance;
    }
}
