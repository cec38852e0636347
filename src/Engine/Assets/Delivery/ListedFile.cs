namespace Engine;

internal sealed class ListedFile
{
    public string Path = "";

    public long Size;

    /// <summary>SHA-256 in small letters; also the file's name on the server and among the downloads.</summary>
    public string Hash = "";

    /// <summary>The lines that say what its documents are, each behind its number.</summary>
    public string[] Heads = [];

    /// <summary>The paths of the files that its documents refer to.</summary>
    public string[] Needs = [];
}
