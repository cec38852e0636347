/*
 * Holds a colour as four floats and converts it from and to text, packed bytes and vectors. The
 * parsing methods all end in the TryParse that takes a span, which asks ColourNames first and
 * reads hex digits second. Nothing clamps the members when a colour is made, so arithmetic may
 * leave 0 to 1; ToBytes brings them back into range, and ToString builds on it.
 */
using System.Diagnostics.CodeAnalysis;
using System.Globalization;
using System.Numerics;
using System.Runtime.CompilerServices;

namespace Engine;

/// <summary>Red, green, blue and opacity, 0 to 1 each. Written as #rrggbb, #rrggbbaa or a name.</summary>
public readonly record struct Colour(float R, float G, float B, float A = 1) : IParsable<Colour>
{
    public static readonly Colour White = new(1, 1, 1);
    public static readonly Colour Black = new(0, 0, 0);
    /// <summary>
    /// White without opacity, so that mixing White towards it changes only the opacity.
    /// </summary>
    public static readonly Colour Clear = new(1, 1, 1, 0);

    public static Colour FromBytes(byte r, byte g, byte b, byte a = 255) => new(r / 255f, g / 255f, b / 255f, a / 255f);

    public static bool TryParse(ReadOnlySpan<char> text, out Colour colour)
    {
        text = text.Trim();
        if (ColourNames.TryFind(text, out colour))
            return true;
        // From here on a failure hands back White along with false.
        colour = White;
        if (text.Length is not (7 or 9) || text[0] != '#')
            return false;
        if (!uint.TryParse(text[1..], NumberStyles.AllowHexSpecifier, CultureInfo.InvariantCulture, out var bits))
            return false;
        // Six digits lack an opacity, so they move up a byte and 255 fills the gap: #ff8000
        // becomes ff8000ff, read below from the top byte down.
        if (text.Length == 7)
            bits = bits << 8 | 255;
        colour = FromBytes((byte)(bits >> 24), (byte)(bits >> 16), (byte)(bits >> 8), (byte)bits);
        return true;
    }

    public static Colour Parse(string text) =>
        TryParse(text, out var colour) ? colour : throw new FormatException($"'{text}' is not a colour like #rrggbb or red");

    public static Colour Parse(string text, IFormatProvider? provider) => Parse(text);

    public static bool TryParse([NotNullWhen(true)] string? text, IFormatProvider? provider, out Colour colour) =>
        TryParse(text.AsSpan(), out colour);

    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    public static Colour Mix(Colour from, Colour to, float share)
    {
        share = Math.Clamp(share, 0, 1);
        return new Colour(
            from.R + (to.R - from.R) * share,
            from.G + (to.G - from.G) * share,
            from.B + (to.B - from.B) * share,
            from.A + (to.A - from.A) * share
        );
    }

    public static Colour operator *(Colour a, Colour b) => new(a.R * b.R, a.G * b.G, a.B * b.B, a.A * b.A);

    /// <summary>Brighter or darker; the opacity stays.</summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    public static Colour operator *(Colour colour, float factor) =>
        new(colour.R * factor, colour.G * factor, colour.B * factor, colour.A);

    public Colour WithAlpha(float alpha) => this with { A = alpha };

    /// <summary>Four bytes in memory order red, green, blue, opacity.</summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    public uint ToBytes() => ToByte(R) | ToByte(G) << 8 | ToByte(B) << 16 | ToByte(A) << 24;

    public Vector4 ToVector() => new(R, G, B, A);

    /// <summary>How much light the colour stands for; light can be added and multiplied, colours can't.</summary>
    public Vector4 ToLight() => new(R * R * (0.8f + 0.2f * R), G * G * (0.8f + 0.2f * G), B * B * (0.8f + 0.2f * B), A);

    public override string ToString()
    {
        // Red lies in the lowest byte, so the digits are picked from the bottom up. Half-opaque
        // red gives #ff000080.
        var bytes = ToBytes();
        var text = $"#{bytes & 255:x2}{bytes >> 8 & 255:x2}{bytes >> 16 & 255:x2}";
        return A >= 1 ? text : text + $"{bytes >> 24:x2}";
    }

    /// <summary>
    /// The cast cuts off, so adding 0.5 rounds: 0.5 gives 127.5 + 0.5 = 128. Negative numbers and
    /// NaN fail the comparison and give 0.
    /// </summary>
    private static uint ToByte(float value) => value > 0 ? (uint)(Math.Min(value, 1) * 255 + 0.5f) : 0;
}
