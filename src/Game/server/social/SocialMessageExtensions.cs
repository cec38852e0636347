using Engine.Net;

namespace Torvane;

/// <summary>
/// Changes of parties, guilds and their members as records, and on their way: from a server to one client, or from a client
/// to its server. What a group is, is told by the type of the message; all go over a channel of their own.
/// </summary>
public static partial class SocialMessageExtensions
{
    public const byte SOCIAL_MSG_DATA_CHANNEL = 5;

    /// <summary>Somebody in the guild asks for help. The message says no more.</summary>
    public static void SendRequestHelpToGuildMembers(this NetworkServer server, long connectionId, ushort msgType) =>
        server.Send(connectionId, msgType, static _ => { }, Delivery.ReliableOrdered, SOCIAL_MSG_DATA_CHANNEL);

    public static void SendUpdateUnfulfillHelpRequest(this NetworkServer server, long connectionId, ushort msgType, GuildRequestHelpDatas requests) =>
        server.SendSocial(connectionId, msgType, requests);

    public static void SendHelpToGuildMembers(this NetworkClient client, ushort msgType, RequestHelpToGuildMemberMessage request) =>
        client.SendSocial(msgType, request);

    public static void BroadcastUpdateUnfulfillRequest(this NetworkClient client, ushort msgType, GuildRequestHelpDatas requests) =>
        client.SendSocial(msgType, requests);

    private static void SendSocial<T>(this NetworkServer server, long connectionId, ushort msgType, T message) where T : INetRecord, new() =>
        server.Send(connectionId, msgType, writer => writer.WriteRecord(message), Delivery.ReliableOrdered, SOCIAL_MSG_DATA_CHANNEL);

    private static void SendSocial<T>(this NetworkClient client, ushort msgType, T message) where T : INetRecord, new() =>
        client.Send(msgType, writer => writer.WriteRecord(message), Delivery.ReliableOrdered, SOCIAL_MSG_DATA_CHANNEL);
}
