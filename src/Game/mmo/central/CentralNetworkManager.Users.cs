/*
 * Holds the signed-in users in two tables, by connection and by user id, and disconnects clients
 * with a reason. The tables must agree, so entries are added and removed through the methods here,
 * which change both; stopping the server clears them together.
 */
using System.Net.Sockets;
using Engine.Net;

namespace Torvane.MMO;

// Who is signed in, on the server.
public partial class CentralNetworkManager
{
    private const int FarewellMilliseconds = 500;

    protected static readonly NetWriter s_Writer = new();

    private readonly Dictionary<long, CentralUserPeerInfo> userPeers = [];
    private readonly Dictionary<string, CentralUserPeerInfo> userPeersByUserId = [];

    /// <summary>
    /// Returns at once, while the farewell and the disconnecting go on in the background.
    /// </summary>
    public void KickClient(long connectionId, UITextKeys message)
    {
        // The writer is shared, so what an earlier use left in it must go first.
        s_Writer.Reset();
        s_Writer.WritePackedUShort((ushort)message);
        KickClient(connectionId, s_Writer.ToArray()).Forget();
    }

    /// <summary>The client is told the reason, and only then disconnected.</summary>
    public async Task KickClient(long connectionId, byte[] data)
    {
        if (!IsServer)
            return;
        Server.Send(connectionId, MMOMessageTypes.Disconnect, writer => writer.WriteByteBlock(data));
        await Wait.UnscaledMilliseconds(FarewellMilliseconds);
        Server.Disconnect(connectionId);
    }

    public bool RemoveUserPeerByConnectionId(long connectionId, out CentralUserPeerInfo userPeerInfo)
    {
        if (!userPeers.Remove(connectionId, out userPeerInfo))
            return false;
        userPeersByUserId.Remove(userPeerInfo.userId);
        return true;
    }

    /// <summary>
    /// Finds the connection by user id and leaves the removal from both tables to the method above.
    /// </summary>
    public bool RemoveUserPeerByUserId(string userId, out CentralUserPeerInfo userPeerInfo) =>
        userPeersByUserId.TryGetValue(userId, out userPeerInfo) && RemoveUserPeerByConnectionId(userPeerInfo.connectionId, out userPeerInfo);

    /// <summary>Whether a map server holds the user.</summary>
    public bool MapContainsUser(string userId) => IsServer && ClusterServer.MapContainsUser(userId);

    public override void OnPeerDisconnected(long connectionId, DisconnectReason reason, SocketError socketError)
    {
        // Does nothing for a connection that never signed in or whose entry a newer sign-in has
        // already removed.
        RemoveUserPeerByConnectionId(connectionId, out _);
        base.OnPeerDisconnected(connectionId, reason, socketError);
    }

    /// <summary>
    /// Older entries of this user and this connection must be gone before the call, as SignIn sees
    /// to; otherwise one table could keep an entry that the other lacks.
    /// </summary>
    private void AddUserPeer(CentralUserPeerInfo user)
    {
        userPeers[user.connectionId] = user;
        userPeersByUserId[user.userId] = user;
    }
}
