namespace Engine.Net;

/// <summary>
/// Messages to one peer that leave together. One alone travels as it is; several are wrapped, each with its length.
/// </summary>
internal sealed class MessageBatch
{
    /// <summary>The message type of the wrapping.</summary>
    public const ushort Type = 99;

    private readonly NetWriter writer = new(1500);
    private int count;
    private int firstStart;

    public MessageBatch() => Clear();

    public int Length => writer.Length;

    public void Add(ReadOnlySpan<byte> message)
    {
        writer.WritePackedUInt((uint)message.Length);
        if (count++ == 0)
            firstStart = writer.Length;
        writer.WriteRaw(message);
    }

    /// <summary>Empty if nothing waits.</summary>
    public ReadOnlySpan<byte> Packet => count == 0 ? default : writer.Written[(count == 1 ? firstStart : 0)..];

    public void Clear()
    {
        count = 0;
        writer.Reset();
        writer.WritePackedUShort(Type);
    }
}
