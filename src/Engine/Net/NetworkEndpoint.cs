namespace Engine.Net;

/// <summary>
/// What a server and a client have in common: handlers by message number, and requests with exactly one answer. All
/// handlers run on the main thread, inside <see cref="Poll"/>.
/// </summary>
public abstract partial class NetworkEndpoint
{
    private readonly Dictionary<ushort, Action<MessageContext>> handlers = [];
    private readonly NetWriter message = new();
    private readonly NetReader reader = new();
    private bool isIntact;

    public string LogTag { get; set; }

    /// <summary>Both sides of a connection must know the same key.</summary>
    public string ConnectionKey { get; set; } = "";

    /// <summary>A server takes only clients with the same number.</summary>
    public Edition Edition { get; set; }

    /// <summary>
    /// Known to both sides, but never sent: a client proves that it has it. A server without one takes everybody with the key.
    /// </summary>
    public string Secret { get; set; } = "";

    /// <summary>
    /// What leaves in a frame and must arrive leaves as one, however much it is, and is handled in one go. Both sides set it
    /// before they start.
    /// </summary>
    public bool SendsWholeFrames { get; set; }

    public byte Channels { get; set; } = 16;

    protected NetworkEndpoint() => LogTag = GetType().Name;

    public abstract bool IsRunning { get; }

    /// <summary>Handles everything that has arrived and ends requests that waited too long. Once a frame.</summary>
    public virtual void Poll() => EndLateRequests();

    /// <summary>Lets everything leave that was sent since the last time.</summary>
    public abstract void Flush();

    public void RegisterMessage(ushort type, Action<MessageContext> handler) => handlers[type] = handler;

    /// <summary>The handler isn't called if the record was broken.</summary>
    public void RegisterMessage<T>(ushort type, Action<MessageContext, T> handler) where T : INetRecord, new() =>
        handlers[type] = context =>
        {
            var record = context.Reader.ReadRecord<T>();
            if (!context.Reader.IsBroken)
                handler(context, record);
        };

    public void UnregisterMessage(ushort type) => handlers.Remove(type);

    /// <summary>A writer that holds the type already; good until the next message is begun.</summary>
    protected internal NetWriter Begin(ushort type)
    {
        message.Reset();
        message.WritePackedUShort(type);
        return message;
    }

    internal virtual void Receive(Link link, byte[] data, int start, int count) => Receive(link, new(data, start, count));

    /// <summary>How much of it was handled: all, or what the link's allowance had room for.</summary>
    private protected int Receive(Link link, ArraySegment<byte> packet)
    {
        isIntact = true;
        var handled = HandleMessages(link, packet.Array!, packet.Offset, packet.Offset + packet.Count) - packet.Offset;
        OnReceived(link, isIntact);
        return handled;
    }

    /// <summary>After everything that came together has been handled; not intact if some of it was nonsense.</summary>
    protected virtual void OnReceived(Link link, bool isIntact) { }

    private int HandleMessages(Link link, byte[] data, int start, int end)
    {
        Attach(link, data, start, end - start);
        var type = reader.ReadPackedULong();
        if (type != MessageBatch.Type)
        {
            Dispatch(link, type);
            return end;
        }
        while (reader.Remaining > 0 && MayGoOn(link))
        {
            var length = reader.ReadPackedULong();
            var place = reader.Place;
            if (length == 0 || length > (ulong)(end - place))
            {
                Complain(link, "a cut-off batch", type);
                return end;
            }
            Attach(link, data, place, (int)length);
            type = reader.ReadPackedULong();
            if (type == MessageBatch.Type)
                Complain(link, "a batch in a batch", type);
            else
                Dispatch(link, type);
            place += (int)length;
            reader.Attach(data, place, end - place);
        }
        return end - reader.Remaining;
    }

    private protected static bool MayGoOn(Link link) => link.Allowance is null || link.Allowance.MayGoOn && link.OpenWork < Allowance.MostOpenWork;

    private void Attach(Link link, byte[] data, int start, int count)
    {
        reader.Attach(data, start, count);
        (reader.MostEntries, reader.LongestText) = link.Allowance is null ? (int.MaxValue, int.MaxValue) : (Allowance.MostEntries, Allowance.LongestText);
    }

    /// <summary>Tells of a peer's first piece of nonsense; the rest is dropped in silence.</summary>
    internal void Complain(Link link, string what, ulong number)
    {
        isIntact = false;
        if (link.WasComplainedOf)
            return;
        link.WasComplainedOf = true;
        if (Log.IsNew($"{LogTag} nonsense {link.Address}"))
            Log.Warning($"{LogTag}: {what} ({number}) of connection {link.ConnectionId} at {link.Address} is dropped, and so is all that follows of the kind");
    }

    private void Dispatch(Link link, ulong type)
    {
        link.Allowance?.Take(1);
        try
        {
            if (type == RequestMessageType)
                ReceiveRequest(link, reader);
            else if (link.Allowance is not null && reader.Remaining > Allowance.LargestMessage)
                reader.Break();
            else if (type == ResponseMessageType)
                ReceiveResponse(link, reader);
            else if (type <= ushort.MaxValue && handlers.TryGetValue((ushort)type, out var handler))
                handler(new MessageContext(link, (ushort)type, reader));
            else
                Complain(link, "an unknown message", type);
            if (reader.IsBroken)
                Complain(link, "a broken message", type);
        }
        catch (Exception error)
        {
            if (Log.IsNew($"{LogTag} {link.Address} {type} {error.GetType()}"))
                Log.Error(error, $"{LogTag}: the handler of message {type} failed");
        }
    }
}
