namespace Engine;

// Content lies beside the program. A server may have newer.
public static partial class Assets
{
    // Most files are small, so that asking takes longer than fetching.
    private static readonly ParallelOptions together = new() { MaxDegreeOfParallelism = 8 };
    private static ContentDelivery? offered;
    private static ContentDelivery? delivery;

    /// <summary>The address of the server with newer content; empty if there is none.</summary>
    public static string ContentServer { get; set; } = "";

    /// <summary>The catalogs that have something new.</summary>
    public static Operation<string[]> FindUpdates() =>
        ContentServer.Length == 0 ? Operation<string[]>.Start(() => []) : Operation<string[]>.Follow(async () =>
        {
            offered = await ContentDelivery.Ask(ContentServer, Known.Folders);
            return offered.IsNew ? [ContentList.Name] : [];
        });

    /// <summary>Takes over what these catalogs have new, and drops downloads that they don't name any more.</summary>
    public static Operation<string[]> Update(string[] catalogs) => Operation<string[]>.Start(() =>
    {
        if (offered is null || !catalogs.Contains(ContentList.Name))
            return null;
        Downloads.KeepOnly(offered.List.Files);
        unfilled.Clear();
        catalog = new Catalog(Known, offered);
        (delivery, offered) = (offered, null);
        Replaced?.Invoke();
        return catalogs;
    });

    /// <summary>Forgets what was fetched for these labels, so that it's fetched again.</summary>
    public static void ClearDownloads(IEnumerable<string> labels) =>
        Downloads.Remove(labels.SelectMany(label => FindForeign(FindEntries(label))));

    /// <summary>Bytes that a label's assets still need from elsewhere. Fails if no asset has the label.</summary>
    /// <param name="counted">Files that other labels need as well are counted once.</param>
    public static Operation<long?> FindDownloadSize(string label, HashSet<string>? counted = null)
    {
        if (FindEntries(label) is not { Count: > 0 } entries)
            return Operation<long?>.Start(() => null);
        if (FindForeign(entries) is not { Count: > 0 } foreign)
            return Operation<long?>.Start(() => 0);
        return Operation<long?>.Follow(() =>
            Task.Run<long?>(() => foreign.Where(file => !Downloads.Has(file) && counted?.Add(file.Hash) != false).Sum(file => file.Size)));
    }

    /// <summary>Something of a label's assets couldn't be fetched, or was never asked for.</summary>
    public static bool IsMissing(string label) => FindForeign(FindEntries(label)).Exists(file => !Downloads.Has(file));

    /// <summary>Brings a label's assets here, and all that they refer to. Fails if no asset has the label.</summary>
    public static Operation<List<string>> Download(string label)
    {
        var entries = FindEntries(label);
        var addresses = entries.ConvertAll(entry => entry.Address);
        var foreign = FindForeign(entries);
        if (foreign.Count == 0)
            return Operation<List<string>>.Start(() => addresses.Count > 0 ? addresses : null);
        long done = 0, total = 1;
        return Operation<List<string>>.Follow(
            async () =>
            {
                var missing = await Task.Run(() => foreign.FindAll(file => !Downloads.Has(file)));
                total = Math.Max(1, missing.Sum(file => file.Size));
                var from = delivery!;
                await Parallel.ForEachAsync(missing, together, async (file, _) => await from.Fetch(file, count => Interlocked.Add(ref done, count)));
                // Somebody may have asked for them too early.
                foreach (var entry in Entries)
                    entry.IsBroken &= !missing.Exists(file => file.Path == entry.ShownFile);
                return addresses;
            },
            () => Math.Min(1, Interlocked.Read(ref done) / (float)total));
    }

    /// <summary>Writes the content as a content server offers it.</summary>
    public static void Publish(string folder)
    {
        Directory.CreateDirectory(folder);
        ContentPublisher.Write(Known, folder);
    }

    private static List<ListedFile> FindForeign(List<CatalogEntry> entries) => delivery?.FindForeign(entries.Select(entry => entry.ShownFile)) ?? [];
}
