using Engine;

namespace Client.Checks;

/// <summary>Refuses values that turn nothing: fields that documents fill and no code reads.</summary>
internal sealed class UnreadFieldCheck : IContentCheck
{
    public IEnumerable<string> CheckAll()
    {
        foreach (var (field, (file, line)) in ContentCheck.MentionedFields)
        {
            if (!CodeReads.Program.IsRead(field))
                yield return $"{file}({line}): '{field.Name}' of {field.DeclaringType!.Name} turns nothing, because no code reads it";
        }
    }
}
