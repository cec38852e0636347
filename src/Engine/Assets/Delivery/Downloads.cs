using System.Collections.Concurrent;
using System.Security.Cryptography;
using Engine.Storage;
using Engine.Web;

namespace Engine;

/// <summary>Files that were fetched, each called by its hash. None counts as here before its bytes have been checked.</summary>
internal static class Downloads
{
    private const string Unfinished = ".part";
    private const int Attempts = 4;

    // Longer than anybody plays without a pause.
    private static readonly TimeSpan keptUnused = TimeSpan.FromDays(14);

    private static readonly ConcurrentDictionary<string, string> checkedPlaces = new();
    private static readonly ConcurrentDictionary<string, Task> coming = new();

    private static string Folder => Path.Combine(AppFolders.Data, "content");

    public static string PlaceOf(ListedFile file) => Path.Combine(Folder, file.Hash);

    /// <summary>Reads the file when it's asked about for the first time; a damaged one doesn't count.</summary>
    public static bool Has(ListedFile file)
    {
        var place = PlaceOf(file);
        // Another program may have cleared the folder.
        if (checkedPlaces.ContainsKey(place) && File.Exists(place))
            return true;
        if (!IsSame(place, file))
            return false;
        MarkUsed(place);
        checkedPlaces[place] = place;
        return true;
    }

    public static bool IsSame(string place, ListedFile file)
    {
        try
        {
            return new FileInfo(place) is { Exists: true } found && found.Length == file.Size && HashOf(place) == file.Hash;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            return false;
        }
    }

    /// <summary>Who asks for a file that is on its way waits for it with the first.</summary>
    public static async Task Fetch(string server, ListedFile file, Action<long> onBytes)
    {
        var place = PlaceOf(file);
        var own = new TaskCompletionSource();
        var first = coming.GetOrAdd(place, own.Task);
        if (first != own.Task)
        {
            await first.ConfigureAwait(false);
            onBytes(file.Size);
            return;
        }
        try
        {
            // It may have come since it was found missing.
            if (Has(file))
                onBytes(file.Size);
            else
                await FetchPatiently(server, file, place, onBytes).ConfigureAwait(false);
            own.SetResult();
        }
        catch (Exception error)
        {
            own.SetException(error);
            _ = own.Task.Exception; // nobody else need have waited
            throw;
        }
        finally
        {
            coming.TryRemove(place, out _);
        }
    }

    /// <summary>Every file is read again before it counts.</summary>
    public static void Forget() => checkedPlaces.Clear();

    public static void Remove(IEnumerable<ListedFile> files) => Delete(files.Select(PlaceOf));

    /// <summary>
    /// Deletes what this list doesn't name and nobody has used for long, also what was left half done. Another program on
    /// this machine may play by an older list.
    /// </summary>
    public static void KeepOnly(IEnumerable<ListedFile> files)
    {
        if (!Directory.Exists(Folder))
            return;
        var wanted = files.Select(PlaceOf).ToHashSet();
        var longAgo = DateTime.UtcNow - keptUnused;
        Delete(Directory.GetFiles(Folder).Where(file => !wanted.Contains(file) && File.GetLastWriteTimeUtc(file) < longAgo));
    }

    public static string HashOf(string file)
    {
        using var stream = File.OpenRead(file);
        return Convert.ToHexStringLower(SHA256.HashData(stream));
    }

    private static void MarkUsed(string place)
    {
        try
        {
            File.SetLastWriteTimeUtc(place, DateTime.UtcNow);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            // Then it's fetched again some day.
        }
    }

    // Of many connections one may break, or be closed by the server just when it's used again.
    private static async Task FetchPatiently(string server, ListedFile file, string place, Action<long> onBytes)
    {
        for (var attempt = 1; ; attempt++)
        {
            try
            {
                await FetchAlone(server, file, place, onBytes).ConfigureAwait(false);
                return;
            }
            catch (DeliveryException error) when (attempt < Attempts && error.InnerException is HttpRequestException or IOException)
            {
                await Task.Delay(100 * attempt).ConfigureAwait(false);
            }
        }
    }

    private static async Task FetchAlone(string server, ListedFile file, string place, Action<long> onBytes)
    {
        // Another program may be fetching the same.
        var beside = $"{place}.{Environment.ProcessId}{Unfinished}";
        try
        {
            Directory.CreateDirectory(Folder);
            string hash;
            await using (var stream = new FileStream(beside, FileMode.Create, FileAccess.Write, FileShare.None))
                hash = await WebFile.Fetch(WebRequest.Join(server, file.Hash), stream, file.Size, onBytes).ConfigureAwait(false);
            if (hash != file.Hash)
                throw new DeliveryException($"{file.Path} came with other bytes than the list says");
            File.Move(beside, place, overwrite: true);
            checkedPlaces[place] = place;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            throw new DeliveryException($"{file.Path} can't be stored: {error.Message}", error);
        }
        finally
        {
            Delete([beside]);
        }
    }

    private static void Delete(IEnumerable<string> places)
    {
        foreach (var place in places)
        {
            checkedPlaces.TryRemove(place, out _);
            try
            {
                File.Delete(place);
            }
            catch (Exception error) when (error is IOException or UnauthorizedAccessException)
            {
                // Somebody reads it; it goes next time.
            }
        }
    }
}
