using System.Collections.Concurrent;
using System.Diagnostics;

namespace Play;

/// <summary>A guest in a process of his own, as the test that invited him hears him.</summary>
public sealed class GuestProcess : IDisposable
{
    private readonly Process process;
    private readonly ConcurrentDictionary<string, string> states = new();
    private readonly ConcurrentQueue<string> log = new();

    public GuestProcess(int port, string className, string name)
    {
        Name = name;
        process = Process.Start(new ProcessStartInfo("dotnet", [typeof(Guest).Assembly.Location, "join", $"{port}", className, name])
        {
            RedirectStandardInput = true,
            RedirectStandardOutput = true,
            RedirectStandardError = true,
            UseShellExecute = false,
        })!;
        process.OutputDataReceived += (_, line) => Hear(line.Data ?? "");
        process.ErrorDataReceived += (_, line) => log.Enqueue(line.Data ?? "");
        process.BeginOutputReadLine();
        process.BeginErrorReadLine();
    }

    public string Name { get; }

    /// <summary>What he last said about it; nothing if he doesn't see it.</summary>
    public string? this[string subject] => states.GetValueOrDefault(subject);

    /// <summary>His character here, at the host.</summary>
    public BasePlayerCharacterEntity? Character => Scenes.FindAll<BasePlayerCharacterEntity>().FirstOrDefault(player => player.CharacterName == Name);

    /// <summary>How he is, and his log: what went wrong with him can't be seen from here.</summary>
    public override string ToString()
    {
        var place = Character.Exists() ? $"at {Character.EntityTransform.Position}" : "nowhere";
        var end = process.HasExited ? $", ended with {process.ExitCode}" : "";
        var sights = states.Where(state => !state.Key.Contains('-')).Select(state => $"{state.Key}: {state.Value}"); // without beasts
        return $"{Name} is {place}{end}, and sees {string.Join("; ", sights)}\n{string.Join('\n', log)}";
    }

    public void Tell(string order) => process.StandardInput.WriteLine(order);

    /// <summary>Without a word to anybody.</summary>
    public void Kill() => process.Kill();

    public void Dispose()
    {
        process.StandardInput.Close();
        if (!process.WaitForExit(5000))
            process.Kill();
        process.Dispose();
    }

    private void Hear(string line)
    {
        if (line.Split(':', 2) is not [var subject, var state])
            return;
        if (state.Length > 0)
            states[subject] = state;
        else
            states.TryRemove(subject, out _);
    }
}
