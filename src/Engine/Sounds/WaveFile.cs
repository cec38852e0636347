/*
 * Turns the bytes of a WAV file into samples for the mixer. The outer Read walks through the
 * blocks, remembers the format and hands over the first data block; the inner one averages the
 * channels and converts the rate by drawing straight lines between neighbours. The format has to
 * come before the data. What can't be read gives null, which Sound.FromWave passes on.
 */
using System.Buffers.Binary;

namespace Engine.Sounds;

/// <summary>Reads uncompressed WAV files as one channel at <see cref="SoundMixer.Rate"/>.</summary>
internal static class WaveFile
{
    private const int WholeNumbers = 1;
    private const int Floats = 3;

    public static float[]? Read(ReadOnlySpan<byte> file)
    {
        if (file.Length < 12 || !file.StartsWith("RIFF"u8) || !file[8..].StartsWith("WAVE"u8))
            return null;
        ReadOnlySpan<byte> format = default;
        // Blocks: four letters, a length, and so many bytes, filled up to an even number.
        for (file = file[12..]; file.Length >= 8;)
        {
            // A block that claims more than is left is cut to the rest, so a file that breaks off
            // still gives what it has.
            var length = (int)Math.Min(BinaryPrimitives.ReadUInt32LittleEndian(file[4..]), (uint)file.Length - 8);
            var block = file.Slice(8, length);
            if (file.StartsWith("fmt "u8))
                format = block;
            else if (file.StartsWith("data"u8))
                return format.Length < 16 ? null : Read(block, format);
            // A block of 5 bytes takes 8 + 5 + 1 = 14; the bound covers a last block without its
            // filling byte.
            file = file[Math.Min(8 + length + length % 2, file.Length)..];
        }
        return null;
    }

    private static float[]? Read(ReadOnlySpan<byte> data, ReadOnlySpan<byte> format)
    {
        var kind = BinaryPrimitives.ReadUInt16LittleEndian(format);
        int channels = BinaryPrimitives.ReadUInt16LittleEndian(format[2..]);
        var rate = BinaryPrimitives.ReadUInt32LittleEndian(format[4..]);
        int width = BinaryPrimitives.ReadUInt16LittleEndian(format[14..]) / 8;
        if (channels == 0 || rate is < 4000 or > 400_000 || !(kind == WholeNumbers && width is >= 1 and <= 4 || kind == Floats && width == 4))
            return null;
        // Counts whole moments with a value for each channel; an incomplete last one is dropped.
        var count = data.Length / (channels * width);
        // Multiplied as long, since an int would overflow after some 48,000 moments.
        var samples = new float[(long)count * SoundMixer.Rate / rate];
        for (var i = 0; i < samples.Length; i++)
        {
            // At a rate of 22050, sample 3 lies at 1.5, halfway between moments 1 and 2.
            var at = i * (double)rate / SoundMixer.Rate;
            var (before, part) = ((int)at, (float)(at - (int)at));
            var value = Mix(data, before);
            // The last moment has no neighbour to move towards and is held.
            samples[i] = before + 1 < count ? value + (Mix(data, before + 1) - value) * part : value;
        }
        return samples;

        float Mix(ReadOnlySpan<byte> data, int index)
        {
            var sum = 0f;
            for (var channel = 0; channel < channels; channel++)
                sum += Value(data.Slice((index * channels + channel) * width, width), kind);
            return sum / channels;
        }
    }

    /// <summary>
    /// Brings each width to -1 to 1. Single bytes are unsigned with their middle at 128; three
    /// bytes go to the top of an int, so that the sign falls into place. Floats must be tested
    /// before the last case, which has the same width; those that aren't finite become 0.
    /// </summary>
    private static float Value(ReadOnlySpan<byte> bytes, int kind) => bytes.Length switch
    {
        1 => (bytes[0] - 128) / 128f,
        2 => BinaryPrimitives.ReadInt16LittleEndian(bytes) / 32768f,
        3 => (bytes[0] << 8 | bytes[1] << 16 | bytes[2] << 24) / 2147483648f,
        _ when kind == Floats => BinaryPrimitives.ReadSingleLittleEndian(bytes) is var value && float.IsFinite(value) ? Math.Clamp(value, -1, 1) : 0,
        _ => BinaryPrimitives.ReadInt32LittleEndian(bytes) / 2147483648f,
    };
}
