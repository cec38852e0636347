using Engine.Net;
using Engine.Web;
using Torvane.MMO;

namespace Torvane;

/// <summary>Tells a web service what players do. Nobody waits for it, and what doesn't arrive is lost.</summary>
public partial class RestPlayerLogClient : RestClient, IPlayerLog
{
    public string apiUrl = "http://127.0.0.1:5760/api/";
    public string secretKey = "";

    private sealed class Config
    {
        public string? logApiUrl;
        public string? logSecretKey;
    }

    /// <summary>Where players are connected to.</summary>
    public NetworkServer? ServerTransport =>
        BaseGameNetworkManager.Singleton is { IsServer: true } game ? game.Server : MMOServerInstance.Singleton?.CentralNetworkManager?.Server;

    /// <param name="connectionId">Of the player, for the address; below 0 there is none.</param>
    public virtual async Task LogAsync(string url, long connectionId, LogBase request)
    {
        if (connectionId >= 0 && ServerTransport is { } transport)
            request.IpAddress = transport.GetAddress(connectionId);
        await Post(WebRequest.Join(apiUrl, url), request, secretKey);
    }

    protected override void OnCreated()
    {
        if (ServerConfig.Read<Config>() is { } config)
            (apiUrl, secretKey) = ServerConfig.Choose(apiUrl, secretKey, config.logApiUrl, config.logSecretKey);
    }
}
