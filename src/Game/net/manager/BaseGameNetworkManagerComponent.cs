using Engine.Net;

namespace Torvane;

/// <summary>An addition to the network manager, beside it on the same object.</summary>
public abstract partial class BaseGameNetworkManagerComponent : Component
{
    public virtual void RegisterMessages(BaseGameNetworkManager networkManager) { }

    public virtual void Clean(BaseGameNetworkManager networkManager) { }

    public virtual void OnStartServer(BaseGameNetworkManager networkManager) { }

    public virtual void OnStopServer(BaseGameNetworkManager networkManager) { }

    public virtual void OnStartClient(BaseGameNetworkManager networkManager, NetworkClient client) { }

    public virtual void OnStopClient(BaseGameNetworkManager networkManager) { }

    public virtual void InitEntityTemplates(BaseGameNetworkManager networkManager) { }

    public virtual void OnClientOnlineSceneLoaded(BaseGameNetworkManager networkManager) { }

    public virtual void OnServerOnlineSceneLoaded(BaseGameNetworkManager networkManager) { }

    /// <summary>Reads exactly what <see cref="WriteMapInfoExtra"/> has written.</summary>
    public virtual void ReadMapInfoExtra(BaseGameNetworkManager networkManager, NetReader reader) { }

    public virtual void WriteMapInfoExtra(BaseGameNetworkManager networkManager, NetWriter writer) { }

    /// <summary>An entry that is false holds the map's objects back.</summary>
    public virtual void UpdateReadyToInstantiateObjectsStates(BaseGameNetworkManager networkManager, Dictionary<string, bool> states) { }
}
