using System.Diagnostics.CodeAnalysis;

namespace Torvane;

public static partial class NetworkBehaviourExtensions
{
    /// <summary>False also if the object is there but isn't what is asked for.</summary>
    public static bool TryGetEntityByObjectId<T>(this BaseGameNetworkManager manager, uint objectId, [NotNullWhen(true)] out T? result) where T : class =>
        manager.Assets.TryGetSpawnedObject(objectId, out result);
}
