namespace Engine;

// All content lies beside the program. A content server would answer the same calls.
public static partial class Assets
{
    /// <summary>The catalogs that have something new: none.</summary>
    public static Operation<string[]> FindUpdates() => Operation<string[]>.Start(() => []);

    /// <summary>Bytes that a label's assets still need from elsewhere: none. Fails if no asset has the label.</summary>
    public static Operation<long?> FindDownloadSize(string label) =>
        Operation<long?>.Start(() => FindEntries(label).Count > 0 ? 0 : null);

    /// <summary>Brings a label's assets here. Fails if no asset has the label.</summary>
    public static Operation<List<string>> Download(string label) =>
        Operation<List<string>>.Start(() => Find(label) is { Count: > 0 } addresses ? addresses : null);
}
