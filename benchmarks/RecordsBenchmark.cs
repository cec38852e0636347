/*
 * Measures how long a character with 200 swords takes to be written, read back and saved. Writing
 * and reading are only printed; the result hangs on the quickest of 100 saves, which may take
 * 2,000 us at most. The saves go into a temporary folder, which has to be set before the first one
 * and is deleted after the last.
 */
using System.Diagnostics;
using Engine;
using Engine.Net;
using Engine.Storage;
using Torvane;

/// <summary>A grown character: sent, read, and saved every two seconds while the game goes on.</summary>
public sealed class RecordsBenchmark : IBenchmark
{
    // What the game waits for; the disk has the time until the next save.
    private const double MostMicroseconds = 2000;

    public string Name => "records";

    public bool Run()
    {
        MainLoop.Reset();
        Log.ToConsole = false;
        new GameObject("Game").Add<GameInstance>();
        var sword = new WeaponItem { Name = "Sword", maxDurability = 40 };
        GameInstance.AddItems([sword]);
        var character = new PlayerCharacterData { Id = "hero" };
        for (var i = 0; i < 200; i++)
            character.NonEquipItems.Add(CharacterItem.Create(sword));

        var writer = new NetWriter();
        Print("written", () =>
        {
            writer.Reset();
            character.Serialize(writer);
        });
        // Each timed call resets the writer first, so it now holds exactly one character, which
        // the reading below uses.
        var bytes = writer.ToArray();
        Print("read", () => new PlayerCharacterData().Deserialize(new NetReader(bytes)));

        AppFolders.Data = Path.Combine(Path.GetTempPath(), "brevant-benchmark", Path.GetRandomFileName());
        var best = double.MaxValue;
        for (var i = 0; i < 100; i++)
        {
            var start = Stopwatch.GetTimestamp();
            character.SavePersistentCharacterData();
            best = Math.Min(best, Stopwatch.GetElapsedTime(start).TotalMicroseconds);
            // Called after the time is taken, so waiting for the disk isn't counted, and the next
            // save doesn't meet one that is still being written.
            SaveFile.List(); // waits for the disk
        }
        Directory.Delete(AppFolders.Data, true);
        Console.WriteLine($"   200 items saved: {best:F0} us until the game goes on (at most {MostMicroseconds})");
        return best <= MostMicroseconds;
    }

    private static void Print(string what, Action work) =>
        Console.WriteLine($"   200 items {what}: {Measure.Microseconds(work, 100):F0} us, {Measure.Bytes(work) / 1024:F0} KB");
}
