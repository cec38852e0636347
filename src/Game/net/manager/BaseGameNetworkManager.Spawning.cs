using Engine.Net;

namespace Torvane;

// The map around the players: what can be spawned, and what is there when it opens.
public abstract partial class BaseGameNetworkManager
{
    private bool isReadyToInstantiatePlayers;

    /// <summary>The map is complete: waiting players may enter.</summary>
    public bool IsReadyToInstantiatePlayers => isReadyToInstantiatePlayers;

    public virtual void InitEntityTemplates() { }

    private void StopSpawning() { }
}
