namespace Torvane;

/// <summary>Where a colour lies on the rainbow, 0 to 6; grey has no place there.</summary>
internal static class Hue
{
    public static float? Of(Colour colour)
    {
        var (least, most) = Range(colour);
        var width = most - least;
        if (width <= 0)
            return null;
        var hue = most == colour.R ? (colour.G - colour.B) / width
            : most == colour.G ? 2 + (colour.B - colour.R) / width
            : 4 + (colour.R - colour.G) / width;
        return hue < 0 ? hue + 6 : hue;
    }

    /// <summary>The same colour elsewhere on the rainbow. Without a place there it loses its own.</summary>
    public static Colour Turn(Colour colour, float? hue)
    {
        var (least, most) = Range(colour);
        return hue is { } place
            ? new Colour(Channel(5), Channel(3), Channel(1), colour.A)
            : new Colour(most, most, most, colour.A);

        float Channel(int offset)
        {
            var at = (offset + place) % 6;
            return most - (most - least) * Math.Clamp(MathF.Min(at, 4 - at), 0, 1);
        }
    }

    private static (float Least, float Most) Range(Colour colour) =>
        (MathF.Min(colour.R, MathF.Min(colour.G, colour.B)), MathF.Max(colour.R, MathF.Max(colour.G, colour.B)));
}
