/*
 * Parses one document out of a text into a tree of objects, components, fields and values. The
 * constructor cuts out the document's lines and measures their indentation; Parse then reads the
 * head and descends through ReadBody, ReadField and ReadValue. They share the cursor at, which
 * only moves forward: a method takes the lines that belong to it and leaves the cursor on the
 * first that doesn't. Indentation decides where a block ends, and values written in brackets,
 * quotes or plain words go to InlineReader. Errors are thrown as DocumentException with file and
 * line.
 */
using System.Text;

namespace Engine;

/// <summary>Reads the text format of everything authored: see docs/documents.md.</summary>
internal sealed class DocumentParser
{
    private readonly string file;
    /// <summary>
    /// Blank lines and comments are kept, because ReadText needs them.
    /// </summary>
    private readonly List<Line> lines = [];
    /// <summary>
    /// Index into lines of the next line to read, not a line number of the file.
    /// </summary>
    private int at;

    private DocumentParser(string file, string text, int firstLine)
    {
        this.file = file;
        var number = 0;
        foreach (var raw in text.AsSpan().EnumerateLines())
        {
            // Skipped lines count too, so that errors name the line as it stands in the file.
            number++;
            if (number < firstLine)
                continue;
            if (number > firstLine && DocumentHead.Read(raw) is not null)
                break;
            var content = raw.TrimEnd();
            var indent = content.Length - content.TrimStart(' ').Length;
            content = content[indent..];
            if (content.Length > 0 && content[0] == '\t')
                throw Wrong(number, "indent with spaces, not with tabs");
            lines.Add(new Line(number, indent, content.ToString()));
        }
    }

    /// <summary>The document that begins in this line; a file may hold several.</summary>
    public static Document Parse(string file, string name, string text, int firstLine)
    {
        // firstLine counts from 1 and has to be the line of the head itself, since the constructor
        // stops at any later head.
        var parser = new DocumentParser(file, text, firstLine);
        parser.SkipEmpty();
        if (parser.at == parser.lines.Count)
            throw parser.Wrong(1, "the document is empty");
        var first = parser.lines[parser.at++];
        // Text no longer has its indentation, so an indented head has to be refused by its Indent.
        if (first.Indent > 0 || DocumentHead.Read(first.Text) is not { } head)
            throw parser.Wrong(first.Number, "the first line must be 'definition Class', 'template' or 'scene'");
        var body = new TextObject(name, null, first.Number);
        // A block has to be deeper than its owner, so -1 lets the body begin without indentation.
        parser.ReadBody(body, -1);
        parser.SkipEmpty();
        // A body that begins at indentation 2 ends before a line at 0, which is then caught here.
        if (parser.at < parser.lines.Count)
            throw parser.Wrong(parser.lines[parser.at].Number, "this line stands outside the blocks above it");
        if (head.Kind == DocumentKind.Definition && body.Components.Count + body.Children.Count > 0)
            throw parser.Wrong(first.Number, "a definition has fields only, no components or objects");
        return new Document(file, head.Kind, head.Type, head.Base, body);
    }

    private DocumentException Wrong(int line, string problem) => new(file, line, problem);

    private void SkipEmpty()
    {
        while (at < lines.Count && lines[at].IsEmpty)
            at++;
    }

    /// <summary>The indentation of the block that begins here, or -1 if nothing deeper than its owner follows.</summary>
    private int BlockIndent(int owner)
    {
        SkipEmpty();
        // The first line of a block sets its width: below an owner at 2, a line at 6 opens a block
        // at 6, and a line at 2 gives -1.
        return at < lines.Count && lines[at].Indent > owner ? lines[at].Indent : -1;
    }

    /// <summary>
    /// Whether the next line with content belongs to the block at this indentation. A shallower
    /// line ends the block and is then judged by the one around it: between blocks at 0 and 4, a
    /// line at 2 ends the inner one and throws in the outer.
    /// </summary>
    private bool IsInBlock(int indent)
    {
        SkipEmpty();
        if (at == lines.Count || lines[at].Indent < indent)
            return false;
        if (lines[at].Indent > indent)
            throw Wrong(lines[at].Number, "this line is indented further than the block it stands in");
        return true;
    }

    /// <summary>
    /// Fields, components and objects may be mixed; each kind keeps its order in a list of its own.
    /// If nothing deeper than the owner follows, the body stays empty.
    /// </summary>
    private void ReadBody(TextObject body, int owner)
    {
        var indent = BlockIndent(owner);
        if (indent < 0)
            return;
        while (IsInBlock(indent))
        {
            var line = lines[at];
            if (line.Text.StartsWith("+ "))
            {
                // The cursor has to leave this line first, as BlockIndent looks at the line it
                // stands on.
                at++;
                var fields = new List<TextField>();
                var inner = BlockIndent(indent);
                if (inner >= 0)
                    ReadFields(fields, inner);
                body.Components.Add(new TextComponent(line.Text[2..].Trim(), fields, line.Number));
            }
            else if (line.Text.StartsWith("> "))
            {
                at++;
                var name = line.Text[2..];
                string? template = null;
                var colon = name.IndexOf(" : @", StringComparison.Ordinal);
                if (colon >= 0)
                {
                    template = name[(colon + 4)..].Trim();
                    name = name[..colon];
                }
                var child = new TextObject(name.Trim(), template, line.Number);
                ReadBody(child, indent);
                body.Children.Add(child);
            }
            else
            {
                ReadField(body.Fields, indent);
            }
        }
    }

    private void ReadFields(List<TextField> fields, int indent)
    {
        while (IsInBlock(indent))
            ReadField(fields, indent);
    }

    private void ReadField(List<TextField> fields, int indent)
    {
        // The cursor moves on before the value is read, as that may stand in the lines below.
        var line = lines[at++];
        var colon = NameEnd(line.Text);
        if (colon < 0)
            throw Wrong(line.Number, $"'{line.Text}' is neither 'name: value', '+ Class' nor '> Object'");
        var name = line.Text[..colon];
        if (fields.Exists(field => field.Name == name))
            throw Wrong(line.Number, $"'{name}' stands here twice");
        var rest = WithoutComment(line.Text[(colon + 1)..]).Trim();
        fields.Add(new TextField(name, ReadValue(rest, line.Number, indent), line.Number));
    }

    // Where the colon behind a field's name stands, or -1 if the text doesn't begin with a field.
    private static int NameEnd(string text)
    {
        var end = 0;
        while (end < text.Length && (char.IsLetterOrDigit(text[end]) || text[end] == '_'))
            end++;
        // The colon needs a blank or the end of the line behind it: 'size: 3' is a field with its
        // colon at 4, 'a:b' is none.
        var isField = end > 0 && end < text.Length && text[end] == ':' && (end + 1 == text.Length || text[end + 1] == ' ');
        return isField ? end : -1;
    }

    /// <summary>
    /// rest is what stands behind the colon or dash, trimmed and without its comment; indent is
    /// that of the line it came from. If rest is empty, the deeper lines below decide: a dash in
    /// the first makes a list, anything else a record, and no such line an empty word.
    /// </summary>
    private TextValue ReadValue(string rest, int number, int indent)
    {
        if (rest == "|")
            return ReadText(number, indent);
        if (rest.Length > 0)
            return ReadInline(rest, number);
        var inner = BlockIndent(indent);
        if (inner < 0)
            return new TextWord("", false, number);
        if (lines[at].Text.StartsWith("- ") || lines[at].Text == "-")
            return ReadItems(inner, number);
        var fields = new List<TextField>();
        ReadFields(fields, inner);
        return new TextRecord(null, fields, number);
    }

    private TextList ReadItems(int indent, int number)
    {
        var items = new List<TextValue>();
        while (IsInBlock(indent))
        {
            var line = lines[at];
            if (!line.Text.StartsWith('-') || line.Text.Length > 1 && line.Text[1] != ' ')
                throw Wrong(line.Number, "each entry of this list begins with '- '");
            var text = line.Text.Length > 1 ? line.Text[2..] : "";
            // '- a: 1' with its dash at 4 is rewritten in place as 'a: 1' at 6. ReadFields then
            // takes it along with further fields at 6, so the cursor must not move before.
            if (NameEnd(text) >= 0)
            {
                // The first field stands behind the dash, the others below it.
                lines[at] = new Line(line.Number, indent + 2, text);
                var fields = new List<TextField>();
                ReadFields(fields, indent + 2);
                items.Add(new TextRecord(null, fields, line.Number));
                continue;
            }
            // Any other entry is read like a field's value, so it may also be a '|' text or a
            // block deeper than the dash.
            at++;
            items.Add(ReadValue(WithoutComment(text).Trim(), line.Number, indent));
        }
        return new TextList(items, number);
    }

    private TextWord ReadText(int number, int owner)
    {
        var text = new StringBuilder();
        var indent = -1;
        var gap = 0;
        for (; at < lines.Count; at++)
        {
            var line = lines[at];
            // This asks for the length and not for IsEmpty, so that a line beginning with '# '
            // stays part of the text.
            if (line.Text.Length == 0)
            {
                // Blank lines are only counted, and written once another line follows. One between
                // two lines gives two line breaks; those at the start and end are dropped.
                gap++;
                continue;
            }
            if (line.Indent <= owner)
                break;
            if (indent < 0)
                indent = line.Indent;
            else
                text.Append('\n', gap + 1);
            gap = 0;
            // The first line sets the margin: if it stands at 4, a line at 6 keeps two spaces and
            // one at 3 gets none.
            text.Append(' ', Math.Max(0, line.Indent - indent)).Append(line.Text);
        }
        return new TextWord(text.ToString(), true, number);
    }

    private TextValue ReadInline(string text, int number)
    {
        // Brackets may go on over several lines.
        while (Depth(text) > 0)
        {
            if (at == lines.Count)
                throw Wrong(number, "a bracket is never closed");
            // Inside brackets indentation doesn't matter, and blank lines and comments are passed
            // over.
            if (!lines[at].IsEmpty)
                text += " " + WithoutComment(lines[at].Text).Trim();
            at++;
        }
        var place = 0;
        var value = InlineReader.Read(text, ref place, false, number, Wrong);
        // In '[1]]' the list ends at the first ']', and the second is reported here.
        if (place < text.Length)
            throw Wrong(number, $"'{text[place..]}' is left over behind the value");
        return value;
    }

    private static int Depth(string text)
    {
        // Brackets inside a plain word, as in 'a [b', must not swallow the lines below. The text
        // must not be empty, which ReadValue ensures.
        if (text[0] is not ('[' or '{') && !text.EndsWith('{'))
            return 0;
        // Brackets within quotes don't count: '[ "]", {' has depth 2. The kinds aren't told apart
        // here; InlineReader refuses a wrong one.
        var depth = 0;
        var isQuoted = false;
        for (var i = 0; i < text.Length; i++)
        {
            var letter = text[i];
            if (letter == '\\' && isQuoted)
                i++;
            else if (letter == '"')
                isQuoted = !isQuoted;
            else if (!isQuoted)
                depth += letter is '[' or '{' ? 1 : letter is ']' or '}' ? -1 : 0;
        }
        return depth;
    }

    /// <summary>
    /// Cuts at a '#' outside quotes that has a blank behind it and a blank or nothing before it, so
    /// '#ff0000 # red' keeps its first word. The blank before the comment remains, and callers trim
    /// it.
    /// </summary>
    private static string WithoutComment(string text)
    {
        var isQuoted = false;
        for (var i = 0; i < text.Length; i++)
        {
            if (text[i] == '\\' && isQuoted)
                i++;
            else if (text[i] == '"')
                isQuoted = !isQuoted;
            else if (!isQuoted && text[i] == '#' && (i == 0 || text[i - 1] == ' ') && i + 1 < text.Length && text[i + 1] == ' ')
                return text[..i];
        }
        return text;
    }

    private readonly record struct Line(int Number, int Indent, string Text)
    {
        /// <summary>
        /// Comments count as empty and may therefore stand at any indentation. A lone '#' needs its
        /// own test because the blank behind it has been trimmed.
        /// </summary>
        public bool IsEmpty => Text.Length == 0 || Text == "#" || Text.StartsWith("# ");
    }
}
