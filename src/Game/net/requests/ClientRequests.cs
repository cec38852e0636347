namespace Torvane;

/// <summary>Sends the requests of one kind to the server. It sits on the network manager's object.</summary>
public abstract class ClientRequests : Component
{
    public BaseGameNetworkManager Manager { get; private set; } = null!;

    protected override void OnCreated() => Manager = Get<BaseGameNetworkManager>()!;
}
