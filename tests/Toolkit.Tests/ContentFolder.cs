/// <summary>Documents that only one test knows.</summary>
internal static class ContentFolder
{
    public static void Open(string documents) => Open("Documents.txt", documents);

    /// <summary>What lies below "files" is left as it is.</summary>
    public static void Open(string path, string text)
    {
        var folder = Path.Combine(Engine.Storage.AppFolders.Data, "documents");
        var file = Path.Combine(folder, path);
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        File.WriteAllText(file, text);
        Assets.Open(folder);
    }
}
