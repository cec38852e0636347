using Engine;

namespace Client.Checks;

/// <summary>Refuses values that turn nothing: fields that documents fill and no code reads.</summary>
internal sealed class UnreadFieldCheck : IContentCheck
{
    public IEnumerable<string> CheckAll()
    {
        var fields = ContentCheck.MentionedFields;
        var reads = new CodeReads(AppDomain.CurrentDomain.GetAssemblies().Where(assembly => !assembly.IsDynamic && IsOurs(assembly)));
        foreach (var (field, (file, line)) in fields)
        {
            if (!reads.IsRead(field))
                yield return $"{file}({line}): '{field.Name}' of {field.DeclaringType!.Name} turns nothing, because no code reads it";
        }
    }

    private static bool IsOurs(System.Reflection.Assembly assembly) =>
        assembly == typeof(ContentCheck).Assembly
        || assembly.GetReferencedAssemblies().Any(reference => reference.Name == typeof(ContentCheck).Assembly.GetName().Name);
}
