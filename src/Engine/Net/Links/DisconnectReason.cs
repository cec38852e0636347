/*
 * Tells why a connection ended or failed; ConnectionFailed, being zero, is ClientEvent's default
 * Reason.
 */
namespace Engine.Net;

public enum DisconnectReason
{
    ConnectionFailed,
    Timeout,
    HostUnreachable,
    NetworkUnreachable,
    RemoteConnectionClose,
    DisconnectPeerCalled,
    ConnectionRejected,
    InvalidProtocol,
    UnknownHost,
    Reconnect,
    PeerToPeerConnection,
    PeerNotFound,
}
