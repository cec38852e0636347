/*
 * Checks how servers get their settings from a JSON file and from the command line. The first two
 * tests call ConfigReader on the two samples below, which no test changes; its result says whether
 * something was found, and the value comes through an out parameter. The later ones build
 * ServerSettings from a whole command line and let it change variables that already hold a usual
 * value. The last test is about the server object itself, of which a second one must not survive.
 */
using Engine.Storage;
using Newtonsoft.Json;
using Torvane.MMO;

namespace Online;

public sealed class ConfigTests : GameTest
{
    /// <summary>
    /// Json.NET puts whole numbers into such a dictionary as long, fractions as double and lists as
    /// JArray, so the reads below depend on a conversion as well.
    /// </summary>
    private static readonly Dictionary<string, object?> config = JsonConvert.DeserializeObject<Dictionary<string, object?>>(
        """{"port": 7000, "huge": 4294967303, "rate": 0.5, "open": true, "name": null, "channels": ["a", "b"], "servers": [{"id": "a", "maxConnections": 3}]}""")!;

    private static readonly string[] args = ["-p", "secret", "-n", "12", "-x", "12a", "-l", "a||b", "-last"];

    [Fact]
    public void TheFileSaysWhatIsOtherwise()
    {
        Assert.True(ConfigReader.ReadConfigs(config, "port", out int port, 1) && port == 7000);
        // 4294967303 is 2^32 + 7 and too large for an int. Only the low 32 bits are kept, which
        // leaves 7.
        Assert.True(ConfigReader.ReadConfigs(config, "huge", out port, 1) && port == 7);
        Assert.True(ConfigReader.ReadConfigs(config, "rate", out float rate, 1) && rate == 0.5f);
        Assert.True(ConfigReader.ReadConfigs(config, "open", out bool open) && open);
        // A key that is there with null counts as found, so the default isn't used.
        Assert.True(ConfigReader.ReadConfigs(config, "name", out string? name, "default") && name is null);
        Assert.True(ConfigReader.ReadConfigs(config, "channels", out List<string> channels, []) && channels is ["a", "b"]);
        Assert.True(ConfigReader.ReadConfigs(config, "servers", out List<ChannelData> servers, []) && servers is [{ id: "a", maxConnections: 3 }]);
        // Written this way, the check demands both: that nothing is found, and that the default of
        // 5 is handed out.
        Assert.False(ConfigReader.ReadConfigs(config, "missing", out port, 5) || port != 5);
        Assert.False(ConfigReader.ReadConfigs(null, "port", out port, 5) || port != 5);
        Assert.ThrowsAny<Exception>(() => ConfigReader.ReadConfigs(config, "name", out int _));
    }

    [Fact]
    public void TheCommandLineSaysWhatIsOtherwise()
    {
        Assert.True(ConfigReader.ReadArgs(args, "-p", out string? password) && password == "secret");
        Assert.True(ConfigReader.ReadArgs(args, "-n", out int number) && number == 12);
        Assert.True(ConfigReader.ReadArgs(args, "-l", out List<string> list) && list is ["a", "", "b"]);
        Assert.False(ConfigReader.ReadArgs(args, "-P", out password, "none") || password != "none");
        // A value that can't be parsed gives false and 0, whereas an option that is missing, as in
        // the next check, gives false and the default.
        Assert.False(ConfigReader.ReadArgs(args, "-x", out number, 5) || number != 0);
        Assert.False(ConfigReader.ReadArgs(args, "-y", out number, 5) || number != 5);
        // The option is the last word, so no value follows it and it counts as not found.
        Assert.False(ConfigReader.ReadArgs(args, "-last", out password, "none") || password != "none");
        // Every word is looked at, so even the value of another option counts as provided.
        Assert.True(ConfigReader.IsArgsProvided(args, "secret"));
    }

    /// <summary>
    /// Each case expects the opposite of the usual value. An option with nothing after it, or with
    /// another option after it, means yes: false becomes true.
    /// </summary>
    [Theory]
    [InlineData(true, "--runTimedMaps", "false")]
    [InlineData(false, "--runTimedMaps", "true")]
    [InlineData(false, "--runTimedMaps", "--requireEmail")]
    [InlineData(false, "--runTimedMaps")]
    public void TheCommandLineSaysYesOrNo(bool usual, params string[] said)
    {
        var value = usual;
        new ServerSettings(["brevant", "--folder", AppFolders.Data, .. said]).Read("runTimedMaps", ref value);
        Assert.Equal(!usual, value);
    }

    // What a map asks is part of the frame that saves its characters, and no web service is.
    [Theory]
    [InlineData("central", true)]
    [InlineData("map", false)]
    public void OnlyMapsAlwaysAskTheStore(string role, bool mayAskElsewhere)
    {
        var servers = new GameObject("Servers").Add<MMOServerInstance>();
        servers.databaseNetworkManager = new GameObject("Database").Add<DatabaseNetworkManager>();
        servers.databaseNetworkManager.GameObject.Add<SQLiteDatabase>();
        servers.centralNetworkManager = new GameObject("Central").Add<CentralNetworkManager>();
        servers.mapSpawnNetworkManager = new GameObject("Spawn").Add<MapSpawnNetworkManager>();
        servers.mapNetworkManager = new GameObject("Map").Add<MapNetworkManager>();
        GameInstance.AddMapInfos([new MapInfo { Name = "Village", sceneName = "Village" }]);
        // Both roles are given the same option, so only the role can make the difference.
        servers.InitConfig(role, new ServerSettings(["brevant", "--folder", AppFolders.Data, "--useCustomDatabaseClient", "--mapName", "Village"]));
        Assert.Equal(mayAskElsewhere, servers.useCustomDatabaseClient);
    }

    [Fact]
    public void WhatCantBeReadIsNamed()
    {
        var folder = Directory.CreateTempSubdirectory("brevant-settings").FullName;
        var (name, rate, lines) = (7, 0f, new List<string>());
        void Listen(LogLine line) => lines.Add(line.Text);
        Log.Written += Listen;
        try
        {
            Directory.CreateDirectory(Path.Combine(folder, "Config"));
            File.WriteAllText(ServerSettings.FindFile(folder), """{"name": "seven", "rate": 5, "raet": 6}""");
            var settings = new ServerSettings(["program", "--server", "--folder", folder, "--bogus", "3"]);
            // The file has "seven" where an int is wanted. The message has to name the setting, or
            // an operator couldn't find it.
            Assert.Contains("'name'", Assert.Throws<FormatException>(() => settings.Read("name", ref name)).Message);
            settings.Read("rate", ref rate);
            Assert.Equal(5, rate);
            settings.NameUnknown();
            // Two separate lines are needed, one for the misspelt key in the file and one for the
            // unknown option. 'rate' has been read, so it counts as known.
            Assert.Equal(2, lines.Count(line => line.Contains("'raet'") || line.Contains("'--bogus'")));
            Assert.DoesNotContain(lines, line => line.Contains("'rate'"));
        }
        finally
        {
            // The event outlives this test, and a listener left behind would go on collecting the
            // lines of others.
            Log.Written -= Listen;
            Directory.Delete(folder, true);
        }
    }

    [Fact]
    public void AProcessHasOneServerInstance()
    {
        var first = new GameObject("first").Add<MMOServerInstance>();
        var second = new GameObject("second").Add<MMOServerInstance>();
        Step();
        Assert.Equal((first, true), (MMOServerInstance.Singleton, second.IsDestroyed));
    }
}
