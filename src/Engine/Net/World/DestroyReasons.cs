namespace Engine.Net;

public static class DestroyReasons
{
    public const byte RequestedToDestroy = 0;

    /// <summary>Only this client doesn't see it any more.</summary>
    public const byte OutOfSight = 1;

    /// <summary>The scene changed or the network stopped.</summary>
    public const byte WorldCleared = 2;
}
