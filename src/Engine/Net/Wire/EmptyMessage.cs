namespace Engine.Net;

/// <summary>The record of requests and answers that carry nothing.</summary>
public struct EmptyMessage : INetRecord
{
    public readonly void Serialize(NetWriter writer) { }

    public readonly void Deserialize(NetReader reader) { }
}
