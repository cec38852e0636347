/*
 * Publishes the open content into a temporary folder and serves it through a StudioServer, each
 * file under its hash beside a list that names them. Publish puts changed texts into the folder
 * and the list, and Write saves the list and calls Heal, which registers what is in the folder as
 * good answers. Break spoils those answers or the server's timing until Heal is called again.
 * WebFile.Patience is static, so its first value is kept and put back by Heal and Dispose.
 */
using System.Text;
using Engine.Storage;
using Engine.Web;

/// <summary>Offers a content folder from this machine, and fails as it's told.</summary>
public sealed class ContentServer : IDisposable
{
    private readonly string folder = Directory.CreateTempSubdirectory("published").FullName;
    private readonly TimeSpan patience = WebFile.Patience;
    private readonly StudioServer server = new();

    public string Address => server.Address;

    public IEnumerable<string> Requests => server.Requests;

    /// <summary>Takes what is open as its content, with other texts for these files.</summary>
    public void Publish(params (string Path, string Text)[] changes)
    {
        Assets.Publish(folder);
        var list = Read();
        foreach (var (path, text) in changes)
        {
            var bytes = Encoding.UTF8.GetBytes(text);
            // The path must already be in the published list; a change can't add a file.
            var file = Array.Find(list.Files, file => file.Path == path)!;
            (file.Size, file.Heads) = (bytes.Length, [.. Catalog.FindHeads(file.Path, text)]);
            // Size, heads and hash must all come from the new text, because the file is stored
            // under this hash and TextOf looks for it there. The file with the old text stays in
            // the folder.
            file.Hash = Convert.ToHexStringLower(System.Security.Cryptography.SHA256.HashData(bytes));
            File.WriteAllBytes(Path.Combine(folder, file.Hash), bytes);
        }
        Write(list);
    }

    public string TextOf(string path) => File.ReadAllText(Path.Combine(folder, Array.Find(Read().Files, file => file.Path == path)!.Hash));

    internal ContentList Read() => ContentList.Read(File.ReadAllText(Path.Combine(folder, ContentList.Name)));

    internal void Write(ContentList list)
    {
        File.WriteAllText(Path.Combine(folder, ContentList.Name), Json.ToJson(list));
        // The server holds bytes and not paths, so what was just written is served only once Heal
        // has read it.
        Heal();
    }

    /// <summary>
    /// The list is in the folder as well, so the faults hit it too. A test that wants only a
    /// download to fail has to update before it calls this.
    /// </summary>
    public void Break(Fault fault)
    {
        foreach (var file in Directory.GetFiles(folder).Select(file => Path.GetFileName(file)!))
        {
            var bytes = File.ReadAllBytes(Path.Combine(folder, file));
            if (fault == Fault.Gone)
                server.Answer("/" + file, 410, "");
            else if (fault == Fault.WrongBytes)
                server.Answer("/" + file, 200, [.. bytes.Select(value => (byte)(value ^ 1))]);
            else if (fault == Fault.TooLong)
                server.Answer("/" + file, 200, [.. bytes, .. bytes]);
        }
        if (fault == Fault.CutOff)
            server.CutOffAfter = 10;
        // The client waits 0.2 seconds and the answer takes 30, so the client must give up first.
        if (fault == Fault.Silent)
            (server.Delay, WebFile.Patience) = (TimeSpan.FromSeconds(30), TimeSpan.FromSeconds(0.2));
        if (fault == Fault.Slow)
            server.Delay = TimeSpan.FromSeconds(0.1);
    }

    public void Heal()
    {
        (server.CutOffAfter, server.Delay, WebFile.Patience) = (null, TimeSpan.Zero, patience);
        foreach (var file in Directory.GetFiles(folder))
            server.Answer("/" + Path.GetFileName(file), 200, File.ReadAllBytes(file));
    }

    public void Dispose()
    {
        WebFile.Patience = patience;
        server.Dispose();
        Directory.Delete(folder, true);
    }

    public enum Fault { Slow, CutOff, WrongBytes, TooLong, Gone, Silent }
}
