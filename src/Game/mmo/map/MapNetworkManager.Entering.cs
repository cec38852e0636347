using Engine.Net;

namespace Torvane.MMO;

// The player's side.
public partial class MapNetworkManager
{
    /// <summary>The old connection has ended, and the next one is begun.</summary>
    public bool IsWarping { get; private set; }

    public override void SerializeEnterGameData(NetWriter writer)
    {
        writer.WriteString(GameInstance.UserId);
        writer.WriteString(GameInstance.UserToken);
        writer.WriteString(GameInstance.SelectedCharacterId);
    }

    public override void SerializeClientReadyData(NetWriter writer) => SerializeEnterGameData(writer);

    /// <summary>Who is in has no more to ask of the central server.</summary>
    protected override void HandleEnterGameResponse(ResponseContext context, ResponseCode responseCode, EnterGameResponseMessage response)
    {
        base.HandleEnterGameResponse(context, responseCode, response);
        if (responseCode == ResponseCode.Success)
            MMOClientInstance.Singleton?.StopCentralClient();
    }

    protected override void HandleWarpAtClient(MessageContext context)
    {
        var message = context.Reader.ReadRecord<MMOWarpMessage>();
        if (context.Reader.IsBroken)
            return;
        base.HandleWarpAtClient(context);
        var address = ServerAddress.As(message.networkAddress, networkAddress);
        IsWarping = true;
        Assets.offlineScene = "";
        StopClient();
        StartClient(address, message.networkPort);
        IsWarping = false;
    }

    // The next map may never answer, and the one before is gone already.
    public override void OnStopClient()
    {
        base.OnStopClient();
        if (!IsWarping && GameInstance.IsOnline)
            GameInstance.Singleton.LoadHomeScene();
    }
}
