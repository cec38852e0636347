using System.Net;
using Engine.Net;

namespace Torvane.MMO;

// What whoever runs the servers wants to know: whether players can come, and who is there.
public partial class ClusterServer
{
    // In milliseconds. Whoever goes to another map is nowhere until that has started.
    private const int LongestWay = 60_000;

    // Names by user.
    private readonly Dictionary<string, string> visitors = [];
    private bool isReady;

    // Maps are started when somebody wants to go there, so a machine that can do it is enough.
    private void TellReady(CentralServerPeerInfo machine)
    {
        if (isReady || machine.peerType != CentralServerPeerType.MapSpawnServer)
            return;
        isReady = true;
        var central = _centralNetworkManager;
        var address = IPAddress.TryParse(machine.networkAddress, out var own) && IPAddress.IsLoopback(own)
            ? $"{LanDiscovery.FindOwnAddress() ?? own}"
            : machine.networkAddress;
        var port = central.networkPort == CentralNetworkManager.UsualPort ? "" : $":{central.networkPort}";
        Log.Info($"ready: players start ./play --central {(central.useWebSocket && central.webSocketSecure ? "wss://" : "")}{address}{port}");
    }

    private void Welcome(SocialCharacterData character)
    {
        if (visitors.TryGetValue(character.userId, out var name) && name == character.characterName)
            return;
        visitors[character.userId] = character.characterName;
        Log.Info($"{character.characterName} has come; players here: {visitors.Count}");
    }

    private async Task Miss(string userId)
    {
        await Wait.UnscaledMilliseconds(LongestWay);
        if (!users.ContainsKey(userId) && visitors.Remove(userId, out var name))
            Log.Info($"{name} has left; players here: {visitors.Count}");
    }
}
