/*
 * Checks one char at a time against a content type and the text around it, without keeping any
 * state. InputField.Insert calls Check for typed and pasted chars alike, passing the text with the
 * earlier ones already in it. The answer may differ from what came in: decimal signs and the case
 * of names are adjusted.
 */
namespace Engine.Widgets;

/// <summary>Decides letter by letter what a field takes.</summary>
internal static class InputFilter
{
    private const string EmailSigns = "!#$%&'*+-/=?^_`{|}~.@";

    /// <summary>The letter as it is to be written at this place, or 0 to leave it out.</summary>
    public static char Check(ContentType type, string text, int place, char letter)
    {
        switch (type)
        {
            case ContentType.IntegerNumber:
                // Nothing may go before a leading minus: in "-5" a 3 is refused at place 0 but
                // taken at place 1.
                return char.IsAsciiDigit(letter) && !IsBeforeMinus(text, place) || IsMinus(text, place, letter) ? letter : '\0';
            case ContentType.DecimalNumber:
                // Comma and point both become the sign of the number format in use, and only one
                // is taken.
                var sign = TextFormat.Signs.NumberDecimalSeparator[0];
                if (letter is ',' or '.')
                    return text.Contains(sign) || IsBeforeMinus(text, place) ? '\0' : sign;
                return char.IsAsciiDigit(letter) && !IsBeforeMinus(text, place) || IsMinus(text, place, letter) ? letter : '\0';
            case ContentType.Alphanumeric:
                return char.IsAsciiLetterOrDigit(letter) ? letter : '\0';
            case ContentType.Pin:
                return char.IsAsciiDigit(letter) ? letter : '\0';
            case ContentType.EmailAddress:
                if (letter == '@' && text.Contains('@'))
                    return '\0';
                return char.IsAsciiLetterOrDigit(letter) || EmailSigns.Contains(letter) ? letter : '\0';
            case ContentType.Name:
                return CheckName(text, place, letter);
            default:
                return letter;
        }
    }

    // Every word begins with a capital; a word is parted from the next by one space or apostrophe.
    private static char CheckName(string text, int place, char letter)
    {
        // The start counts as following a space, so the first letter becomes a capital too.
        var last = place > 0 ? text[place - 1] : ' ';
        if (letter is ' ' or '\'')
            return place == 0 || last is ' ' or '\'' || place < text.Length && text[place] is ' ' or '\'' ? '\0' : letter;
        if (LineBreaks.IsMark(letter))
            return place == 0 ? '\0' : letter;
        if (!char.IsLetter(letter))
            return '\0';
        // The other letters are made small, so "new yORK" is written as "New York".
        return last is ' ' or '\'' ? char.ToUpperInvariant(letter) : char.ToLowerInvariant(letter);
    }

    /// <summary>
    /// Refused if a minus already leads, so there can't be two.
    /// </summary>
    private static bool IsMinus(string text, int place, char letter) => letter == '-' && place == 0 && !text.StartsWith('-');

    private static bool IsBeforeMinus(string text, int place) => place == 0 && text.StartsWith('-');
}
