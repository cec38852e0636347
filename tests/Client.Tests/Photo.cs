using System.Buffers.Binary;
using System.IO.Compression;
using System.Text;

namespace Client.Tests;

/// <summary>A picture that the program has taken, to be asked for the colours in it.</summary>
public sealed class Photo
{
    private const int PixelSize = 4;

    private readonly byte[] pixels;
    private readonly int width;
    private readonly int height;

    private Photo(string file)
    {
        ReadOnlySpan<byte> rest = File.ReadAllBytes(file).AsSpan(8);
        using var packed = new MemoryStream();
        while (rest.Length > 0)
        {
            var length = BinaryPrimitives.ReadInt32BigEndian(rest);
            var kind = Encoding.ASCII.GetString(rest.Slice(4, 4));
            var body = rest.Slice(8, length);
            if (kind == "IHDR")
            {
                width = BinaryPrimitives.ReadInt32BigEndian(body);
                height = BinaryPrimitives.ReadInt32BigEndian(body[4..]);
                Assert.Equal((8, 6), (body[8], body[9]));
            }
            else if (kind == "IDAT")
                packed.Write(body);
            rest = rest[(length + 12)..];
        }
        packed.Position = 0;
        pixels = new byte[width * height * PixelSize];
        using var unpacked = new ZLibStream(packed, CompressionMode.Decompress);
        for (var y = 0; y < height; y++)
        {
            var filter = unpacked.ReadByte();
            unpacked.ReadExactly(pixels, y * width * PixelSize, width * PixelSize);
            Undo(filter, y);
        }
    }

    /// <summary>Starts the program, lets it take a picture of a scene and reads it.</summary>
    public static Photo Of(string scene)
    {
        var file = Path.Combine(Path.GetTempPath(), $"{Guid.NewGuid()}.png");
        try
        {
            BuiltProgram.Run("--show", scene, "--picture", file);
            return new Photo(file);
        }
        finally
        {
            File.Delete(file);
        }
    }

    /// <summary>The colour at a place that is given as shares of width and height from the lower left.</summary>
    public (byte Red, byte Green, byte Blue) At(float x, float y)
    {
        var at = ((int)((1 - y) * (height - 1)) * width + (int)(x * (width - 1))) * PixelSize;
        return (pixels[at], pixels[at + 1], pixels[at + 2]);
    }

    // Each row is stored as its difference from what its neighbours to the left and above predict.
    private void Undo(int filter, int y)
    {
        var row = width * PixelSize;
        for (var i = 0; i < row; i++)
        {
            var at = y * row + i;
            int left = i >= PixelSize ? pixels[at - PixelSize] : 0;
            int above = y > 0 ? pixels[at - row] : 0;
            int corner = i >= PixelSize && y > 0 ? pixels[at - row - PixelSize] : 0;
            pixels[at] += (byte)(filter switch
            {
                1 => left,
                2 => above,
                3 => (left + above) / 2,
                4 => Nearest(left, above, corner),
                _ => 0,
            });
        }
    }

    private static int Nearest(int left, int above, int corner)
    {
        var guess = left + above - corner;
        var (toLeft, toAbove, toCorner) = (Math.Abs(guess - left), Math.Abs(guess - above), Math.Abs(guess - corner));
        return toLeft <= toAbove && toLeft <= toCorner ? left : toAbove <= toCorner ? above : corner;
    }
}
