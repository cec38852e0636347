namespace Net;

/// <summary>Holds the map back while it's closed.</summary>
public sealed class Gate : BaseGameNetworkManagerComponent
{
    [RunTime] public bool IsOpen = true;

    public override void UpdateReadyToInstantiateObjectsStates(BaseGameNetworkManager networkManager, Dictionary<string, bool> states) =>
        states["gate"] = IsOpen;
}
