/*
 * Encodes a record into the bytes of a save file and decodes them again. Encode lets SaveWriter
 * put the record behind the mark and appends a SHA-256 digest of both. Decode checks the mark,
 * then the digest, and only then lets a Decoder walk the record into nested SaveReaders, from
 * which the typed result is made. A Decoder serves one file, since its list of names grows as it
 * reads.
 */
using System.Security.Cryptography;

namespace Engine.Storage;

/// <summary>
/// The bytes of a save file: a mark with the version, the root record, and a digest of all before it, by which damage
/// is noticed.
/// </summary>
internal static class SaveEncoding
{
    /// <summary>
    /// The root has depth 0, so depth 64 is still read and 65 throws. Without a limit, deep nesting
    /// could overflow the stack, which no catch can handle.
    /// </summary>
    private const int MostDepth = 64;

    private static ReadOnlySpan<byte> Mark => "BSAV\u0001"u8;

    public static byte[] Encode<T>(T root, SaveForms forms)
    {
        var stream = new MemoryStream();
        stream.Write(Mark);
        new SaveWriter(forms, stream).WriteRecord(root);
        // The buffer may be longer than what was written, so it is cut to Length. The digest is
        // computed before it is appended and doesn't cover itself.
        stream.Write(SHA256.HashData(stream.GetBuffer().AsSpan(0, (int)stream.Length)));
        return stream.ToArray();
    }

    public static T Decode<T>(byte[] bytes, SaveForms forms)
    {
        // Where the digest starts. With 32 bytes of digest and 5 of mark, a file of 36 bytes gives
        // 4 and is refused below.
        var end = bytes.Length - SHA256.HashSizeInBytes;
        if (end < Mark.Length || !bytes.AsSpan().StartsWith(Mark))
            throw new SaveException("it isn't a save file of this version");
        if (!SHA256.HashData(bytes.AsSpan(0, end)).AsSpan().SequenceEqual(bytes.AsSpan(end)))
            throw new SaveException("it is damaged");
        try
        {
            // The stream ends before the digest, so a record that runs on too far meets the end of
            // the stream, an IOException, instead of reading digest bytes.
            var stream = new MemoryStream(bytes, Mark.Length, end - Mark.Length);
            return new Decoder(forms, new BinaryReader(stream)).ReadRecord(0).ReadAs<T>();
        }
        catch (Exception error) when (error is IOException or FormatException or ArgumentException)
        {
            throw new SaveException("it is malformed", error);
        }
    }

    private sealed class Decoder(SaveForms forms, BinaryReader input)
    {
        private readonly List<string> names = [];

        public SaveReader ReadRecord(int depth)
        {
            if (depth > MostDepth)
                throw new FormatException("records lie too deep");
            var type = ReadName();
            var members = new Dictionary<string, object?>();
            // Each member is its kind, its name and its value, in that order; the index is
            // evaluated before the right side, so the name is read first. If a name comes twice,
            // the later value stays.
            while ((SaveKind)input.ReadByte() is var kind and not SaveKind.End)
                members[ReadName()] = ReadValue(kind, depth);
            return new SaveReader(forms, type, members);
        }

        private object? ReadValue(SaveKind kind, int depth) => kind switch
        {
            SaveKind.Null => null,
            SaveKind.Text => input.ReadString(),
            SaveKind.Int => input.ReadInt32(),
            SaveKind.Long => input.ReadInt64(),
            SaveKind.Byte => input.ReadByte(),
            SaveKind.Bool => input.ReadBoolean(),
            SaveKind.Float => input.ReadSingle(),
            SaveKind.Record => ReadRecord(depth + 1),
            SaveKind.Ints => ReadMany(input.ReadInt32),
            SaveKind.IntMap => ReadMany(() => (Key: input.ReadInt32(), Value: input.ReadInt32()))
                .ToDictionary(entry => entry.Key, entry => entry.Value),
            SaveKind.Records => ReadMany(() => ReadRecord(depth + 1)),
            _ => throw new FormatException($"kind {kind}"),
        };

        /// <summary>
        /// The count comes first, and zero gives an empty list. No room is reserved by it, so a
        /// count that is too high just runs into the end of the stream.
        /// </summary>
        private List<T> ReadMany<T>(Func<T> read)
        {
            var items = new List<T>();
            for (var left = input.Read7BitEncodedInt(); left > 0; left--)
                items.Add(read());
            return items;
        }

        private string ReadName()
        {
            // A name is spelled out once, after a 0, and later given by its place counted from 1:
            // 0 "a", 0 "b", 1 reads as a, b, a. Types and members share the list, so names must be
            // read in the order they were written.
            var number = input.Read7BitEncodedInt();
            if (number > 0)
                return names[number - 1];
            names.Add(input.ReadString());
            return names[^1];
        }
    }
}
