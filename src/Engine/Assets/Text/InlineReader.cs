/*
 * Reads one value out of a string by recursive descent. Read chooses by the first character and
 * hands lists and records to methods that call it again for what they hold. They share the cursor
 * at by reference and leave it just behind what they have read, where the caller goes on. The
 * delegate wrong makes the exceptions, and the values all carry the one line number handed in,
 * even if the text was joined from several lines.
 */
using System.Text;

namespace Engine;

/// <summary>Reads the values that stand in one line: words, "quoted" texts, [lists] and { records }.</summary>
internal static class InlineReader
{
    public static TextValue Read(string text, ref int at, bool isInner, int line, Func<int, string, Exception> wrong)
    {
        SkipBlanks(text, ref at);
        if (at == text.Length)
            throw wrong(line, "a value is missing");
        switch (text[at])
        {
            case '[':
                return ReadList(text, ref at, line, wrong);
            case '{':
                return ReadRecord(null, text, ref at, line, wrong);
            case '"':
                return new TextWord(ReadQuoted(text, ref at, line, wrong), true, line);
        }
        var start = at;
        // Only inside brackets do ',', ']' and '}' end a word. Blanks don't, so '[1 2 3, 4]' holds
        // the words '1 2 3' and '4'.
        while (at < text.Length && !(isInner && text[at] is ',' or ']' or '}'))
        {
            // 'Circle { r: 1 }' becomes a record of type 'Circle'. In 'a{b}' no blank follows the
            // brace, so it stays part of the word.
            if (text[at] == '{' && IsTypeName(text.AsSpan(start, at - start).Trim()) && (at + 1 == text.Length || text[at + 1] == ' '))
                return ReadRecord(text[start..at].Trim(), text, ref at, line, wrong);
            if (text[at] == '(' && text[start] == '&')
            {
                // The constant of an event's call may hold commas.
                while (at < text.Length && text[at] != ')')
                    at++;
                // Without a ')' the word runs to the end of the text; another step would carry the
                // cursor past it.
                if (at == text.Length)
                    break;
            }
            at++;
        }
        return new TextWord(text[start..at].Trim(), false, line);
    }

    private static TextList ReadList(string text, ref int at, int line, Func<int, string, Exception> wrong)
    {
        var items = new List<TextValue>();
        at++;
        while (true)
        {
            SkipBlanks(text, ref at);
            if (at == text.Length)
                throw wrong(line, "a '[' is never closed");
            // Looking for the end before each entry allows '[]' and also '[1, 2,]', which has two
            // items.
            if (text[at] == ']')
            {
                at++;
                return new TextList(items, line);
            }
            items.Add(Read(text, ref at, true, line, wrong));
            SkipComma(text, ref at, ']', line, wrong);
        }
    }

    private static TextRecord ReadRecord(string? type, string text, ref int at, int line, Func<int, string, Exception> wrong)
    {
        var fields = new List<TextField>();
        at++;
        while (true)
        {
            SkipBlanks(text, ref at);
            if (at == text.Length)
                throw wrong(line, "a '{' is never closed");
            if (text[at] == '}')
            {
                at++;
                return new TextRecord(type, fields, line);
            }
            var colon = text.IndexOf(':', at);
            var name = colon < 0 ? "" : text[at..colon].Trim();
            // The name reaches up to the next colon, wherever that is, so '{ a, b: 1 }' yields 'a,
            // b' and is refused here.
            if (name.Length == 0 || name.AsSpan().IndexOfAny(",{}[] ") >= 0)
                throw wrong(line, $"'name: value' is expected at '{text[at..]}'");
            if (fields.Exists(field => field.Name == name))
                throw wrong(line, $"'{name}' stands here twice");
            at = colon + 1;
            fields.Add(new TextField(name, Read(text, ref at, true, line, wrong), line));
            SkipComma(text, ref at, '}', line, wrong);
        }
    }

    /// <summary>
    /// Takes a comma but leaves the closing bracket, on which the caller's loop ends. Anything else
    /// throws, so that loop can't go round without moving on.
    /// </summary>
    private static void SkipComma(string text, ref int at, char end, int line, Func<int, string, Exception> wrong)
    {
        SkipBlanks(text, ref at);
        if (at < text.Length && text[at] == ',')
            at++;
        else if (at == text.Length || text[at] != end)
            throw wrong(line, $"',' or '{end}' is expected at '{text[at..]}'");
    }

    private static string ReadQuoted(string text, ref int at, int line, Func<int, string, Exception> wrong)
    {
        var result = new StringBuilder();
        for (at++; at < text.Length; at++)
        {
            var letter = text[at];
            if (letter == '"')
            {
                at++;
                return result.ToString();
            }
            if (letter == '\\' && at + 1 < text.Length)
            {
                at++;
                // Behind a backslash, 'n' is a line break and any other character stands for
                // itself, so an escaped quote doesn't end the text.
                letter = text[at] == 'n' ? '\n' : text[at];
            }
            result.Append(letter);
        }
        throw wrong(line, "a quoted text is never closed");
    }

    private static void SkipBlanks(string text, ref int at)
    {
        while (at < text.Length && text[at] == ' ')
            at++;
    }

    private static bool IsTypeName(ReadOnlySpan<char> text)
    {
        foreach (var letter in text)
        {
            if (!char.IsLetterOrDigit(letter) && letter is not ('_' or '.'))
                return false;
        }
        return text.Length > 0 && char.IsLetter(text[0]);
    }
}
