/*
 * Writes a vector as text and reads it back, both with "|" and the invariant culture, so the two
 * methods have to change together.
 */
using System.Globalization;

namespace Torvane.MMO;

/// <summary>Three numbers on the command line of a map server.</summary>
internal static class MapPlace
{
    /// <summary>
    /// "R" keeps each float exact on the way: 1.5, 0 and -2 become "1.5|0|-2".
    /// </summary>
    public static string Write(Vector3 place) => string.Create(CultureInfo.InvariantCulture, $"{place.X:R}|{place.Y:R}|{place.Z:R}");

    /// <summary>
    /// Takes exactly three parts; "1|2" throws the error below, while a part that is no number
    /// fails in float.Parse, also with a FormatException.
    /// </summary>
    public static Vector3 Read(string text) =>
        text.Split('|') is [var x, var y, var z]
            ? new(float.Parse(x, CultureInfo.InvariantCulture), float.Parse(y, CultureInfo.InvariantCulture), float.Parse(z, CultureInfo.InvariantCulture))
            : throw new FormatException($"'{text}' is no place like 1|2|3");
}
