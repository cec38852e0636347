using System.Security.Cryptography;
using Engine.Storage;
using Engine.Web;

namespace Engine;

/// <summary>
/// Documents that come together, as one file: written below each other as in any content file. Once open they're found like
/// all others.
/// </summary>
public sealed class AssetBundle
{
    private readonly List<CatalogEntry> entries;

    private AssetBundle(string name, List<CatalogEntry> entries) => (Name, this.entries) = (name, entries);

    public string Name { get; }

    public IEnumerable<string> Addresses => entries.Select(entry => entry.Address);

    /// <summary>A request for a bundle, which stays on this machine if it was fetched before. Without a hash it's always fetched.</summary>
    /// <param name="hash">The first 128 bits of the file's SHA-256, in small letters.</param>
    public static WebRequest Request(string address, string? hash) =>
        new("GET", hash is not null && IsKept(hash) ? new Uri(PlaceOf(hash)).AbsoluteUri : address);

    /// <summary>Opens what a request brought. Null if that has another hash or holds no documents.</summary>
    public static AssetBundle? Open(string name, WebRequest request, string? hash)
    {
        if (hash is not null && HashOf(request.Bytes) != hash)
        {
            Log.Error($"the bundle '{name}' has other bytes than its manifest says");
            return null;
        }
        var entries = Assets.AddFile($"bundles/{name}", request.Text);
        if (entries.Count == 0)
            return null;
        if (hash is not null && !IsKept(hash))
            SafeFile.Write(PlaceOf(hash), request.Bytes);
        return new AssetBundle(name, entries);
    }

    public static string HashOf(ReadOnlySpan<byte> bytes) => Convert.ToHexStringLower(SHA256.HashData(bytes)[..16]);

    /// <summary>By the document's name or address; null if there is none of this type.</summary>
    public T? Load<T>(string name) where T : class =>
        entries.Find(entry => entry.Name == name || entry.Address == name) is { } entry ? Assets.Load<T>(entry.Address) : null;

    // Hashes come from elsewhere, and files may have been damaged since.
    private static bool IsKept(string hash) =>
        hash.All(char.IsAsciiHexDigitLower) && File.Exists(PlaceOf(hash)) && HashOf(File.ReadAllBytes(PlaceOf(hash))) == hash;

    private static string PlaceOf(string hash) => AppFolders.DataFile($"bundle {hash}");
}
