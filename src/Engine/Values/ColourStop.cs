using System.Globalization;

namespace Engine;

/// <summary>One colour of a gradient, written as its place from 0 to 1 and the colour: "0.25 #ffb070".</summary>
public readonly record struct ColourStop(float At, Colour Colour) : IParsable<ColourStop>
{
    /// <summary>The colour at a place between stops that stand in order; the first and last reach to the ends.</summary>
    public static Colour Evaluate(ReadOnlySpan<ColourStop> stops, float at)
    {
        if (stops.IsEmpty)
            return Colour.White;
        for (var i = 0; i < stops.Length; i++)
        {
            if (at > stops[i].At)
                continue;
            if (i == 0 || stops[i].At <= stops[i - 1].At)
                return stops[i].Colour;
            return Colour.Mix(stops[i - 1].Colour, stops[i].Colour, (at - stops[i - 1].At) / (stops[i].At - stops[i - 1].At));
        }
        return stops[^1].Colour;
    }

    public static ColourStop Parse(string s, IFormatProvider? provider = null) =>
        TryParse(s, provider, out var stop) ? stop : throw new FormatException($"\"{s}\" is no place and colour, such as \"0.25 #ffb070\"");

    public static bool TryParse(string? s, IFormatProvider? provider, out ColourStop result)
    {
        result = default;
        var parts = (s ?? "").Split(' ', 2, StringSplitOptions.TrimEntries);
        if (parts.Length < 2
            || !float.TryParse(parts[0], CultureInfo.InvariantCulture, out var at)
            || !Colour.TryParse(parts[1], provider, out var colour))
            return false;
        result = new ColourStop(at, colour);
        return true;
    }
}
