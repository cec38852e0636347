using Engine.Storage;

namespace Torvane;

/// <summary>
/// Characters whose files no other window may touch: the one that is played here, and any whose last save isn't on disk yet. Elsewhere an
/// older state would be played.
/// </summary>
internal static class HeldCharacters
{
    // By the path of the lock.
    private static readonly Dictionary<string, (IDisposable Lock, bool IsWanted)> held = [];

    /// <summary>False while another window has it.</summary>
    public static bool TryTake(string id)
    {
        var path = GetPath(id);
        lock (held)
        {
            var mark = held.TryGetValue(path, out var known) ? known.Lock : FileLock.TryTake(path);
            if (mark is not null)
                held[path] = (mark, true);
            return mark is not null;
        }
    }

    public static void LetGo(string id)
    {
        var path = GetPath(id);
        lock (held)
        {
            if (held.TryGetValue(path, out var known))
                held[path] = known with { IsWanted = false };
        }
        SaveFile.AfterWriting(() => End(path));
    }

    /// <summary>False while another window has it: with its next save the character would be back.</summary>
    public static bool TryDelete(PlayerCharacterData character)
    {
        if (!TryTake(character.Id))
            return false;
        character.DeletePersistentCharacterData();
        var path = GetPath(character.Id);
        lock (held)
        {
            if (held.Remove(path, out var known))
                known.Lock.Dispose();
        }
        SaveFile.Delete(path);
        return true;
    }

    private static void End(string path)
    {
        lock (held)
        {
            if (held.TryGetValue(path, out var known) && !known.IsWanted && held.Remove(path))
                known.Lock.Dispose();
        }
    }

    private static string GetPath(string id) => AppFolders.DataFile($"{id}.lock");
}
