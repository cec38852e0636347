/*
 * Checks the byte forms that NetWriter produces and that NetReader gets the same values back.
 * Bytes shows what a write leaves as decimal numbers with blanks between them, and Reader wraps
 * such bytes for reading. Further tests feed the reader broken input and fix the limit for texts
 * and the hash of ids.
 */
using System.Numerics;
using Engine;
using Engine.Net;

public class WireTests : EngineTest
{
    private static string Bytes(Action<NetWriter> write)
    {
        var writer = new NetWriter();
        write(writer);
        return string.Join(' ', writer.ToArray());
    }

    /// <summary>
    /// Up to 240 the value is its own byte. Up to 2287 the rest above 240 is spread over two bytes:
    /// 300 leaves 60, so 241 60. Up to 67823 the rest above 2288 follows 249, high byte first.
    /// Beyond that the first byte tells the length and the value follows, low byte first: 240 + 8 *
    /// 256 + 65536 = 67824.
    /// </summary>
    [Theory]
    [InlineData(0ul, "0")]
    [InlineData(240ul, "240")]
    [InlineData(241ul, "241 1")]
    [InlineData(300ul, "241 60")]
    [InlineData(2287ul, "248 255")]
    [InlineData(2288ul, "249 0 0")]
    [InlineData(67823ul, "249 255 255")]
    [InlineData(67824ul, "250 240 8 1")]
    [InlineData(16777216ul, "251 0 0 0 1")]
    [InlineData(1ul << 32, "252 0 0 0 0 1")]
    [InlineData(ulong.MaxValue, "255 255 255 255 255 255 255 255 255")]
    public void Packed_numbers_take_the_shortest_form(ulong value, string bytes)
    {
        Assert.Equal(bytes, Bytes(writer => writer.WritePackedULong(value)));
        Assert.Equal(value, Reader(writer => writer.WritePackedULong(value)).ReadPackedULong());
    }

    [Fact]
    public void Each_form_has_its_bytes()
    {
        Assert.Equal("1", Bytes(writer => writer.WritePackedInt(-1)));
        // Signed numbers are folded so that small negatives stay short: -1 becomes 1 and 500
        // becomes 1000, which is 240 + 2 * 256 + 248.
        Assert.Equal("243 248", Bytes(writer => writer.WritePackedInt(500)));
        Assert.Equal("251 255 255 255 255", Bytes(writer => writer.WritePackedInt(int.MinValue)));
        Assert.Equal("1 1", Bytes(writer => writer.WritePackedLong(-1)));
        Assert.Equal("0 0", Bytes(writer => writer.WriteString(null)));
        // The length goes as one more than the bytes, here 4 for 3, which leaves 0 for null.
        Assert.Equal("4 0 97 98 99", Bytes(writer => writer.WriteString("abc")));
        Assert.Equal("2 0 0 0 2 1", Bytes(writer => writer.WriteList<int>([1, -1])));
        Assert.Equal("2 0 1 0 0 0 255 255 255 255", Bytes(writer => writer.WriteIntArray([1, -1])));
        Assert.Equal("0 0 0 0", Bytes(writer => writer.WriteList<string>(null)));
        // A direction takes a signed byte for each axis, in hundredths: -1 gives -100, written as
        // 156, and 0.7071 is cut to 70.
        Assert.Equal("100 156 70", Bytes(writer => writer.WriteRecord(new CompactDirection(new Vector3(1, -1, 0.7071f)))));
    }

    [Fact]
    public void What_was_written_reads_back()
    {
        var reader = Reader(writer =>
        {
            writer.WritePackedLong(long.MinValue);
            writer.WritePackedLong(int.MaxValue);
            writer.WritePackedShort(short.MinValue);
            writer.WriteString("Xin chào");
            writer.WriteMap(new Dictionary<string, DayOfWeek> { ["a"] = DayOfWeek.Friday });
            writer.Write(new[] { new Vector3(1, 2, 3) });
            writer.WriteDateTime(new DateTime(2025, 1, 2, 3, 4, 5, DateTimeKind.Utc));
            writer.WriteDouble(-0.5);
        });
        Assert.Equal(long.MinValue, reader.ReadPackedLong());
        Assert.Equal(int.MaxValue, reader.ReadPackedLong());
        Assert.Equal(short.MinValue, reader.ReadPackedShort());
        Assert.Equal("Xin chào", reader.ReadString());
        Assert.Equal(DayOfWeek.Friday, reader.ReadMap<string, DayOfWeek>()["a"]);
        Assert.Equal(new Vector3(1, 2, 3), Assert.Single(reader.Read<Vector3[]>()));
        Assert.Equal(new DateTime(2025, 1, 2, 3, 4, 5, DateTimeKind.Utc), reader.ReadDateTime());
        Assert.Equal(-0.5, reader.ReadDouble());
        Assert.False(reader.IsBroken);
        Assert.Equal(0, reader.Remaining);
    }

    [Fact]
    public void Hostile_bytes_read_as_nothing_and_break_the_reader()
    {
        Action<NetReader>[] reads =
        [
            reader => Assert.Empty(reader.ReadList<int>()), // 2 billion elements
            reader => Assert.Empty(reader.ReadMap<int, int>()),
            reader => Assert.Empty(reader.ReadIntArray()),
            reader => Assert.Equal("", reader.ReadString()),
            reader => Assert.Equal(0, reader.ReadFloat()), // not a number
            reader => Assert.Equal(0ul, reader.ReadPackedULong() + reader.ReadPackedULong()),
        ];
        foreach (var read in reads)
        {
            // The same four bytes are an int of 2,147,483,647, a float that is not a number, and a
            // packed number that announces eight bytes where three follow. Each read gets a fresh
            // reader, since a broken one goes on giving 0.
            var reader = new NetReader([255, 255, 255, 127]);
            read(reader);
            Assert.True(reader.IsBroken);
            Assert.Equal(0, reader.ReadByte());
        }
    }

    [Fact]
    public void A_text_that_is_too_long_goes_as_empty()
    {
        // These are 65,534 bytes and the two of the length. One more would need a length of
        // 65,536, which two bytes can't hold.
        Assert.Equal(65536, Reader(writer => writer.WriteString(new string('a', 65534))).Remaining);
        Assert.Equal("0 0", Bytes(writer => writer.WriteString(new string('a', 65535))));
    }

    [Fact]
    public void Ids_have_a_fixed_hash()
    {
        Assert.Equal(0, TextHash.Of(""));
        Assert.Equal(1099313834, TextHash.Of("abc"));
        // The hash ends at a zero character.
        Assert.Equal(TextHash.Of("ab"), TextHash.Of("ab\0c"));
    }

    private static NetReader Reader(Action<NetWriter> write)
    {
        var writer = new NetWriter();
        write(writer);
        return new NetReader(writer.ToArray());
    }
}
