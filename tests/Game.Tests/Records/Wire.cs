/*
 * Turns records into bytes and back for the tests, and copies a record by doing both.
 */
using Engine.Net;

namespace Records;

/// <summary>The bytes of records.</summary>
internal static class Wire
{
    public static byte[] Write(Action<NetWriter> write)
    {
        var writer = new NetWriter();
        write(writer);
        return writer.ToArray();
    }

    public static byte[] Write(INetRecord record) => Write(record.Serialize);

    /// <summary>Reads the bytes into a new record, which must use them up.</summary>
    public static T Read<T>(byte[] bytes) where T : INetRecord, new()
    {
        var reader = new NetReader(bytes);
        var record = reader.ReadRecord<T>();
        // Bytes left over mean that Deserialize reads less than Serialize wrote, a broken reader
        // that it wants more.
        Assert.Equal((false, 0), (reader.IsBroken, reader.Remaining));
        return record;
    }

    public static T Copy<T>(T record) where T : INetRecord, new() => Read<T>(Write(record));

    /// <summary>
    /// The length plus one goes first, in two bytes with the low one in front: a gives 2, 0, 97.
    /// This holds for up to 254 ASCII characters.
    /// </summary>
    public static byte[] Text(string text) => [(byte)(text.Length + 1), 0, .. System.Text.Encoding.ASCII.GetBytes(text)];

    public static byte[] Float(float value) => BitConverter.GetBytes(value);
}
