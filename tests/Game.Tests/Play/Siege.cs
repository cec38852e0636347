/*
 * Runs a host at real speed while a second process sends it one kind of attack, and records how it
 * copes. Bear starts that process, calls PlayOn until it has exited, and then reads what it
 * printed. PlayOn steps the game by the time that really passed and updates the figures, and Note
 * counts log lines meanwhile. The figures add up over the life of the object, so Run takes a new
 * one for each attack and prints them as a row of a table. A player has to be in the world before
 * Bear is called.
 */
using System.Diagnostics;

namespace Play;

/// <summary>A host in real time while somebody bothers it.</summary>
public sealed class Siege(LanRpgNetworkManager host)
{
    /// <summary>
    /// Restarted at the start of each frame, so it first gives the time since the last frame began,
    /// sleep included, and then the work of this one.
    /// </summary>
    private readonly Stopwatch clock = new();

    public int Frames { get; private set; }

    /// <summary>Milliseconds.</summary>
    public double LongestFrame { get; private set; }

    public int LogLines { get; private set; }

    public int LogLetters { get; private set; }

    public int MostPlayers { get; private set; }

    /// <summary>That still take a place at the end.</summary>
    public int Connections { get; private set; }

    public string Sent { get; private set; } = "";

    /// <summary>Hosts a game of its own and writes down how it bears each attack.</summary>
    public static int Run(int seconds)
    {
        Log.ToConsole = false;
        using var test = new SiegeTests();
        Console.WriteLine($"{"attack",-20} {"messages",10} {"frames/s",9} {"longest ms",11} {"log lines",10} {"log bytes",10} {"players",8} {"places",7}");
        foreach (var attack in Attacker.Attacks)
        {
            var siege = test.Bear(attack, seconds);
            Console.WriteLine(
                $"{attack,-20} {siege.Sent,10} {siege.Frames / (double)seconds,9:0.0} {siege.LongestFrame,11:0.0} {siege.LogLines,10} {siege.LogLetters,10} {siege.MostPlayers,8} {siege.Connections,7}");
        }
        return 0;
    }

    /// <param name="isOver">Ends it sooner.</param>
    public void Bear(string attack, double seconds, Func<bool>? isOver = null)
    {
        var somebody = GameInstance.PlayingCharacterEntity!;
        Log.Written += Note;
        using var attacker = Process.Start(new ProcessStartInfo(
            "dotnet",
            [typeof(Attacker).Assembly.Location, "attack", attack, $"{host.Server.Port}", $"{somebody.DataId}", $"{somebody.EntityId}", $"{seconds}"])
        {
            RedirectStandardOutput = true,
            UseShellExecute = false,
        })!;
        while (!attacker.HasExited)
        {
            PlayOn();
            // Without the host's own player. It is overwritten each frame, so the last value
            // stays.
            Connections = host.Players.Count - 1;
            if (isOver?.Invoke() == true)
                attacker.Kill();
        }
        // Read only after the exit, when the output is complete.
        Sent = attacker.StandardOutput.ReadToEnd().Trim();
        Log.Written -= Note;
    }

    /// <summary>One frame, 60 a second at best.</summary>
    public void PlayOn()
    {
        var passed = clock.Elapsed.TotalSeconds;
        clock.Restart();
        // A step is capped at 0.1 s: after a frame of 300 ms the game moves on by 100 ms only. The
        // very first step is 0, as the clock hasn't run yet.
        MainLoop.Step(Math.Min(passed, 0.1));
        Frames++;
        var took = clock.Elapsed.TotalMilliseconds;
        LongestFrame = Math.Max(LongestFrame, took);
        MostPlayers = Math.Max(MostPlayers, host.Assets.SpawnedObjects.Count(identity => identity.Get<BasePlayerCharacterEntity>() is not null));
        // Fills the frame up to 16 ms: after 4.2 ms of work it sleeps 11. The sleep comes after
        // LongestFrame is taken and doesn't count there.
        if (took < 16)
            Thread.Sleep((int)(16 - took));
    }

    private void Note(LogLine line)
    {
        if (line.Kind == Engine.LogKind.Info)
            return; // the host's own
        LogLines++;
        LogLetters += line.Text.Length;
    }
}
