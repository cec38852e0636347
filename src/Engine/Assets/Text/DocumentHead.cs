namespace Engine;

/// <summary>
/// The line that begins a document: "definition Class", "template" or "scene". A name may follow; without one the
/// document is called like its file.
/// </summary>
internal readonly record struct DocumentHead(DocumentKind Kind, string? Type, string? Name)
{
    public static DocumentHead? Read(ReadOnlySpan<char> line)
    {
        if (!line.StartsWith("definition") && !line.StartsWith("template") && !line.StartsWith("scene"))
            return null;
        var words = WithoutComment(line).ToString().Split(' ', 3, StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries);
        return words[0] switch
        {
            "definition" when words.Length > 1 => new DocumentHead(DocumentKind.Definition, words[1], words.ElementAtOrDefault(2)),
            "template" => new DocumentHead(DocumentKind.Template, null, Rest()),
            "scene" => new DocumentHead(DocumentKind.Scene, null, Rest()),
            _ => null,
        };

        string? Rest() => words.Length > 1 ? string.Join(' ', words[1..]) : null;
    }

    /// <summary>What stands behind the colon.</summary>
    public static string Value(ReadOnlySpan<char> line) => WithoutComment(line[(line.IndexOf(':') + 1)..]).Trim(" \"").ToString();

    private static ReadOnlySpan<char> WithoutComment(ReadOnlySpan<char> line)
    {
        var comment = line.IndexOf(" # ");
        return comment < 0 ? line : line[..comment];
    }
}
