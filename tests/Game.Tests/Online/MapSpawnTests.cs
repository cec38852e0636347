using Engine.Net;
using Engine.Storage;
using Torvane.MMO;

namespace Online;

public sealed class MapSpawnTests : GameTest
{
    [Fact]
    public void WhoAsksForAMapThatIsJustStartingWaitsForThatStart()
    {
        if (OperatingSystem.IsWindows())
            return; // the map server is a shell script
        GameInstance.MapInfos["Shore"] = Make<MapInfo>("Shore");
        Directory.CreateDirectory(AppFolders.Data);
        var program = Path.Combine(AppFolders.Data, "map");
        File.WriteAllText(program, "#!/bin/sh\nsleep 0.2\necho ready\nread stop\n");
        File.SetUnixFileMode(program, UnixFileMode.UserRead | UnixFileMode.UserExecute);
        var spawn = new GameObject("Spawn").Add<Spawn>();
        spawn.exePath = program;
        spawn.Initialize();
        try
        {
            List<(ResponseCode, int)> answers = [];
            spawn.Ask("Shore", answers);
            spawn.Ask("Shore", answers);
            Assert.Equal((1, 0), (spawn.ProcessCount, answers.Count));
            for (var i = 0; i < 500 && answers.Count < 2; i++)
            {
                Step();
                Thread.Sleep(10);
            }
            Assert.Equal(2, answers.Count);
            Assert.Equal(ResponseCode.Success, answers[0].Item1);
            Assert.Equal(answers[0], answers[1]);
        }
        finally
        {
            spawn.Clean();
        }
    }

    private sealed class Spawn : MapSpawnNetworkManager
    {
        public void Ask(string mapName, List<(ResponseCode, int)> answers) =>
            _ = HandleRequestSpawnMap(null!, new() { channelId = DEFAULT_CHANNEL_ID, mapName = mapName, instanceId = "" },
                (code, response, _) => answers.Add((code, response.peerInfo.networkPort)));
    }
}
