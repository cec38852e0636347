namespace Engine.Net;

/// <summary>Where a remote call of the server runs.</summary>
public enum CallTarget : byte
{
    /// <summary>The client that owns the object.</summary>
    Owner,

    /// <summary>The server and every client that sees the object.</summary>
    All,

    /// <summary>One client, named with each call.</summary>
    Connection,
}
