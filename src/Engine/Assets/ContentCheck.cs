namespace Engine;

/// <summary>Loads every document and asks all rules about it.</summary>
public static class ContentCheck
{
    /// <summary>The number of problems since the content was opened; each has been logged with its file.</summary>
    public static int Run(TextWriter output)
    {
        var rules = TypeNames.All(typeof(IContentCheck)).Select(type => (IContentCheck)Activator.CreateInstance(type)!).ToArray();
        foreach (var entry in Assets.Entries)
        {
            if (entry.IsScene)
            {
                foreach (var item in Assets.MakeScene(entry.Address) ?? [])
                    item.DestroyNow();
                continue;
            }
            if (Assets.Load<EngineObject>(entry.Address) is not { } asset)
                continue;
            foreach (var rule in rules)
            {
                foreach (var problem in rule.Check(asset))
                    DocumentProblems.Report(entry.ShownFile, 1, problem);
            }
        }
        var count = DocumentProblems.Count - Assets.ProblemsBefore;
        output.WriteLine($"{Assets.Entries.Count} documents, {count} problems");
        return count;
    }
}
