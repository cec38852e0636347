namespace Engine.Net;

/// <summary>Who asks, and what followed the record. The reader stays good until the request is answered.</summary>
public sealed class RequestContext
{
    internal RequestContext(Link link, ushort type, uint id, NetReader reader)
    {
        Link = link;
        Type = type;
        Id = id;
        Reader = reader;
    }

    public Link Link { get; }

    public long ConnectionId => Link.ConnectionId;

    public ushort Type { get; }

    public uint Id { get; }

    public NetReader Reader { get; }
}
