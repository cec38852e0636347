namespace Engine.Net;

/// <summary>
/// A part of a networked object's state that other peers get to see. Declare it as a read-only field of a
/// <see cref="NetworkBehaviour"/>; the settings are the same on every peer.
/// </summary>
[RunTime]
public abstract class SyncElement
{
    private double nextSend;

    public SyncMode Mode { get; set; }

    /// <summary>
    /// What the server asks of the object before it takes a field's value from the owner's client and passes it on to the
    /// others. Null if only the server sets it. The server may always overrule the owner.
    /// </summary>
    public Predicate<NetworkIdentity>? OwnerNeeds { get; set; }

    /// <summary>From the server to clients. What is only sequenced is sent once more, reliably, when it has settled.</summary>
    public Delivery Delivery { get; set; } = Delivery.Sequenced;

    /// <summary>From the owner's client to the server, where it sets the value.</summary>
    public Delivery OwnerDelivery { get; set; } = Delivery.Sequenced;

    /// <summary>Seconds between two sendings; what is written in between is merged.</summary>
    public float Interval { get; set; } = 0.1f;

    internal NetworkIdentity? Identity { get; private set; }

    internal int Index { get; private set; }

    private protected bool IsSpawned => Identity is { IsSpawned: true };

    /// <summary>Peers that have no say in it can't write; until the object is spawned everybody can.</summary>
    private protected bool MayWrite =>
        !IsSpawned || Identity!.IsServer || OwnerNeeds is not null && Identity.IsOwnerClient;

    internal void Bind(NetworkIdentity identity, int index) => (Identity, Index) = (identity, index);

    /// <summary>Sends the change with the next tick, however short the last one is ago.</summary>
    public void SendAtOnce() => nextSend = 0;

    /// <summary>Every change arrives, or at least the last one soon.</summary>
    internal virtual bool IsReliable => Delivery == Delivery.ReliableOrdered;

    internal bool IsTime(double now) => now >= nextSend;

    private protected bool IsDue(double now, bool all)
    {
        if (!all && !IsTime(now))
            return false;
        nextSend = now + Interval;
        return true;
    }

    /// <summary>Something is left to be sent.</summary>
    internal abstract bool IsWaiting { get; }

    /// <summary>Says how what waits is to leave now, if at all; with <paramref name="all"/> everything does, reliably.</summary>
    internal abstract SyncSending Take(double now, bool all, Delivery delivery);

    /// <summary>Drops what waits, because nobody sees the object.</summary>
    internal abstract void Drop();

    internal abstract void WriteChange(NetWriter writer);

    /// <summary>False if the rest of the message makes no sense any more.</summary>
    internal abstract bool ReadChange(NetReader reader);

    internal abstract void WriteState(NetWriter writer);

    internal abstract bool ReadState(NetReader reader, bool isInitial);

    internal abstract void RaiseInitial();

    /// <summary>Back to what a new object starts with.</summary>
    internal abstract void Reset();

    /// <summary>The server wrote a value that the owner's client is to take over.</summary>
    internal virtual bool TakeOverruling() => false;

    /// <summary>An owner starts from the state that it is told now; what was sent before no longer counts.</summary>
    internal virtual void BeginReign() { }

    /// <summary>As <see cref="WriteChange"/>, from the owner's client to the server.</summary>
    internal virtual void WriteOwnerChange(NetWriter writer) { }

    internal virtual bool ReadOwnerChange(NetReader reader) => false;

    private protected void Report(Exception error) =>
        Log.Error(error, $"{Identity?.Name}: what follows a change of its {GetType().Name} {Index} failed");
}

internal enum SyncSending
{
    Nothing,
    Quickly,
    Reliably,
}
