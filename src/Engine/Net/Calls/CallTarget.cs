namespace Engine.Net;

/// <summary>Where a remote call runs.</summary>
public enum CallTarget : byte
{
    Server,

    /// <summary>The client that owns the object.</summary>
    Owner,

    /// <summary>The server and every client that sees the object, the one that started it included.</summary>
    All,

    /// <summary>One client, named with each call.</summary>
    Connection,
}
