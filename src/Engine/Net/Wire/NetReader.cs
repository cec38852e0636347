using System.Buffers.Binary;
using System.Numerics;
using System.Text;

namespace Engine.Net;

/// <summary>
/// Reads what a <see cref="NetWriter"/> wrote. Its bytes may be hostile: past the end, and from the first bad value on,
/// it gives zeros and empty texts and is marked as broken. Nothing that a broken reader gave may take effect.
/// </summary>
public sealed partial class NetReader
{
    private byte[] data = [];
    private int place;
    private int end;

    public NetReader() { }

    public NetReader(byte[] data) => Attach(data, 0, data.Length);

    public bool IsBroken { get; private set; }

    /// <summary>Bytes that are left.</summary>
    public int Remaining => end - place;

    public ReadOnlySpan<byte> Rest => data.AsSpan(place, end - place);

    internal int Place => place;

    /// <summary>In bytes. A longer one breaks the message.</summary>
    public int LongestText { get; set; } = int.MaxValue;

    internal void Attach(byte[] bytes, int start, int count)
    {
        data = bytes;
        place = start;
        end = start + count;
        IsBroken = false;
    }

    /// <summary>A reader of its own for what is left, for a task that goes on after this message's turn.</summary>
    public NetReader Keep() => new(Rest.ToArray()) { IsBroken = IsBroken, MostEntries = MostEntries, LongestText = LongestText };

    /// <summary>For a value that can't be right; nothing more is read from this message.</summary>
    public void Break()
    {
        IsBroken = true;
        place = end;
    }

    public byte ReadByte()
    {
        if (place < end)
            return data[place++];
        Break();
        return 0;
    }

    public sbyte ReadSByte() => unchecked((sbyte)ReadByte());

    /// <summary>Only 1 is true.</summary>
    public bool ReadBool() => ReadByte() == 1;

    public short ReadShort() => Take(2, out var at) ? BinaryPrimitives.ReadInt16LittleEndian(data.AsSpan(at)) : (short)0;

    public ushort ReadUShort() => Take(2, out var at) ? BinaryPrimitives.ReadUInt16LittleEndian(data.AsSpan(at)) : (ushort)0;

    public int ReadInt() => Take(4, out var at) ? BinaryPrimitives.ReadInt32LittleEndian(data.AsSpan(at)) : 0;

    public uint ReadUInt() => unchecked((uint)ReadInt());

    public long ReadLong() => Take(8, out var at) ? BinaryPrimitives.ReadInt64LittleEndian(data.AsSpan(at)) : 0;

    public ulong ReadULong() => unchecked((ulong)ReadLong());

    /// <summary>Only finite numbers are taken.</summary>
    public float ReadFloat()
    {
        var value = BitConverter.Int32BitsToSingle(ReadInt());
        if (float.IsFinite(value))
            return value;
        Break();
        return 0;
    }

    public double ReadDouble()
    {
        var value = BitConverter.Int64BitsToDouble(ReadLong());
        if (double.IsFinite(value))
            return value;
        Break();
        return 0;
    }

    public DateTime ReadDateTime()
    {
        var binary = ReadLong();
        try
        {
            return DateTime.FromBinary(binary);
        }
        catch (ArgumentException)
        {
            Break();
            return default;
        }
    }

    public Vector2 ReadVector2() => new(ReadFloat(), ReadFloat());

    public Vector3 ReadVector3() => new(ReadFloat(), ReadFloat(), ReadFloat());

    public Quaternion ReadQuaternion() => new(ReadFloat(), ReadFloat(), ReadFloat(), ReadFloat());

    public ulong ReadPackedULong()
    {
        var first = ReadByte();
        if (first <= 240)
            return first;
        if (first <= 248)
            return 240 + 256 * (first - 241ul) + ReadByte();
        if (first == 249)
        {
            var high = ReadByte();
            return 2288 + 256 * (ulong)high + ReadByte();
        }
        var bytes = first - 247;
        if (!Take(bytes, out var at))
            return 0;
        var value = 0ul;
        for (var i = bytes - 1; i >= 0; i--)
            value = value << 8 | data[at + i];
        return value;
    }

    public uint ReadPackedUInt() => unchecked((uint)ReadPackedULong());

    public ushort ReadPackedUShort() => unchecked((ushort)ReadPackedULong());

    public int ReadPackedInt()
    {
        var value = unchecked((uint)ReadPackedULong());
        return unchecked((int)(value >> 1) ^ -(int)(value & 1));
    }

    public short ReadPackedShort() => unchecked((short)ReadPackedInt());

    public long ReadPackedLong()
    {
        var high = ReadPackedInt();
        return (long)high << 32 | unchecked((uint)ReadPackedInt());
    }

    /// <summary>Never null.</summary>
    public string ReadString()
    {
        var bytes = ReadUShort() - 1;
        if (bytes > LongestText)
            Break();
        return bytes > 0 && Take(bytes, out var at) ? Encoding.UTF8.GetString(data, at, bytes) : "";
    }

    private bool Take(int count, out int at)
    {
        at = place;
        if (count > end - place)
        {
            Break();
            return false;
        }
        place += count;
        return true;
    }
}
