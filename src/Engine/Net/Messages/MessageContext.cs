namespace Engine.Net;

/// <summary>A message that has arrived. Its reader is good for this call only.</summary>
public readonly struct MessageContext(Link? link, ushort type, NetReader reader)
{
    /// <summary>Below 0 for what the process hands to its own handlers; nothing from outside has such a number.</summary>
    public long ConnectionId => link?.ConnectionId ?? -1;

    public Link? Link => link;

    public ushort Type => type;

    public NetReader Reader => reader;
}
