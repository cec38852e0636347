namespace Engine.Net;

/// <summary>
/// Messages to one peer that leave together. One alone travels as it is; several are wrapped, each with its length.
/// </summary>
internal sealed class MessageBatch
{
    /// <summary>The message type of the wrapping.</summary>
    public const ushort Type = 99;

    private const int LongestLength = 9;

    private byte[] data = new byte[1500];
    private int length = 1;
    private int count;
    private int firstStart;

    public MessageBatch() => Clear();

    /// <summary>The largest packet that needn't be split; 0 until something is to be sent.</summary>
    public int Limit { get; set; }

    /// <summary>Empty if nothing waits.</summary>
    public ReadOnlySpan<byte> Packet => count == 0 ? default : data.AsSpan(0, length)[(count == 1 ? firstStart : 0)..];

    /// <summary>False if there is no room. This is the innermost loop of a server's tick.</summary>
    public bool TryAdd(ReadOnlySpan<byte> message)
    {
        if (length + message.Length + LongestLength > Limit)
            return false;
        Add(message);
        return true;
    }

    /// <summary>Adds it whether there is room or not.</summary>
    public void Add(ReadOnlySpan<byte> message)
    {
        var size = message.Length;
        if (length + size + LongestLength > data.Length)
            Array.Resize(ref data, Math.Max(2 * data.Length, length + size + LongestLength));
        length += NetWriter.Pack((uint)size, data.AsSpan(length));
        if (count++ == 0)
            firstStart = length;
        message.CopyTo(data.AsSpan(length));
        length += size;
    }

    /// <summary>Adds all that another one holds.</summary>
    public bool TryAdd(MessageBatch other)
    {
        var size = other.length - 1;
        if (length + size > Math.Min(Limit, data.Length))
            return false;
        if (count == 0)
            firstStart = length + other.firstStart - 1;
        other.data.AsSpan(1, size).CopyTo(data.AsSpan(length));
        length += size;
        count += other.count;
        return true;
    }

    public void Clear()
    {
        data[0] = (byte)Type;
        length = 1;
        count = 0;
        Limit = 0;
    }
}
