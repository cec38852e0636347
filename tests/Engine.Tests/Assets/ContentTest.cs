using Engine;

/// <summary>Tests with a few documents of their own.</summary>
public abstract class ContentTest : EngineTest
{
    private readonly string folder = Directory.CreateTempSubdirectory("content").FullName;

    /// <summary>Names may hold folders; those without an ending get ".txt".</summary>
    protected void Open(params (string Name, string Text)[] documents)
    {
        foreach (var (name, text) in documents)
        {
            var file = Path.Combine(folder, Path.HasExtension(name) ? name : name + ".txt");
            Directory.CreateDirectory(Path.GetDirectoryName(file)!);
            File.WriteAllText(file, text);
        }
        Assets.Open(folder);
    }

    public override void Dispose()
    {
        Directory.Delete(folder, true);
        base.Dispose();
    }
}
