using System.Reflection;

namespace Engine;

/// <summary>Loads every document and asks all rules about it.</summary>
public static class ContentCheck
{
    private static readonly Dictionary<FieldInfo, (string File, int Line)> mentioned = [];

    /// <summary>Each field that a document has filled so far, and where one did so first.</summary>
    public static IReadOnlyDictionary<FieldInfo, (string File, int Line)> MentionedFields => mentioned;

    /// <summary>What documents may fill in objects of this type.</summary>
    public static IReadOnlyList<FieldInfo> FieldsOf(Type type) => AuthoredFields.Of(type);

    /// <summary>Whether other documents are built from this one, and may complete it.</summary>
    public static bool IsPart(GameObject template) =>
        template.Address.Length > 0 && Assets.Entries.Any(entry => entry.IsPart && entry.Address == template.Address);

    /// <summary>The number of problems since the content was opened; each has been logged with its file.</summary>
    public static int Run(TextWriter output)
    {
        var rules = TypeNames.All(typeof(IContentCheck)).Select(type => (IContentCheck)Activator.CreateInstance(type, true)!).ToArray();
        foreach (var entry in Assets.Entries)
        {
            var made = Load(entry);
            foreach (var rule in rules)
            {
                foreach (var asset in made)
                    Ask(rule, () => rule.Check(asset), entry);
            }
            if (entry.Kind == DocumentKind.Scene)
                made.ForEach(asset => ((GameObject)asset).DestroyNow());
        }
        foreach (var rule in rules)
            Ask(rule, rule.CheckAll, null);
        var count = DocumentProblems.Count - Assets.ProblemsBefore;
        output.WriteLine($"{Assets.Entries.Count} documents, {count} problems");
        return count;
    }

    internal static void Mention(FieldInfo field, string file, int line) => mentioned.TryAdd(field, (file, line));

    private static List<EngineObject> Load(CatalogEntry entry)
    {
        if (entry.Kind == DocumentKind.Scene)
            return [.. Assets.MakeScene(entry.Address) ?? []];
        return Assets.Load<EngineObject>(entry.Address) is { } asset ? [asset] : [];
    }

    private static void Ask(IContentCheck rule, Func<IEnumerable<string>> question, CatalogEntry? entry)
    {
        try
        {
            foreach (var problem in question())
                DocumentProblems.Report(entry?.ShownFile ?? "content", entry?.Line ?? 0, problem);
        }
        catch (Exception error)
        {
            DocumentProblems.Report(entry?.ShownFile ?? "content", entry?.Line ?? 0, $"{rule.GetType().Name} failed: {error}");
        }
    }
}
