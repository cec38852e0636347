/*
 * Keeps a guest in step with his host over standard input and output. Await blocks until a turn
 * has come, OnFrame then knocks if he isn't connected and hands the arrived parcels to the client,
 * and Answer sends back the news and whatever has gathered in the list shared with the link. Each
 * turn needs exactly one answer, because the host reads one before he gives the next.
 */
using System.Net.Sockets;
using Engine.Net;

namespace Play;

/// <summary>A guest's end of the way to his host, who gives him one frame after the other.</summary>
[HookOrder(Frame = -101)] // what has come is there when the client looks
internal sealed class GuestTurns : Component
{
    private const double BetweenKnocks = 0.5;
    private const int MostKnocks = 10;

    private readonly BinaryReader turns = new(new BufferedStream(Console.OpenStandardInput()));
    /// <summary>
    /// Standard output belongs to these binary answers; any other text written there would garble
    /// what the host reads.
    /// </summary>
    private readonly BinaryWriter answers = new(new BufferedStream(Console.OpenStandardOutput()));
    private readonly List<Parcel> arrived = [];
    private readonly List<Parcel> sent = [];
    private ParcelLink? link;
    private byte connection;
    private int knocks;
    private double nextKnock;

    public NetworkClient Client { get; set; } = null!;

    public int Rtt { get; set; }

    /// <summary>What he is told to do next.</summary>
    public Queue<string> Orders { get; } = new();

    /// <summary>How long the next frame lasts; nothing once the host has gone.</summary>
    public double? Await()
    {
        try
        {
            var seconds = turns.ReadDouble();
            for (var left = turns.ReadInt32(); left > 0; left--)
                Orders.Enqueue(turns.ReadString());
            for (var left = turns.ReadInt32(); left > 0; left--)
                arrived.Add(Parcel.Read(turns));
            return seconds;
        }
        catch (IOException)
        {
            // The end of the stream counts as an IOException too, so a host who closes the pipe
            // ends up here.
            return null;
        }
    }

    public void Answer(List<(string Subject, string State)> news)
    {
        answers.Write(news.Count);
        foreach (var (subject, state) in news)
        {
            answers.Write(subject);
            answers.Write(state);
        }
        answers.Write(sent.Count);
        sent.ForEach(parcel => parcel.Write(answers));
        sent.Clear();
        // The host blocks until the answer is there, so it mustn't stay in the buffer.
        answers.Flush();
    }

    protected override void OnFrame()
    {
        Knock();
        foreach (var parcel in arrived)
            Receive(parcel);
        arrived.Clear();
    }

    private void Knock()
    {
        if (Client.IsConnected || !Client.IsRunning)
        {
            knocks = 0;
            return;
        }
        if (Time.RealNow < nextKnock)
            return;
        nextKnock = Time.RealNow + BetweenKnocks;
        // Only the first knock makes a link and a new number. Later ones repeat that number, by
        // which the host knows them for the same attempt.
        if (knocks++ == 0)
            link = new(++connection, Rtt, sent);
        // Knocks 1 to 10 are sent half a second apart; the eleventh, about five seconds after the
        // first, gives up instead.
        if (knocks <= MostKnocks)
            sent.Add(new(connection, Parcel.Begins, 0, []));
        else
            Client.Lose(DisconnectReason.ConnectionFailed, SocketError.Success, []);
    }

    private void Receive(Parcel parcel)
    {
        // Late parcels of an earlier attempt carry another number and are dropped.
        if (parcel.Connection != connection || !Client.IsRunning || link is not { IsClosed: false })
            return;
        if (parcel.Kind == Parcel.Begins && !Client.IsConnected)
            Client.Join(link);
        else if (parcel.Kind == Parcel.Ends)
            Client.Lose(DisconnectReason.RemoteConnectionClose, SocketError.Success, parcel.Data);
        else if (parcel.Kind != Parcel.Begins)
            Client.Receive(link, parcel.Data, 0, parcel.Data.Length);
    }
}
