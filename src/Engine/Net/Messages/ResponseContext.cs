namespace Engine.Net;

/// <summary>Where an answer came from, and what followed its record. Without an answer there is nothing to read.</summary>
public readonly struct ResponseContext(uint id, long connectionId, NetReader reader)
{
    public uint Id => id;

    public long ConnectionId => connectionId;

    public NetReader Reader => reader;
}
