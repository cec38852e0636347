using System.Collections.Concurrent;
using System.Diagnostics;
using System.Net.Sockets;
using Engine.Net;

namespace Play;

/// <summary>
/// A guest in a process of his own, as the test that invited him hears him. Each frame of the host gives him one as well, which lasts as
/// long, and both see then what the other has sent. So no machine is too slow for them, and they never wait without need.
/// </summary>
public sealed class GuestProcess : IDisposable
{
    private const double LongestSilence = 10; // as on a real line
    private static readonly TimeSpan longestFrame = TimeSpan.FromMinutes(3);
    private static readonly TimeSpan ahead = TimeSpan.FromMinutes(2); // no two clocks are alike

    private readonly Process process;
    private readonly Turn turn;
    private readonly BinaryReader answers;
    private readonly BinaryWriter turns;
    private readonly Timer watch;
    private readonly NetworkServer server;
    private readonly Line line;
    private readonly LineTraffic toGuest;
    private readonly LineTraffic toHost;
    private readonly List<Parcel> sent = [];
    private readonly List<string> orders = [];
    private readonly Dictionary<string, string> states = [];
    private readonly ConcurrentQueue<string> log = new();
    private ParcelLink? link;
    private bool isOver;
    private bool hasTurn;

    public GuestProcess(NetworkManager host, Line line, string className, string name)
    {
        Assert.IsType<SteppedTime>(Time.Provider); // or he would follow another clock
        (Name, server, this.line) = (name, host.Server, line);
        turn = host.GameObject.Add<Turn>();
        turn.Guest = this;
        (toGuest, toHost) = (new(line, line.Seed), new(line, line.Seed + 1));
        process = Process.Start(new ProcessStartInfo("dotnet", [typeof(Guest).Assembly.Location, "join", $"{line.Rtt}", $"{(Time.UtcNow + ahead).Ticks}", className, name])
        {
            RedirectStandardInput = true,
            RedirectStandardOutput = true,
            RedirectStandardError = true,
            UseShellExecute = false,
        })!;
        process.ErrorDataReceived += (_, line) => log.Enqueue(line.Data ?? "");
        process.BeginErrorReadLine();
        answers = new(new BufferedStream(process.StandardOutput.BaseStream));
        turns = new(new BufferedStream(process.StandardInput.BaseStream));
        watch = new(_ => process.Kill());
    }

    public string Name { get; }

    /// <summary>What he last said about it; nothing if he doesn't see it.</summary>
    public string? this[string subject] => states.GetValueOrDefault(subject);

    /// <summary>His character here, at the host.</summary>
    public BasePlayerCharacterEntity? Character =>
        field.Exists() ? field : field = Scenes.FindAll<BasePlayerCharacterEntity>().FirstOrDefault(player => player.CharacterName == Name);

    /// <summary>How he is, and his log: what went wrong with him can't be seen from here.</summary>
    public override string ToString()
    {
        var place = Character.Exists() ? $"at {Character.EntityTransform.Position}" : "nowhere";
        var end = process.HasExited ? $", ended with {process.ExitCode}" : "";
        var sights = states.Where(state => !state.Key.Contains('-')).Select(state => $"{state.Key}: {state.Value}"); // without beasts
        return $"{Name} is {place}{end}, and sees {string.Join("; ", sights)}\n{string.Join('\n', log)}";
    }

    public void Tell(string order) => orders.Add(order);

    /// <summary>Without a word to anybody.</summary>
    public void Kill()
    {
        EndTurn();
        isOver = true;
        process.Kill();
    }

    public void Dispose()
    {
        turn.Guest = null;
        isOver = true;
        process.StandardInput.Close();
        if (!process.WaitForExit(5000))
            process.Kill();
        process.Dispose();
        watch.Dispose();
    }

    // He begins his next frame, and the host goes on with his own.
    private void TakeTurn(double seconds)
    {
        EndTurn();
        while (toHost.TryTake(out var parcel))
            Receive(parcel);
        EndConnection();
        sent.ForEach(toGuest.Send);
        sent.Clear();
        BeginTurn(seconds);
    }

    private void BeginTurn(double seconds)
    {
        var parcels = new List<Parcel>();
        while (toGuest.TryTake(out var parcel))
            parcels.Add(parcel);
        if (isOver)
            return;
        try
        {
            turns.Write(seconds);
            turns.Write(orders.Count);
            orders.ForEach(turns.Write);
            turns.Write(parcels.Count);
            parcels.ForEach(parcel => parcel.Write(turns));
            turns.Flush();
            orders.Clear();
            hasTurn = true;
        }
        catch (IOException)
        {
            isOver = true;
        }
    }

    private void EndTurn()
    {
        if (!hasTurn)
            return;
        hasTurn = false;
        watch.Change(longestFrame, Timeout.InfiniteTimeSpan);
        try
        {
            for (var left = answers.ReadInt32(); left > 0; left--)
                Hear(answers.ReadString(), answers.ReadString());
            for (var left = answers.ReadInt32(); left > 0; left--)
                toHost.Send(Parcel.Read(answers));
        }
        catch (IOException)
        {
            isOver = true;
        }
        watch.Change(Timeout.InfiniteTimeSpan, Timeout.InfiniteTimeSpan);
        if (!isOver)
            link?.LastHeard = Time.RealNow;
    }

    private void Receive(Parcel parcel)
    {
        if (parcel.Kind == Parcel.Begins && server.IsRunning && link?.Connection != parcel.Connection)
        {
            link = new(parcel.Connection, line.Rtt, sent);
            sent.Add(parcel);
            server.Join(link);
        }
        if (parcel.Connection != link?.Connection || parcel.Kind == Parcel.Begins)
            return;
        if (parcel.Kind != Parcel.Ends)
        {
            server.Receive(link, parcel.Data, 0, parcel.Data.Length);
            return;
        }
        server.Leave(link, DisconnectReason.RemoteConnectionClose, SocketError.Success);
        link = null;
    }

    // By the host, or because nobody answers.
    private void EndConnection()
    {
        if (link is null)
            return;
        if (!server.TryGetLink(link.ConnectionId, out _))
            link.Close();
        else if (link.IsClosed)
            server.Leave(link, DisconnectReason.DisconnectPeerCalled, SocketError.Success);
        else if (Time.RealNow - link.LastHeard > LongestSilence)
            server.Leave(link, DisconnectReason.Timeout, SocketError.Success);
        else
            return;
        link = null;
    }

    private void Hear(string subject, string state)
    {
        if (state.Length > 0)
            states[subject] = state;
        else
            states.Remove(subject);
    }

    [HookOrder(Frame = -101)] // what has come is there when the server looks
    private sealed class Turn : Component
    {
        public GuestProcess? Guest { get; set; }

        protected override void OnFrame() => Guest?.TakeTurn(Time.UnscaledDelta);
    }
}
