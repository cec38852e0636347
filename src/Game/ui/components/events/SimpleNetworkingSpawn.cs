/*
 * Copies the prefab to this object's position and rotation and hands the copy to the network
 * manager to spawn, but only on the server and with a prefab set.
 */
using Engine.Net;
using Torvane;

namespace UtilsComponents;

/// <summary>Puts something into the world that everybody sees.</summary>
public partial class SimpleNetworkingSpawn : Component
{
    public NetworkIdentity? prefab;

    public void Spawn()
    {
        if (!prefab.Exists() || BaseGameNetworkManager.Singleton is not { IsServer: true } manager)
            return;
        var made = prefab.Copy(active: true);
        made.Transform.SetPose(Transform.Position, Transform.Rotation);
        manager.Assets.NetworkSpawn(made);
    }
}
