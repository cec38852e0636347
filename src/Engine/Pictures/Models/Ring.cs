using System.Diagnostics.CodeAnalysis;
using System.Numerics;

namespace Engine.Pictures;

/// <summary>
/// One ring of a tube, written "x y z radius [depth] [colour]". The radius lies along x, the depth across it; the
/// colour holds up to the next ring.
/// </summary>
public readonly record struct Ring(Vector3 Centre, float Radius, float Depth, string? Colour) : IParsable<Ring>
{
    public static Ring Parse(string text, IFormatProvider? provider) =>
        TryParse(text, provider, out var ring) ? ring : throw new FormatException($"'{text}' is not 'x y z radius [depth] [colour]'");

    public static bool TryParse([NotNullWhen(true)] string? text, IFormatProvider? provider, out Ring ring)
    {
        ring = default;
        var parts = new TextParts(text);
        if (!parts.Number(out var x) || !parts.Number(out var y) || !parts.Number(out var z) || !parts.Number(out var radius))
            return false;
        if (!parts.Number(out var depth))
            depth = radius;
        var colour = parts.IsAtEnd ? null : parts.Word().ToString();
        ring = new Ring(new Vector3(x, y, z), radius, depth, colour);
        return parts.IsAtEnd;
    }
}
