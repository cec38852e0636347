/*
 * Reads a name and a colour from text: TryParse takes two words and lets nothing follow them, and
 * Parse turns its refusal into a FormatException.
 */
using System.Diagnostics.CodeAnalysis;

namespace Engine.Pictures;

/// <summary>Written "name #rrggbb".</summary>
public readonly record struct NamedColour(string Name, Colour Colour) : IParsable<NamedColour>
{
    public static NamedColour Parse(string text, IFormatProvider? provider) =>
        TryParse(text, provider, out var named) ? named : throw new FormatException($"'{text}' is not 'name #rrggbb'");

    public static bool TryParse([NotNullWhen(true)] string? text, IFormatProvider? provider, out NamedColour named)
    {
        // Set first, so that the caller gets the default value if the text is refused.
        named = default;
        var parts = new TextParts(text);
        var name = parts.Word().ToString();
        if (!Colour.TryParse(parts.Word(), out var colour) || !parts.IsAtEnd)
            return false;
        named = new NamedColour(name, colour);
        return true;
    }
}
