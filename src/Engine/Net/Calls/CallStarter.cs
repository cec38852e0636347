namespace Engine.Net;

/// <summary>Who may start a remote call, besides the server. The server checks it.</summary>
public enum CallStarter : byte
{
    Server,
    Owner,

    /// <summary>Every client that sees the object.</summary>
    Anybody,
}
