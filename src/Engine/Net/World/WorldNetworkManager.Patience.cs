namespace Engine.Net;

// Whoever is connected takes a place, so who doesn't come in gives it back.
public partial class WorldNetworkManager
{
    // Long enough for the refusal to arrive.
    private const float RefusedTime = 2;

    /// <summary>Seconds that a connection has to enter the game.</summary>
    public float enterTime = 10;

    /// <summary>Seconds that a player has to load a scene and report ready.</summary>
    public float loadTime = 180;

    // In ticks, because they stand still while the server itself is busy.
    private void GiveTime(NetworkPlayer player, float seconds) => player.LastTick = tick + (uint)(seconds * tickRate);

    private void SendIdleAway()
    {
        foreach (var player in players.Values)
        {
            if (player.IsReady || player.IsLocal || player.LastTick > tick)
                continue;
            GiveTime(player, enterTime);
            Server.Disconnect(player.ConnectionId);
        }
    }
}
