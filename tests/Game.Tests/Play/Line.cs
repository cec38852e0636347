using Engine.Net;

namespace Play;

/// <summary>
/// How bad the way between a host and a guest is: what part gets lost, and the seconds that the rest takes each way. It goes by the clock
/// that both share, and the seed fixes what happens on it.
/// </summary>
public sealed record Line(double Loss, double Delay, double Jitter, int Seed)
{
    public int Rtt => (int)(1000 * (2 * Delay + Jitter));
}

/// <summary>What is on its way in one direction.</summary>
internal sealed class LineTraffic(Line line, int seed)
{
    private readonly Random random = new(seed);
    private readonly PriorityQueue<(Parcel Parcel, int Number), (double, int)> travelling = new();
    private readonly Dictionary<byte, int> latest = [];
    private double lastInOrder;
    private int count;

    public void Send(Parcel parcel)
    {
        var arrives = Time.RealNow + line.Delay + random.NextDouble() * line.Jitter;
        if (parcel.MayGetLost && random.NextDouble() < line.Loss)
            return;
        if (!parcel.MayGetLost)
        {
            while (random.NextDouble() < line.Loss)
                arrives += line.Rtt * 0.0015 + 0.02; // until it is sent again
            arrives = lastInOrder = Math.Max(arrives, lastInOrder);
        }
        travelling.Enqueue((parcel, ++count), (arrives, count));
    }

    public bool TryTake(out Parcel parcel)
    {
        while (travelling.TryPeek(out var next, out var due) && due.Item1 <= Time.RealNow)
        {
            travelling.Dequeue();
            parcel = next.Parcel;
            if (parcel.Kind != (byte)Delivery.Sequenced)
                return true;
            if (next.Number < latest.GetValueOrDefault(parcel.Channel))
                continue;
            latest[parcel.Channel] = next.Number;
            return true;
        }
        parcel = default;
        return false;
    }
}

/// <summary>A packet, or that a connection begins or ends.</summary>
internal readonly record struct Parcel(byte Connection, byte Kind, byte Channel, byte[] Data)
{
    public const byte Begins = 10;
    public const byte Ends = 11;

    public bool MayGetLost => Kind is (byte)Delivery.Sequenced or (byte)Delivery.Unreliable;

    public static Parcel Read(BinaryReader reader) => new(reader.ReadByte(), reader.ReadByte(), reader.ReadByte(), reader.ReadBytes(reader.ReadInt32()));

    public void Write(BinaryWriter writer)
    {
        writer.Write(Connection);
        writer.Write(Kind);
        writer.Write(Channel);
        writer.Write(Data.Length);
        writer.Write(Data);
    }
}

/// <summary>One end of a connection; what it sends waits until the other process has its turn.</summary>
internal sealed class ParcelLink(byte connection, int rtt, List<Parcel> sent) : Link
{
    public byte Connection => connection;

    public bool IsClosed { get; private set; }

    public double LastHeard { get; set; } = Time.RealNow;

    public override string Address => "192.0.2.1";

    public override int Rtt => rtt;

    public override float Silence => (float)(Time.RealNow - LastHeard) * 1000;

    internal override void Close(ReadOnlySpan<byte> data = default)
    {
        if (!IsClosed)
            sent.Add(new(connection, Parcel.Ends, 0, data.ToArray()));
        IsClosed = true;
    }

    protected override int MostBytes(Delivery delivery) => 1400;

    protected override void Transmit(ReadOnlySpan<byte> packet, Delivery delivery, byte channel) =>
        sent.Add(new(connection, (byte)delivery, channel, packet.ToArray()));
}
