using Engine.Net;

namespace Torvane.MMO;

// A server that waits for work: its land is there, but nobody lives in it before it's known whose map it will be.
public partial class MapNetworkManager
{
    /// <summary>Started ahead of time, for whoever will need the map.</summary>
    public bool IsAllocate { get; set; }

    /// <summary>Channels that its machine serves.</summary>
    public List<string> spawningChannelIds = [];

    /// <summary>It's needed now, so another one may take its place.</summary>
    public event Action? Allocated;

    protected async Task HandleRequesRunMap(RequestContext context, RequestSpawnMapMessage request, RequestAnswer<ResponseSpawnMapMessage> answer)
    {
        if (!IsAllocate || IsEnding || request.mapName != CurrentMapInfo?.Id || !spawningChannelIds.Contains(request.channelId))
        {
            answer(ResponseCode.Error, new() { message = UITextKeys.UI_ERROR_NOT_ALLOWED });
            return;
        }
        (ChannelId, MapInstanceId) = (request.channelId, request.instanceId);
        MapInstanceWarpToPosition = request.instanceWarpPosition;
        (MapInstanceWarpOverrideRotation, MapInstanceWarpToRotation) = (request.instanceWarpOverrideRotation, request.instanceWarpRotation);
        IsAllocate = false;
        Database.holderName = DatabaseNetworkManager.MakeHolderName(PeerInfoExtensions.GetPeerInfoKey(ChannelId, RefId));
        Database.StartClient();
        Allocated?.Invoke();
        await Wait.Until(() => Database.IsClientConnected || !IsServer);
        answer(ResponseCode.Success, new() { peerInfo = ClusterClient.DescribeServer() });
    }
}
