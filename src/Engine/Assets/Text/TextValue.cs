namespace Engine;

/// <summary>One value of an authored document, before it is known what type it shall have.</summary>
internal abstract class TextValue(int line)
{
    public int Line { get; } = line;
}

internal sealed class TextWord(string text, bool isQuoted, int line) : TextValue(line)
{
    public string Text { get; } = text;

    public bool IsQuoted { get; } = isQuoted;
}

internal sealed class TextList(List<TextValue> items, int line) : TextValue(line)
{
    public List<TextValue> Items { get; } = items;
}

/// <summary>Named fields. The type's name stands before the brace where the field allows several types.</summary>
internal sealed class TextRecord(string? type, List<TextField> fields, int line) : TextValue(line)
{
    public string? Type { get; } = type;

    public List<TextField> Fields { get; } = fields;
}

internal sealed record TextField(string Name, TextValue Value, int Line);

/// <summary>"+ Class" and its fields.</summary>
internal sealed record TextComponent(string Type, List<TextField> Fields, int Line);

/// <summary>"> Name : @Template" and all below it; also the body of a whole document.</summary>
internal sealed class TextObject(string name, string? template, int line)
{
    public string Name { get; } = name;

    public string? Template { get; } = template;

    public int Line { get; } = line;

    public List<TextField> Fields { get; } = [];

    public List<TextComponent> Components { get; } = [];

    public List<TextObject> Children { get; } = [];
}
