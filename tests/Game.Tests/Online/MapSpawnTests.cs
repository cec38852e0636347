/*
 * Runs a map spawner against a shell script that stands in for the map server, and checks when
 * answers arrive and how often a dying map is started again. Each test calls Serve first, which
 * writes the script, registers the map Shore and initializes the spawner. Ask then collects
 * answers in a list, and Await waits until the expected ones are there.
 */
using Engine.Net;
using Engine.Storage;
using Torvane.MMO;

namespace Online;

public sealed class MapSpawnTests : GameTest
{
    private readonly Spawn spawn;

    public MapSpawnTests() => spawn = new GameObject("Spawn").Add<Spawn>();

    [Fact]
    public void WhoAsksForAMapThatIsJustStartingWaitsForThatStart()
    {
        if (OperatingSystem.IsWindows())
            return; // the map server is a shell script
        Serve("sleep 0.2; echo ready; read stop");
        List<(ResponseCode, int)> answers = [];
        spawn.Ask("Shore", answers);
        spawn.Ask("Shore", answers);
        // The script sleeps before it prints ready, so both requests are still open here, and a
        // single process shows that the second joined the first start.
        Assert.Equal((1, 0), (spawn.ProcessCount, answers.Count));
        Await(() => answers.Count == 2, frame: 0);
        Assert.Equal(ResponseCode.Success, answers[0].Item1);
        Assert.Equal(answers[0], answers[1]);
    }

    [Fact]
    public void AMapThatDiesAgainAndAgainIsStartedLessAndLessOften()
    {
        if (OperatingSystem.IsWindows())
            return;
        var clock = new SteppedTime();
        Time.Provider = clock;
        // Each run appends a line to the file, so starts can still be counted after their
        // processes have exited.
        Serve($"echo start >> {Starts}; echo ready; sleep 0.3; exit 1");
        spawn.StartServing();
        List<(ResponseCode, int)> answers = [];
        spawn.Ask("Shore", answers);
        // The second start comes without moving the clock. After that the pause doubles: 2 after
        // two starts, 4 after three, 8 after four. One unit short of it nothing may run, and the
        // last unit brings the next start.
        foreach (var (starts, pause) in new[] { (2, 2), (3, 4), (4, 8) })
        {
            Await(() => Count() == starts && spawn.ProcessCount == 0, frame: 0);
            clock.Advance(pause - 1);
            Step(5, 0);
            Assert.Equal((starts, 0), (Count(), spawn.ProcessCount));
            answers.Clear();
            spawn.Ask("Shore", answers); // who wants to go there meanwhile waits for it
            Assert.Equal((0, 0), (answers.Count, spawn.ProcessCount));
            clock.Advance(1);
            Await(() => answers.Count == 1, frame: 0);
        }

        static int Count() => File.Exists(Starts) ? File.ReadAllLines(Starts).Length : 0;
    }

    private static string Starts => Path.Combine(AppFolders.Data, "starts");

    public override void Dispose()
    {
        spawn.Clean();
        base.Dispose();
    }

    private void Serve(string script)
    {
        GameInstance.MapInfos["Shore"] = Make<MapInfo>("Shore");
        Directory.CreateDirectory(AppFolders.Data);
        spawn.exePath = Path.Combine(AppFolders.Data, "map");
        // Written before the mode is set, because that mode has no write permission.
        File.WriteAllText(spawn.exePath, $"#!/bin/sh\n{script}\n");
        if (!OperatingSystem.IsWindows())
            File.SetUnixFileMode(spawn.exePath, UnixFileMode.UserRead | UnixFileMode.UserExecute);
        spawn.Initialize();
    }

    private sealed class Spawn : MapSpawnNetworkManager
    {
        public void Ask(string mapName, List<(ResponseCode, int)> answers) =>
            _ = HandleRequestSpawnMap(null!, new() { channelId = DEFAULT_CHANNEL_ID, mapName = mapName, instanceId = "" },
                (code, response, _) => answers.Add((code, response.peerInfo.networkPort)));
    }
}
