using System.Diagnostics;

namespace Torvane.MMO;

/// <summary>What a server is as a process: its settings, its log, its end. It doesn't go on when it hangs.</summary>
[HookOrder(Frame = -200)]
public partial class ServerProcess : Component
{
    private const int LongestFrameSeconds = 30;
    private const int LongestStopSeconds = 25;
    private const int FramesWithoutWorld = 100;

    /// <summary>How long a map waits for a central server, if nobody is left who could tell it to stop.</summary>
    public float orphanSeconds = 60;

    private volatile bool isOrphan;
    private double lastMeeting;
    private long lastFrame = Stopwatch.GetTimestamp();
    private LogFile? log;
    private bool isStarted;

    private static MMOServerInstance Servers => MMOServerInstance.Singleton!;

    protected override void OnCreated()
    {
        GameInstance.Singleton.LoadHomeScenePreventions[nameof(ServerProcess)] = true;
        GameInstance.Singleton.onGameDataLoaded += Begin;
        MainLoop.Quitting += End;
        new Thread(Watch) { IsBackground = true, Name = "watchdog" }.Start();
    }

    protected override void OnFrame()
    {
        Volatile.Write(ref lastFrame, Stopwatch.GetTimestamp());
        if (!isOrphan || Servers.mapNetworkManager!.ClusterClient.IsConnected)
            lastMeeting = Time.RealNow;
        else if (Time.RealNow - lastMeeting > orphanSeconds)
            MainLoop.Quit();
    }

    protected override void OnDestroyed() => MainLoop.Quitting -= End;

    private void Begin()
    {
        try
        {
            var arguments = Environment.GetCommandLineArgs();
            ConfigReader.ReadArgs(arguments, "--server", out string? role, "");
            var isMap = role == "map";
            role = role!.StartsWith("--", StringComparison.Ordinal) ? "" : role;
            var settings = new ServerSettings(arguments);
            Servers.InitConfig(role, settings);
            settings.Read("orphanSeconds", ref orphanSeconds);
            if (!isMap) // which gets what others were told
                settings.NameUnknown();
            log = Servers.EnableLogger(Path.Combine(settings.Folder, "Logs", $"{NameOf(role)}.log"));
            // Each answer waits for a frame, and those without a world cost nothing.
            if (!isMap)
                MainLoop.TargetFrameRate = FramesWithoutWorld;
            isStarted = Servers.StartServers();
            if (isStarted && isMap)
                ListenToMachine();
        }
        catch (FormatException error)
        {
            Complain($"the server can't start: {error.Message}");
        }
        catch (Exception error)
        {
            Complain($"the server can't start: {error}");
        }
        if (isStarted)
            return;
        Environment.ExitCode = 1;
        MainLoop.Quit();
    }

    // The loop has ended, but the last saves still need frames.
    private void End()
    {
        if (isStarted)
        {
            var stopping = Servers.StopServers();
            for (var clock = Stopwatch.StartNew(); !stopping.IsCompleted && clock.Elapsed.TotalSeconds < LongestStopSeconds; Thread.Sleep(5))
                MainLoop.Step(0.005);
            if (!stopping.IsCompletedSuccessfully)
                Log.Error("not everything could be stopped in an orderly way");
            else if (stopping.Result)
                Log.Info("stopped, everything is kept");
            else
                Log.Warning("stopped, but the last seconds of play may be lost; the lines before say where");
            if (stopping is not { IsCompletedSuccessfully: true, Result: true })
                Environment.ExitCode = 1;
        }
        else if (Environment.ExitCode == 0)
            Complain("the server was told to end before it had started");
        log?.Dispose();
    }

    // Without a log yet, only whoever has started this process can read it, and of a map's output its machine takes no more than two words.
    private void Complain(string text)
    {
        if (log is null)
            Console.Error.WriteLine(text);
        else
            Log.Error(text);
    }

    // A hung server's links stay alive, so nobody else would notice.
    private void Watch()
    {
        while (Stopwatch.GetElapsedTime(Volatile.Read(ref lastFrame)).TotalSeconds < LongestFrameSeconds)
            Thread.Sleep(1000);
        Environment.FailFast($"no frame for {LongestFrameSeconds} seconds");
    }

    // The machine hears when players can come, and says when they have to go. If it's gone, the map goes on.
    private void ListenToMachine()
    {
        var map = Servers.mapNetworkManager!;
        map.ClusterClient.Registered += (code, _) =>
        {
            if (code == Engine.Net.ResponseCode.Success)
                Console.Out.WriteLine(MapProcess.ReadyLine);
        };
        map.ClusterClient.RegisterMessage<Engine.Net.EmptyMessage>(MMOMessageTypes.EndOrphans, (_, _) =>
        {
            if (isOrphan)
                MainLoop.Quit();
        });
        map.Allocated += () => Console.Out.WriteLine(MapProcess.AllocatedLine);
        new Thread(() =>
        {
            while (Console.In.ReadLine() is { } line)
            {
                if (line == MapProcess.StopLine)
                    MainLoop.Quit();
            }
            isOrphan = true;
        })
        { IsBackground = true, Name = "orders" }.Start();
    }

    private static string NameOf(string role) =>
        role == "map" ? $"map-{Servers.startingMap!.Id}-{Servers.mapNetworkManager!.networkPort}" : role.Length > 0 ? role : "servers";
}
