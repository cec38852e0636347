namespace Engine.Net;

public sealed partial class NetWriter
{
    /// <summary>Any value in the form that the layer itself uses: whole numbers packed, records by their own rule.</summary>
    public void Write<T>(T value) => WireForm<T>.Write(this, value);

    /// <summary>A missing record is written as a new one.</summary>
    public void WriteRecord<T>(T? record) where T : INetRecord, new()
    {
        if (record is null)
            new T().Serialize(this);
        else
            record.Serialize(this);
    }

    /// <summary>A count of four bytes, then the elements; a missing list has the count 0.</summary>
    public void WriteList<T>(IList<T>? list)
    {
        WriteInt(list?.Count ?? 0);
        for (var i = 0; i < (list?.Count ?? 0); i++)
            WireForm<T>.Write(this, list![i]);
    }

    /// <summary>As <see cref="WriteList"/>, but with the count as a packed int.</summary>
    public void WritePackedList<T>(IList<T>? list)
    {
        WritePackedInt(list?.Count ?? 0);
        for (var i = 0; i < (list?.Count ?? 0); i++)
            WireForm<T>.Write(this, list![i]);
    }

    /// <summary>A count of four bytes, then each key and its value.</summary>
    public void WriteMap<TKey, TValue>(IDictionary<TKey, TValue>? map)
    {
        WriteInt(map?.Count ?? 0);
        if (map is null)
            return;
        foreach (var (key, value) in map)
        {
            WireForm<TKey>.Write(this, key);
            WireForm<TValue>.Write(this, value);
        }
    }

    /// <summary>A count of two bytes, then four bytes for each number.</summary>
    public void WriteIntArray(int[]? numbers)
    {
        var count = numbers?.Length ?? 0;
        if (count > ushort.MaxValue)
            throw new ArgumentException($"{count} numbers are too many for one array", nameof(numbers));
        WriteUShort((ushort)count);
        for (var i = 0; i < count; i++)
            WriteInt(numbers![i]);
    }

    /// <summary>A count of two bytes, then the bytes.</summary>
    public void WriteByteBlock(ReadOnlySpan<byte> bytes)
    {
        if (bytes.Length > ushort.MaxValue)
            throw new ArgumentException($"{bytes.Length} bytes are too many for one block", nameof(bytes));
        WriteUShort((ushort)bytes.Length);
        WriteRaw(bytes);
    }
}
