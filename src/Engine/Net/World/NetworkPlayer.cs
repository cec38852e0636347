namespace Engine.Net;

/// <summary>A connection as the server's world knows it.</summary>
public sealed class NetworkPlayer
{
    private readonly Link link;

    internal NetworkPlayer(Link link) => this.link = link;

    public long ConnectionId => link.ConnectionId;

    /// <summary>Milliseconds there and back.</summary>
    public int Rtt => link.Rtt;

    /// <summary>It has loaded the scene and gets to see objects.</summary>
    public bool IsReady { get; internal set; }

    /// <summary>Objects that it sees.</summary>
    public List<NetworkIdentity> Subscribings { get; } = [];

    /// <summary>Objects that it owns.</summary>
    public List<NetworkIdentity> OwnedObjects { get; } = [];

    /// <summary>Players of one company see what each other owns, however far away it is. 0 is none.</summary>
    public int Company { get; set; }

    internal Link Link => link;

    internal readonly ulong Key = unchecked((ulong)Random.Shared.NextInt64(long.MinValue, long.MaxValue));

    internal bool IsEntered;

    /// <summary>The scene that it was sent to last.</summary>
    internal int SceneNumber;

    /// <summary>The scene for which it has reported ready.</summary>
    internal int ReadySceneNumber = -1;

    /// <summary>If it isn't ready by then, others get its place.</summary>
    internal uint LastTick;

    /// <summary>The host's own: it shares the objects with the server, so nothing is told to it.</summary>
    internal bool IsLocal => link is LoopLink;
}
