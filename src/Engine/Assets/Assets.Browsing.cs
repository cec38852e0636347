namespace Engine;

public static partial class Assets
{
    /// <summary>The addresses of all documents that are called so, whatever folder they lie in.</summary>
    public static List<string> FindNamed(string name) =>
        Entries.Where(entry => entry.Name == name || entry.Address == name).Select(entry => entry.Address).ToList();

    /// <summary>Where a file would lie in the content: for who looks for one that is missing.</summary>
    public static string PathOf(string file) => Path.GetFullPath(file, Path.GetFullPath(Known.Folders[^1]));

    /// <summary>What a document says it is; null if there is none.</summary>
    public static DocumentKind? KindOf(string address) => Known.Find(address)?.Kind;
}
