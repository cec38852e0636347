namespace Engine.Net;

public enum ResponseCode : byte
{
    Success,
    Timeout,
    Error,
    Unimplemented,

    /// <summary>Never sent: the connection ended before the answer came. Whoever has left knows it, and whoever was thrown out is told why.</summary>
    Disconnected,
}
