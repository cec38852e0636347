using System.Text;

namespace Engine.Storage;

/// <summary>
/// Files that change as one. Their new contents first lie together in a plan; when it is safe on disk it is carried out,
/// after a crash by whoever comes next.
/// </summary>
internal static class SaveUnit
{
    private const string Ending = ".unfinished";

    /// <summary>The files lie in one folder.</summary>
    public static void Write(IReadOnlyList<(string Path, byte[] Bytes)> files, Action<string, byte[]> replace)
    {
        // Games that run at the same time have plans of their own.
        var plan = Path.Combine(Path.GetDirectoryName(files[0].Path)!, Environment.ProcessId + Ending);
        SafeFile.Write(plan, Encode(files));
        CarryOut(plan, replace);
    }

    /// <summary>Carries out what a crash has left.</summary>
    public static void Complete(string folder, Action<string, byte[]> replace)
    {
        if (!Directory.Exists(folder))
            return;
        foreach (var plan in Directory.GetFiles(folder, "*" + Ending))
            CarryOut(plan, replace);
    }

    private static void CarryOut(string plan, Action<string, byte[]> replace)
    {
        using (var file = Open(plan))
        {
            if (file is null)
                return;
            if (!TryDecode(file, out var files))
            {
                file.Dispose();
                SafeFile.SetAside(plan);
                return;
            }
            foreach (var (name, bytes) in files)
                replace(Path.Combine(Path.GetDirectoryName(plan)!, name), bytes);
            // Who opens it between now and its end has nothing to do.
            file.SetLength(0);
        }
        File.Delete(plan);
    }

    // None if another game is at it.
    private static FileStream? Open(string plan)
    {
        try
        {
            return new FileStream(plan, FileMode.Open, FileAccess.ReadWrite, FileShare.None);
        }
        catch (IOException)
        {
            return null;
        }
    }

    private static byte[] Encode(IReadOnlyList<(string Path, byte[] Bytes)> files)
    {
        using var to = new MemoryStream();
        using var writer = new BinaryWriter(to, Encoding.UTF8);
        writer.Write(files.Count);
        foreach (var (path, bytes) in files)
        {
            writer.Write(Path.GetFileName(path));
            writer.Write(bytes.Length);
            writer.Write(bytes);
        }
        return to.ToArray();
    }

    private static bool TryDecode(FileStream file, out List<(string Name, byte[] Bytes)> files)
    {
        files = [];
        if (file.Length == 0)
            return true;
        try
        {
            using var reader = new BinaryReader(file, Encoding.UTF8, leaveOpen: true);
            for (var left = reader.ReadInt32(); left > 0; left--)
            {
                var name = Path.GetFileName(reader.ReadString());
                var length = reader.ReadInt32();
                if (name.Length == 0 || length < 0 || length > file.Length - file.Position)
                    return false;
                files.Add((name, reader.ReadBytes(length)));
            }
            return true;
        }
        catch (Exception error) when (error is EndOfStreamException or FormatException)
        {
            return false;
        }
    }
}
