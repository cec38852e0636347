namespace Engine.Net;

/// <summary>One end of a connection. What is sent waits until the frame's messages leave together.</summary>
public abstract class Link
{
    private readonly MessageBatch reliable = new();
    private readonly MessageBatch unreliable = new();
    private MessageBatch?[] sequenced = [];
    private int units;

    /// <summary>0 or more.</summary>
    public long ConnectionId { get; internal set; }

    /// <summary>What the client at the other end calls itself.</summary>
    public string Name { get; internal set; } = "";

    public abstract string Address { get; }

    /// <summary>Milliseconds there and back.</summary>
    public abstract int Rtt { get; }

    /// <summary>Milliseconds since the peer was last heard of.</summary>
    public abstract float Silence { get; }

    /// <summary>Nobody on the way can read along.</summary>
    public virtual bool IsSecure => false;

    internal bool SendsWholeFrames { get; set; }

    /// <summary>Something reliable hasn't left yet.</summary>
    internal virtual bool IsSending => false;

    /// <summary>
    /// What the peer has asked and is still being worked on: its requests, and what its calls ask of other servers. If it isn't trusted, what
    /// it sends next waits while that is too much.
    /// </summary>
    public int OpenWork { get; set; }

    /// <summary>None if the peer may send what it likes.</summary>
    internal Allowance? Allowance;

    /// <summary>A peer that sends nonsense is told of once.</summary>
    internal bool WasComplainedOf;

    public void Send(ReadOnlySpan<byte> message, Delivery delivery = Delivery.ReliableOrdered, byte channel = 0)
    {
        var batch = delivery switch
        {
            Delivery.Sequenced => Sequenced(channel),
            Delivery.Unreliable => unreliable,
            _ => reliable,
        };
        if (!batch.TryAdd(message))
            Begin(batch, message, delivery, channel);
    }

    /// <summary>
    /// What is sent reliably from here to <see cref="EndUnit"/> is handled in one go, however much it is and however bad the
    /// line: the peer never stops between two halves.
    /// </summary>
    internal void BeginUnit()
    {
        if (units++ == 0)
            reliable.Limit = int.MaxValue;
    }

    internal void EndUnit()
    {
        if (--units == 0)
            reliable.Limit = LimitOf(reliable, Delivery.ReliableOrdered);
    }

    /// <summary>Sends what is the same for several peers; it fits into a packet.</summary>
    internal void SendSequenced(MessageBatch messages, byte channel)
    {
        var batch = Sequenced(channel);
        if (batch.TryAdd(messages))
            return;
        Leave(batch, Delivery.Sequenced, channel);
        batch.Limit = MostBytes(Delivery.Sequenced);
        batch.TryAdd(messages);
    }

    /// <summary>The data reaches the other side with its notice of the end.</summary>
    internal abstract void Close(ReadOnlySpan<byte> data = default);

    private void Begin(MessageBatch batch, ReadOnlySpan<byte> message, Delivery delivery, byte channel)
    {
        Leave(batch, delivery, channel);
        batch.Limit = LimitOf(batch, delivery);
        if (batch.TryAdd(message))
            return;
        if (batch == reliable)
            batch.Add(message);
        else
            Send(message); // only what is reliable can be split
    }

    internal void Flush()
    {
        Leave(reliable, Delivery.ReliableOrdered, 0);
        Leave(unreliable, Delivery.Unreliable, 0);
        for (var channel = 0; channel < sequenced.Length; channel++)
        {
            if (sequenced[channel] is { } batch)
                Leave(batch, Delivery.Sequenced, (byte)channel);
        }
    }

    private int LimitOf(MessageBatch batch, Delivery delivery) =>
        SendsWholeFrames && batch == reliable ? int.MaxValue : MostBytes(delivery);

    /// <summary>The largest packet that needn't be split.</summary>
    protected abstract int MostBytes(Delivery delivery);

    protected abstract void Transmit(ReadOnlySpan<byte> packet, Delivery delivery, byte channel);

    private MessageBatch Sequenced(byte channel)
    {
        if (channel >= sequenced.Length)
            Array.Resize(ref sequenced, channel + 1);
        return sequenced[channel] ??= new MessageBatch();
    }

    private void Leave(MessageBatch batch, Delivery delivery, byte channel)
    {
        var packet = batch.Packet;
        if (packet.IsEmpty)
            return;
        Transmit(packet, delivery, channel);
        batch.Clear();
    }
}
