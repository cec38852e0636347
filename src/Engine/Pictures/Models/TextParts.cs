/*
 * Takes a text apart from the front: rest holds what is still unread, without leading spaces, and
 * a successful read shortens it.
 */
using System.Globalization;

namespace Engine.Pictures;

/// <summary>Reads short values that consist of words and numbers with spaces between them.</summary>
internal ref struct TextParts(ReadOnlySpan<char> text)
{
    private ReadOnlySpan<char> rest = text.Trim();

    public readonly bool IsAtEnd => rest.IsEmpty;

    public ReadOnlySpan<char> Word()
    {
        var end = rest.IndexOf(' ');
        var word = end < 0 ? rest : rest[..end];
        rest = end < 0 ? default : rest[end..].TrimStart();
        return word;
    }

    /// <summary>
    /// A failed read puts the word back: with "2 oak" the second call returns false and Word still
    /// gives oak. Infinity and NaN fail too.
    /// </summary>
    public bool Number(out float number)
    {
        var before = rest;
        if (float.TryParse(Word(), NumberStyles.Float, CultureInfo.InvariantCulture, out number) && float.IsFinite(number))
            return true;
        rest = before;
        return false;
    }

    public bool Skip(char mark)
    {
        if (rest.IsEmpty || rest[0] != mark)
            return false;
        rest = rest[1..].TrimStart();
        return true;
    }
}
