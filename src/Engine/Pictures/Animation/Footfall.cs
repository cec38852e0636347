/*
 * Reads a foot's bone and share from text through TextParts, with Parse turning a false result of
 * TryParse into a FormatException.
 */
using System.Diagnostics.CodeAnalysis;

namespace Engine.Pictures;

/// <summary>Written "Bone share".</summary>
public readonly record struct Footfall(string Bone, float Share) : IParsable<Footfall>
{
    public static Footfall Parse(string text, IFormatProvider? provider) =>
        TryParse(text, provider, out var foot) ? foot : throw new FormatException($"'{text}' is not 'bone share'");

    public static bool TryParse([NotNullWhen(true)] string? text, IFormatProvider? provider, out Footfall foot)
    {
        var parts = new TextParts(text);
        var name = parts.Word().ToString();
        var known = parts.Number(out var share);
        // Set even when the text is bad, so only the returned value tells whether it counts.
        foot = new Footfall(name, share);
        return name.Length > 0 && known && parts.IsAtEnd;
    }
}
