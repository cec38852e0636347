namespace Engine;

/// <summary>
/// The line that begins a document: "definition Class Name : @Base", "template Name : @Base" or "scene Name". Without a
/// name the document is called like its file; one with a base says only how it differs.
/// </summary>
internal readonly record struct DocumentHead(DocumentKind Kind, string? Type, string? Name, string? Base)
{
    public static DocumentHead? Read(ReadOnlySpan<char> line)
    {
        if (!line.StartsWith("definition") && !line.StartsWith("template") && !line.StartsWith("scene"))
            return null;
        var text = WithoutComment(line).Trim().ToString();
        string? origin = null;
        var colon = text.IndexOf(" : @", StringComparison.Ordinal);
        if (colon >= 0)
            (text, origin) = (text[..colon], text[(colon + 4)..].Trim());
        var words = text.Split(' ', 2, StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries);
        var rest = words.Length > 1 ? words[1] : null;
        switch (words[0])
        {
            case "template":
                return new DocumentHead(DocumentKind.Template, null, rest, origin);
            case "scene" when origin is null:
                return new DocumentHead(DocumentKind.Scene, null, rest, null);
            case "definition" when rest is not null:
                var type = rest.Split(' ', 2, StringSplitOptions.TrimEntries);
                return new DocumentHead(DocumentKind.Definition, type[0], type.Length > 1 ? type[1] : null, origin);
            default:
                return null;
        }
    }

    /// <summary>What stands behind the colon.</summary>
    public static string Value(ReadOnlySpan<char> line) => WithoutComment(line[(line.IndexOf(':') + 1)..]).Trim(" \"").ToString();

    private static ReadOnlySpan<char> WithoutComment(ReadOnlySpan<char> line)
    {
        var comment = line.IndexOf(" # ");
        return comment < 0 ? line : line[..comment];
    }
}
