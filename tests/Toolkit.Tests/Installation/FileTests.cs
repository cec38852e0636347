/*
 * Checks the settings, records and logs that a program reads or writes as files. Deliver puts
 * bytes where the content loader looks and opens that folder, so it precedes a load. The log test
 * instead moves the current directory and sets the clock, because the log's path and text depend
 * on both.
 */
using System.Net;
using Engine.Storage;

/// <summary>What comes with a program as files.</summary>
public class FileTests : EngineTest
{
    [Theory]
    [InlineData("# nothing\n\nOther,1", "127.0.0.1", 5001)]
    [InlineData("MainScreenIpAddress,10.0.0.7\r\nPort, 800,more", "10.0.0.7", 800)]
    [InlineData("Port,800\nPort,abc", "127.0.0.1", 5001)]
    [InlineData("MainScreenIpAddress,\"10.0.0.7\"\rPort,7", "127.0.0.1", 7)]
    [InlineData("MainScreenIpAddress,\nPort,7", "127.0.0.1", 7)]
    public void SettingsAreReadLineByLine(string text, string address, int port)
    {
        Deliver("ApplicationConfig.txt", System.Text.Encoding.UTF8.GetBytes(text));
        (AppDataExample.MainScreenIPAddress, AppDataExample.Port) = (IPAddress.Loopback, 5001);
        AppDataExample.Load();
        Assert.Equal((address, port), (AppDataExample.MainScreenIPAddress.ToString(), AppDataExample.Port));
    }

    [Fact]
    public void RecordsCanBeDelivered()
    {
        // Writer and reader are registered together, and both must use the same key, "far". The
        // same forms serve for saving and loading below.
        var forms = new SaveForms().Add<SensorWallData>("Wall", (wall, to) => to.Add("far", wall.MaxDistanceFromWall), (wall, from) =>
        {
            wall.MaxDistanceFromWall = from.Get<int>("far");
            return wall;
        });
        var path = Path.Combine(AppFolders.Data, "wall.dat");
        // Waits for the write to end, since the file is read back on the next line.
        Finish(SaveFile.Write(path, new SensorWallData { MaxDistanceFromWall = 30 }, forms));
        Deliver("wall.dat", File.ReadAllBytes(path));
        Assert.Equal(30, Finish(StreamingAssetLoader.DeserializeFromBinaryFile<SensorWallData>("wall.dat", forms))!.MaxDistanceFromWall);
        // A file that was not delivered yields null instead of an exception.
        Assert.Null(Finish(StreamingAssetLoader.DeserializeFromBinaryFile<SensorWallData>("floor.dat", forms)));
    }

    [Fact]
    public void ServicesKeepALogForEachDay()
    {
        var before = Directory.GetCurrentDirectory();
        Directory.SetCurrentDirectory(Directory.CreateDirectory(AppFolders.Data).FullName);
        try
        {
            Time.Provider = new SteppedTime(new DateTimeOffset(2027, 3, 5, 7, 8, 9, TimeSpan.Zero));
            // Twenty saves at once must neither fail nor mix nor lose lines. The texts are equal,
            // so the order in which they arrive does not matter.
            Parallel.For(0, 20, _ => ServicesLog.Save("x"));
            // The entry ends in its own newline plus that of the platform.
            var line = "07:08:09: x\n" + Environment.NewLine;
            Assert.Equal(string.Concat(Enumerable.Repeat(line, 20)), File.ReadAllText(Path.Combine("Logs", "services_log_20270305.txt")));
        }
        finally
        {
            Directory.SetCurrentDirectory(before);
        }
    }

    private static void Deliver(string name, byte[] bytes)
    {
        var folder = Path.Combine(AppFolders.Data, "content");
        Directory.CreateDirectory(Path.Combine(folder, "files"));
        File.WriteAllBytes(Path.Combine(folder, "files", name), bytes);
        Assets.Open(folder);
    }
}
