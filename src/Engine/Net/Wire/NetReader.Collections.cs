namespace Engine.Net;

public sealed partial class NetReader
{
    /// <summary>A longer list breaks the message before anything is made of it.</summary>
    public int MostEntries { get; set; } = int.MaxValue;

    /// <summary>A value that <see cref="NetWriter.Write"/> wrote.</summary>
    public T Read<T>() => WireForm<T>.Read(this);

    public T ReadRecord<T>() where T : INetRecord, new()
    {
        var record = new T();
        record.Deserialize(this);
        return record;
    }

    /// <summary>A count of four bytes. One that the rest of the message can't hold is refused.</summary>
    public int ReadCount() => Check(ReadInt());

    /// <summary>As <see cref="ReadCount"/>, for a packed int.</summary>
    public int ReadPackedCount() => Check(ReadPackedInt());

    /// <summary>Never null.</summary>
    public List<T> ReadList<T>() => ReadElements<T>(ReadCount());

    public List<T> ReadPackedList<T>() => ReadElements<T>(ReadPackedCount());

    public T[] ReadArray<T>() => [.. ReadList<T>()];

    public Dictionary<TKey, TValue> ReadMap<TKey, TValue>() where TKey : notnull
    {
        var count = ReadCount();
        var map = new Dictionary<TKey, TValue>(count);
        for (var i = 0; i < count && !IsBroken; i++)
        {
            var key = WireForm<TKey>.Read(this);
            map[key] = WireForm<TValue>.Read(this);
        }
        return map;
    }

    public int[] ReadIntArray()
    {
        var count = ReadUShort();
        if (count * 4 > Remaining || count > MostEntries)
        {
            Break();
            return [];
        }
        var numbers = new int[count];
        for (var i = 0; i < count; i++)
            numbers[i] = ReadInt();
        return numbers;
    }

    public byte[] ReadByteBlock()
    {
        var count = ReadUShort();
        return Take(count, out var at) ? data.AsSpan(at, count).ToArray() : [];
    }

    private List<T> ReadElements<T>(int count)
    {
        var list = new List<T>(count);
        for (var i = 0; i < count && !IsBroken; i++)
            list.Add(WireForm<T>.Read(this));
        return list;
    }

    private int Check(int count)
    {
        if (count >= 0 && count <= Remaining && count <= MostEntries)
            return count;
        Break();
        return 0;
    }
}
