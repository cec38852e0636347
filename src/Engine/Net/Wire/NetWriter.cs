/*
 * Appends values to one growing byte array, where length marks both the end of the message and the
 * place of the next write. Fixed forms get their space from Take; packed numbers and texts reserve
 * the most they may need and then advance by what they used. Packed forms all end in Pack, whose
 * first byte tells NetReader how many follow. Reset starts the next message in the same array.
 */
using System.Buffers.Binary;
using System.Numerics;
using System.Text;

namespace Engine.Net;

/// <summary>
/// Builds messages in a buffer that grows and is kept. Whole numbers exist in a fixed and in a packed form; which one a
/// record uses is part of its layout.
/// </summary>
public sealed partial class NetWriter(int capacity = 256)
{
    /// <summary>
    /// The prefix of a text is its byte count plus one and has to fit a ushort: 65,534 bytes give
    /// 65,535.
    /// </summary>
    private const int LongestText = 65534;

    private byte[] data = new byte[Math.Max(capacity, 16)];
    private int length;

    public int Length => length;

    /// <summary>
    /// A view of the live buffer, not a copy: use it before the next write or Reset, or take
    /// ToArray.
    /// </summary>
    public ReadOnlySpan<byte> Written => data.AsSpan(0, length);

    public byte[] ToArray() => Written.ToArray();

    public void Reset() => length = 0;

    public void WriteByte(byte value)
    {
        if (length == data.Length)
            Grow(1);
        data[length++] = value;
    }

    public void WriteSByte(sbyte value) => WriteByte(unchecked((byte)value));

    public void WriteBool(bool value) => WriteByte(value ? (byte)1 : (byte)0);

    public void WriteShort(short value) => BinaryPrimitives.WriteInt16LittleEndian(Take(2), value);

    public void WriteUShort(ushort value) => BinaryPrimitives.WriteUInt16LittleEndian(Take(2), value);

    public void WriteInt(int value) => BinaryPrimitives.WriteInt32LittleEndian(Take(4), value);

    public void WriteUInt(uint value) => BinaryPrimitives.WriteUInt32LittleEndian(Take(4), value);

    public void WriteLong(long value) => BinaryPrimitives.WriteInt64LittleEndian(Take(8), value);

    public void WriteULong(ulong value) => BinaryPrimitives.WriteUInt64LittleEndian(Take(8), value);

    /// <summary>
    /// NetReader accepts only finite numbers, so a NaN or infinity written here breaks the message
    /// for its reader.
    /// </summary>
    public void WriteFloat(float value) => BinaryPrimitives.WriteSingleLittleEndian(Take(4), value);

    public void WriteDouble(double value) => BinaryPrimitives.WriteDoubleLittleEndian(Take(8), value);

    public void WriteDateTime(DateTime value) => WriteLong(value.ToBinary());

    public void WriteVector2(Vector2 value)
    {
        WriteFloat(value.X);
        WriteFloat(value.Y);
    }

    public void WriteVector3(Vector3 value)
    {
        WriteFloat(value.X);
        WriteFloat(value.Y);
        WriteFloat(value.Z);
    }

    public void WriteQuaternion(Quaternion value)
    {
        WriteFloat(value.X);
        WriteFloat(value.Y);
        WriteFloat(value.Z);
        WriteFloat(value.W);
    }

    /// <summary>One byte up to 240, two up to 2,287, three up to 67,823, then a byte that tells how many follow.</summary>
    public void WritePackedULong(ulong value)
    {
        // Nine bytes are the most that Pack can fill, so it needs no checks of its own.
        Reserve(9);
        length += Pack(value, data.AsSpan(length));
    }

    /// <summary>Says how many bytes it took, 9 at most.</summary>
    internal static int Pack(ulong value, Span<byte> to)
    {
        if (value <= 240)
        {
            to[0] = (byte)value;
            return 1;
        }
        if (value <= 2287)
        {
            // The first byte, 241 to 248, also carries the high bits. For 2,287 the rest is 2,047,
            // which gives 248 and 255; the reader counts 240 + 256 * 7 + 255.
            var rest = (uint)value - 240;
            to[0] = (byte)(241 + (rest >> 8));
            to[1] = (byte)rest;
            return 2;
        }
        if (value <= 67823)
        {
            var rest = (uint)value - 2288;
            to[0] = 249;
            to[1] = (byte)(rest >> 8);
            to[2] = (byte)rest;
            return 3;
        }
        // Rounds the used bits up to whole bytes. 67,824 has 17 bits, so 47 leading zeros give 24
        // >> 3 = 3 bytes and the first byte 250; the largest ulong gives 8 and 255. The lowest
        // byte goes first.
        var bytes = (71 - BitOperations.LeadingZeroCount(value)) >> 3;
        to[0] = (byte)(247 + bytes);
        for (var i = 1; i <= bytes; i++, value >>= 8)
            to[i] = (byte)value;
        return bytes + 1;
    }

    public void WritePackedUInt(uint value) => WritePackedULong(value);

    public void WritePackedUShort(ushort value) => WritePackedULong(value);

    /// <summary>
    /// Folds the sign into the lowest bit, so that small numbers of either sign stay short: 0, -1,
    /// 1, -2 become 0, 1, 2, 3.
    /// </summary>
    public void WritePackedInt(int value) => WritePackedULong((uint)((value << 1) ^ (value >> 31)));

    public void WritePackedShort(short value) => WritePackedInt(value);

    /// <summary>Its high half, then its low half, each as a packed int.</summary>
    public void WritePackedLong(long value)
    {
        WritePackedInt((int)(value >> 32));
        WritePackedInt((int)value);
    }

    /// <summary>Missing and empty texts are the same on the wire. One that is too long goes as empty.</summary>
    public void WriteString(string? value)
    {
        if (string.IsNullOrEmpty(value))
        {
            WriteUShort(0);
            return;
        }
        // A char needs at most three bytes in UTF-8, so up to 21,844 chars fit without counting.
        // Only longer texts are counted exactly.
        var most = value.Length <= LongestText / 3 ? value.Length * 3 : Encoding.UTF8.GetByteCount(value);
        if (most > LongestText)
        {
            Log.Error($"a text of {most} bytes is too long to be sent: '{value.AsSpan(0, 40)}...'");
            WriteUShort(0);
            return;
        }
        // Space comes first because growing replaces the array. The text is then encoded two bytes
        // ahead, and its prefix is filled in once the real size is known.
        Reserve(most + 2);
        var bytes = Encoding.UTF8.GetBytes(value, data.AsSpan(length + 2));
        BinaryPrimitives.WriteUInt16LittleEndian(data.AsSpan(length), (ushort)(bytes + 1));
        length += bytes + 2;
    }

    /// <summary>Appends bytes as they are.</summary>
    public void WriteRaw(ReadOnlySpan<byte> bytes) => bytes.CopyTo(Take(bytes.Length));

    /// <summary>
    /// The span belongs to the present array, so it must be filled before another write can replace
    /// that array.
    /// </summary>
    private Span<byte> Take(int count)
    {
        if (length + count > data.Length)
            Grow(count);
        var taken = data.AsSpan(length, count);
        length += count;
        return taken;
    }

    private void Reserve(int count)
    {
        if (length + count > data.Length)
            Grow(count);
    }

    /// <summary>
    /// Doubling keeps copies rare; a bigger demand wins, as 100 more bytes on a full buffer of 16
    /// give 116.
    /// </summary>
    private void Grow(int count) => Array.Resize(ref data, Math.Max(data.Length * 2, length + count));
}
