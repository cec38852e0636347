using System.Globalization;

namespace Engine.Widgets;

internal enum LineBreak
{
    None,

    /// <summary>Between two syllables of a word, or of a script that puts no spaces between words.</summary>
    Weak,
    Good,
}

/// <summary>Where a line may end.</summary>
internal static class LineBreaks
{
    /// <summary>Whether a new line may begin with the letter at this place.</summary>
    public static LineBreak Before(string text, int place)
    {
        if (place <= 0 || place >= text.Length)
            return LineBreak.None;
        var (last, next) = (text[place - 1], text[place]);
        if (IsSpace(next))
            return LineBreak.None;
        if (IsSpace(last))
            return IsBesideNumber(text, place) || SpacedWords.HasOneAround(text, place - 1) ? LineBreak.Weak : LineBreak.Good;
        if (last is '-' or '/' && place > 1 && char.IsLetter(text[place - 2]) && char.IsLetter(next))
            return LineBreak.Good;
        if (IsIdeograph(last) && !char.IsPunctuation(next) || IsIdeograph(next) && !char.IsPunctuation(last))
            return LineBreak.Good;
        return IsThai(last) && IsThai(next) && !IsThaiLeader(last) && !IsThaiFollower(next) ? LineBreak.Weak : LineBreak.None;
    }

    // "5 minutes" and "15 ●" belong together, and so does "level 5" where nothing follows the number.
    private static bool IsBesideNumber(string text, int place)
    {
        if (place > 1 && char.IsAsciiDigit(text[place - 2]))
            return true;
        if (place < 2 || !char.IsAsciiDigit(text[place]) || !char.IsLetter(text[place - 2]))
            return false;
        while (place < text.Length && char.IsAsciiDigit(text[place]))
            place++;
        return place == text.Length || !IsSpace(text[place]);
    }

    /// <summary>Only before capitals, since a dot also ends what is cut short.</summary>
    public static bool BeginsSentence(string text, int place)
    {
        if (place < 2 || !char.IsUpper(text[place]) || !IsSpace(text[place - 1]))
            return false;
        var last = place - 2;
        if (last > 0 && text[last] is '"' or '”' or ')')
            last--;
        return text[last] is '.' or '!' or '?';
    }

    public static bool IsSpace(char letter) => letter is ' ' or '\t' or '\u200b' or '\u3000';

    /// <summary>Belongs to the letter before it and is set in the same font.</summary>
    public static bool IsMark(int letter) =>
        letter is >= 0x200b and <= 0x200f or 0x2060 or >= 0xfe00 and <= 0xfe0f
        || letter <= 0xffff && CharUnicodeInfo.GetUnicodeCategory((char)letter) is UnicodeCategory.NonSpacingMark or UnicodeCategory.EnclosingMark;

    private static bool IsIdeograph(char letter) => letter is >= '\u3040' and <= '\u9fff' or >= '\uac00' and <= '\ud7a3';

    private static bool IsThai(char letter) => letter is >= '\u0e01' and <= '\u0e5b';

    // Vowels that are written before the consonant they follow in speech.
    private static bool IsThaiLeader(char letter) => letter is >= '\u0e40' and <= '\u0e44';

    private static bool IsThaiFollower(char letter) =>
        letter is >= '\u0e2f' and <= '\u0e3a' or >= '\u0e45' and <= '\u0e4e';
}
