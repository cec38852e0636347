/*
 * Starts a Traveller in a process of its own, writes orders to its input and collects what it
 * prints. Start may follow Kill, and then Sums, Errors and Moves go on over all the lives, while
 * the states belong to the present one only. Dispose ends the last life gently if it can.
 */
using System.Collections.Concurrent;
using System.Diagnostics;

namespace Play;

/// <summary>A traveller as the test hears him. Killed, he comes back as a new process with the same folder.</summary>
public sealed class TravellerProcess(string role, int port, string folder, string name) : IDisposable
{
    /// <summary>
    /// Written by the output handlers on other threads while the test reads it.
    /// </summary>
    private readonly ConcurrentDictionary<string, string> states = new();
    private Process? process;

    public string Name => name;

    public int Id => process!.Id;

    /// <summary>Every different sum of all that he owned, in whatever place. One is right.</summary>
    public ConcurrentDictionary<string, int> Sums { get; } = new();

    public ConcurrentQueue<string> Errors { get; } = new();

    /// <summary>Moves that succeeded, those of all his lives.</summary>
    public int Moves { get; private set; }

    public string? this[string subject] => states.GetValueOrDefault(subject);

    public void Start()
    {
        // After "travel" come the arguments in the order that Traveller.Run takes them.
        process = Process.Start(new ProcessStartInfo("dotnet", [typeof(Traveller).Assembly.Location, "travel", role, $"{port}", folder, name])
        {
            RedirectStandardInput = true,
            RedirectStandardOutput = true,
            RedirectStandardError = true,
            UseShellExecute = false,
        })!;
        process.OutputDataReceived += (_, line) => Hear(line.Data ?? "");
        process.ErrorDataReceived += (_, line) =>
        {
            // The end of the stream arrives as null and is no error.
            if (line.Data is { Length: > 0 } text)
                Errors.Enqueue(text);
        };
        process.BeginOutputReadLine();
        process.BeginErrorReadLine();
    }

    public void Tell(string order) => process!.StandardInput.WriteLine(order);

    public void Kill()
    {
        process!.Kill();
        // Also waits for the rest of the output, so that the last count of moves is in before it
        // is added.
        process.WaitForExit();
        process.Dispose();
        Moves += int.Parse(this["moves"] ?? "0");
        // A new life counts from nought; an old count left here could be added twice.
        states.Clear();
    }

    public void Dispose()
    {
        if (process is null)
            return;
        // Closing the input makes ReadLine return null, on which the traveller stops by himself.
        // He has ten seconds for it.
        process.StandardInput.Close();
        if (!process.WaitForExit(10_000))
            process.Kill();
        process.WaitForExit();
        process.Dispose();
        Moves += int.Parse(this["moves"] ?? "0");
    }

    private void Hear(string line)
    {
        // Splits at the first colon only, so a state may contain more of them; lines without one
        // are passed over.
        if (line.Split(':', 2) is not [var subject, var state])
            return;
        states[subject] = state;
        if (subject == "owns")
            Sums.AddOrUpdate(state, 1, static (_, times) => times + 1);
    }
}
