/*
 * Installs a small content folder, publishes it on a ContentServer and checks how newer content
 * gets from there into Assets. Update takes the newer list, and only a download then brings the
 * files, so sizes and missing files can be checked in between. Each test publishes changed texts
 * or a changed list first. The layer of a loaded object tells which version is in use.
 */
using Engine.Storage;
using static ContentServer;

namespace Services;

/// <summary>Newer content from a server: all of it as it was published, or none.</summary>
public sealed class DeliveryTests : EngineTest
{
    /// <summary>
    /// Layer 5 tells this from the installed Sword with 4. The last line is there to be altered
    /// without changing the length.
    /// </summary>
    private const string Newer = "template Sword\nlayer: 5\n# newer\n";

    private readonly string installed = Directory.CreateTempSubdirectory("installed").FullName;
    private readonly ContentServer server = new();

    public DeliveryTests()
    {
        // Only items and places belong to a group. Blade lies in models, so it comes with Places
        // just because Hut names its address.
        Install("groups.txt", "Items: items\nPlaces: places");
        Install("items/Sword.txt", "template Sword\nlayer: 4\n");
        Install("places/Hut.txt", "template Hut\n> Blade : @Blades/Fine # from elsewhere\n");
        Install("models/Blade.txt", "template Blade\naddress: Blades/Fine\n");
        Assets.Open(installed);
        // The server begins with the same content as is installed, so nothing is new until a test
        // publishes a change.
        server.Publish();
        Assets.ContentServer = server.Address;
    }

    public override void Dispose()
    {
        server.Dispose();
        Directory.Delete(installed, true);
        base.Dispose();
    }

    [Fact]
    public void OnlyWhatIsNewIsFetchedWithAllThatItNeeds()
    {
        Assert.Empty(Finish(Assets.FindUpdates().Task)!);
        const string Hut = "template Hut\n> Blade : @Blades/Fine\n  at: 1 0 0\n", Blade = "template Blade\naddress: Blades/Fine\nlayer: 3\n";
        server.Publish(("places/Hut.txt", Hut), ("models/Blade.txt", Blade));
        Update();
        // Sword belongs to Items and wasn't changed, so nothing has to be fetched for it.
        Assert.Equal(0, Finish(Assets.FindDownloadSize("Items").Task));
        // The sizes are in bytes; the length of the text will do because it is plain ASCII. Blade
        // is included since Hut needs it.
        Assert.Equal(Hut.Length + Blade.Length, Finish(Assets.FindDownloadSize("Places").Task));
        Assert.True(Assets.IsMissing("Places"));
        // The set remembers which files were counted. Places counts Blade, so asking for
        // Blades/Fine with the same set adds 0.
        var counted = new HashSet<string>();
        Assert.Equal(Hut.Length + Blade.Length, Finish(Assets.FindDownloadSize("Places", counted).Task));
        Assert.Equal(0, Finish(Assets.FindDownloadSize("Blades/Fine", counted).Task));
        // Two who want the same get it together, and it comes once.
        var before = server.Requests.Count();
        var both = Task.WhenAll(Assets.Download("Places").Task, Assets.Download("Places").Task);
        Finish(both);
        // Hut and Blade make one request each; without sharing, the two downloads would make four.
        Assert.Equal(2, server.Requests.Count() - before);
        // The 3 is written only in the new Blade, so this also shows that Hut's reference leads to
        // the new version.
        Assert.Equal(3, Assets.Load<GameObject>("Hut")!.Transform.Children[0].GameObject.Layer);
        Assert.Equal(0, Finish(Assets.FindDownloadSize("Places").Task));
        Assets.ClearDownloads(["Places"]);
        Assert.Equal(Hut.Length + Blade.Length, Finish(Assets.FindDownloadSize("Places").Task));
    }

    /// <summary>
    /// The second value is a part of the expected error. Null means that the download succeeds: a
    /// slow server is no failure.
    /// </summary>
    [Theory]
    [InlineData(Fault.CutOff, "connection")]
    [InlineData(Fault.WrongBytes, "other bytes")]
    [InlineData(Fault.TooLong, "more than it should")]
    [InlineData(Fault.Gone, "Gone")]
    [InlineData(Fault.Silent, "doesn't answer")]
    [InlineData(Fault.Slow, null)]
    public void WhatGoesWrongIsToldAndCanBeTriedAgain(Fault fault, string? problem)
    {
        server.Publish(("items/Sword.txt", Newer));
        Update();
        // Break spoils the list too, so it must come after the update, or the update would fail in
        // place of the download.
        server.Break(fault);
        var download = Assets.Download("Items");
        Finish(download.Task);
        Assert.Equal(problem is null, download.Succeeded);
        // Without a problem this looks for an empty text, which is found in any error text.
        Assert.Contains(problem ?? "", download.Error);
        Assert.Equal(problem is not null, Assets.IsMissing("Items"));
        // The old one does until the new one is here.
        Assert.Equal(problem is null ? 5 : 4, Assets.Load<GameObject>("Sword")!.Layer);
        server.Heal();
        Finish(Assets.Download("Items").Task);
        Assert.Equal(5, Assets.Load<GameObject>("Sword")!.Layer);
    }

    [Fact]
    public void AFileThatWasDamagedSinceIsFetchedAgain()
    {
        server.Publish(("items/Sword.txt", Newer));
        Update();
        Finish(Assets.Download("Items").Task);
        var file = Assert.Single(Directory.GetFiles(Path.Combine(AppFolders.Data, "content")));
        // "worse" is as long as "newer", so the damaged file keeps its size and only its content
        // gives it away.
        File.WriteAllText(file, Newer.Replace("newer", "worse"));
        Downloads.Forget();
        Update();
        // The damaged file isn't used: the installed Sword with layer 4 serves again, and the
        // whole file counts as still to be fetched.
        Assert.Equal(4, Assets.Load<GameObject>("Sword")!.Layer);
        Assert.Equal(Newer.Length, Finish(Assets.FindDownloadSize("Items").Task));
    }

    [Fact]
    public void WhatAnotherProgramMayStillUseStaysForAWhile()
    {
        server.Publish(("items/Sword.txt", Newer));
        Update();
        Finish(Assets.Download("Items").Task);
        var file = Assert.Single(Directory.GetFiles(Path.Combine(AppFolders.Data, "content")));
        // The new list no longer names the downloaded file, yet it has to survive the update
        // because it was written only just now.
        server.Publish(("items/Sword.txt", Newer + "# newest\n"));
        Update();
        Assert.True(File.Exists(file));
        // Setting the time back 30 days makes the file old enough, so the next update removes it.
        File.SetLastWriteTimeUtc(file, DateTime.UtcNow.AddDays(-30));
        Update();
        Assert.False(File.Exists(file));
    }

    /// <summary>
    /// The paths climb out of the folder, start at the root, have no name before the extension, use
    /// a backslash, or end in something other than .txt.
    /// </summary>
    [Theory]
    [InlineData("../Sword.txt")]
    [InlineData("/etc/Sword.txt")]
    [InlineData("items/.txt")]
    [InlineData("items\\Sword.txt")]
    [InlineData("items/Sword.dll")]
    public void AListThatAsksForMoreThanDataIsRefused(string path)
    {
        var list = server.Read();
        // Only the path changes, while size and hash stay right, so the path alone must be the
        // reason for the refusal.
        list.Files[0].Path = path;
        server.Write(list);
        var updates = Assets.FindUpdates();
        Finish(updates.Task);
        Assert.False(updates.Succeeded);
        Assert.Contains("can't belong", updates.Error);
    }

    /// <summary>
    /// Takes the newer list but not the files, which come with Download. Something that differs
    /// from the installed content must have been published, or the check for updates fails.
    /// </summary>
    private void Update()
    {
        var updates = Finish(Assets.FindUpdates().Task)!;
        Assert.NotEmpty(updates);
        Finish(Assets.Update(updates).Task);
    }

    private void Install(string path, string text)
    {
        var file = Path.Combine(installed, path);
        // For a file at the top, such as groups.txt, this folder exists already and the call does
        // nothing.
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        File.WriteAllText(file, text);
    }
}
