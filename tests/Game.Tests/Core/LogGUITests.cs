/*
 * Checks the log window and its files together. Messages reach both only between SetupLogger and
 * the moment the component is disabled. The window keeps the newest 20 lines in PrintingLogs,
 * while the files, named after the logger and the kind of message, keep them all.
 */
using Microsoft.Extensions.Logging;

namespace Core;

public sealed class LogGUITests : EngineTest
{
    private readonly string folder = Directory.CreateTempSubdirectory().FullName;

    [Fact]
    public void TheNewestLinesStayAndEachKindHasItsFile()
    {
        var gui = new GameObject("Log").Add<LogGUI>();
        gui.logFolder = folder;
        Log.Info("before");
        Assert.Empty(gui.PrintingLogs);
        gui.SetupLogger("map");
        for (var i = 0; i < 20; i++)
            Log.Info($"line {i}");
        Log.Error(new InvalidOperationException("broken"), "Failed");
        Assert.Equal(20, gui.PrintingLogs.Count);
        Assert.Equal("line 1", gui.PrintingLogs.First().logText);
        Assert.Equal(new Colour(1, 0, 1), gui.PrintingLogs.Last().logColor);
        new LogGUI.LogGUIProvider(new LogGUI.LogGUIProcessor(gui)).CreateLogger("store").LogWarning("closed");
        Assert.Equal("closed", gui.PrintingLogs.Last().logText);
        gui.IsEnabled = false;
        Log.Warning("unheard");
        gui.GameObject.Destroy();
        Step(1, 0.1);
        Assert.Equal(20, File.ReadAllLines(Path.Combine(folder, "map.info.log")).Length);
        Assert.Contains("InvalidOperationException: broken", File.ReadAllText(Path.Combine(folder, "map.err.log")));
        // "closed" went straight through a provider to the window, and "unheard" came after
        // disabling, so neither is in this file.
        Assert.Empty(File.ReadAllText(Path.Combine(folder, "map.warn.log")));
    }

    public override void Dispose()
    {
        base.Dispose();
        Directory.Delete(folder, true);
    }
}
