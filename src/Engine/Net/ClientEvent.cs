using System.Net.Sockets;

namespace Engine.Net;

public enum ClientEventType
{
    Connected,
    Data,
    Disconnected,
    Error,
}

/// <summary>Something that happened to a client's connection. The data are what arrived, or what the server sent along at the end.</summary>
public readonly record struct ClientEvent(
    ClientEventType Type, Link? Link = null, ArraySegment<byte> Data = default, DisconnectReason Reason = default, SocketError Error = default);
