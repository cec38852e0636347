/*
 * Keeps one value in step between the server, an owner's client and the other clients. A write, or
 * an owner's change that the server accepts, marks the field and enqueues the object; Take later
 * picks the way of sending. Take has to come before WriteChange or WriteOwnerChange, since it
 * raises the version that they write. Receivers drop versions that aren't newer, and reign lets
 * the server ignore what an owner sent before it was overruled.
 */
namespace Engine.Net;

/// <summary>One synchronised value.</summary>
public class SyncField<T> : SyncElement
{
    private readonly T initial;
    private T value;
    private bool isChanged;
    private bool isUnsettled;
    private bool isOverruling;

    // Count the values that the server and the owner sent, so that a late or repeated one is known.
    private ushort version;
    private ushort ownerVersion;

    // Counts how often the server overruled the owner. What the owner sent before it knew is ignored.
    private byte reign;

    public SyncField() : this(typeof(T) == typeof(string) ? (T)(object)"" : default!) { }

    public SyncField(T initial) => this.initial = value = initial;

    /// <summary>
    /// Raised with (is initial, value) on every peer, the writing one included: once when the object is spawned, also for a
    /// default value, then for every change.
    /// </summary>
    public event Action<bool, T>? Changed;

    public T Value
    {
        get => value;
        set
        {
            if (!MayWrite || !IsValueChanged(value))
                return;
            this.value = value;
            if (IsSpawned)
            {
                isChanged = true;
                // A server that is also the owner's client has nobody to overrule.
                isOverruling = OwnerNeeds is not null && Identity!.IsServer && !Identity.IsOwnerClient;
                Identity!.Enqueue();
            }
            Raise(false);
        }
    }

    /// <summary>Override it for values that are changed in place: each assignment then counts.</summary>
    protected virtual bool IsValueChanged(T newValue) => !EqualityComparer<T>.Default.Equals(value, newValue);

    public override string ToString() => value?.ToString() ?? "";

    internal override bool IsWaiting => isChanged || isUnsettled;

    internal override SyncSending Take(double now, bool all, Delivery delivery)
    {
        if (!IsWaiting || !IsDue(now, all))
            return SyncSending.Nothing;
        if (isChanged && Identity!.IsServer)
            version++;
        else if (isChanged)
            ownerVersion++;
        // With Sequenced, a change leaves Quickly and stays unsettled; if nothing changes until
        // the next due time, the second Take finds isChanged false and returns Reliably. The
        // version isn't raised for that repeat, so peers that have the value already ignore it.
        isUnsettled = isChanged && !all && delivery is Delivery.Sequenced or Delivery.Unreliable;
        isChanged = false;
        return isUnsettled ? SyncSending.Quickly : SyncSending.Reliably;
    }

    internal override void Drop() => isChanged = isUnsettled = isOverruling = false;

    internal override void WriteChange(NetWriter writer)
    {
        writer.WriteUShort(version);
        WireForm<T>.Write(writer, value);
    }

    internal override bool ReadChange(NetReader reader)
    {
        var newVersion = reader.ReadUShort();
        var newValue = WireForm<T>.Read(reader);
        if (reader.IsBroken)
            return false;
        if (IsNewer(newVersion, ref version))
            Accept(newValue);
        return true;
    }

    internal override void WriteState(NetWriter writer)
    {
        writer.WriteByte(reign);
        WriteChange(writer);
    }

    /// <summary>
    /// Takes over the server's counters without asking IsNewer, and drops local changes that
    /// weren't sent. An initial state raises nothing here, as RaiseInitial does that separately.
    /// </summary>
    internal override bool ReadState(NetReader reader, bool isInitial)
    {
        var newReign = reader.ReadByte();
        var newVersion = reader.ReadUShort();
        var newValue = WireForm<T>.Read(reader);
        if (reader.IsBroken)
            return false;
        (reign, version, ownerVersion) = (newReign, newVersion, 0);
        isChanged = isUnsettled = false;
        if (isInitial)
            value = newValue;
        else
            Accept(newValue);
        return true;
    }

    internal override void RaiseInitial() => Raise(true);

    internal override void Reset()
    {
        value = initial;
        isChanged = isUnsettled = isOverruling = false;
    }

    /// <summary>
    /// Answers true once for each overruling: it clears the mark and begins a new reign, so what
    /// the owner sent under the old one no longer matches in ReadOwnerChange.
    /// </summary>
    internal override bool TakeOverruling()
    {
        if (!isOverruling)
            return false;
        isOverruling = false;
        BeginReign();
        return true;
    }

    internal override void BeginReign()
    {
        reign++;
        ownerVersion = 0;
    }

    internal override void WriteOwnerChange(NetWriter writer)
    {
        writer.WriteByte(reign);
        writer.WriteUShort(ownerVersion);
        WireForm<T>.Write(writer, value);
    }

    internal override bool ReadOwnerChange(NetReader reader)
    {
        var itsReign = reader.ReadByte();
        var newVersion = reader.ReadUShort();
        var newValue = WireForm<T>.Read(reader);
        if (reader.IsBroken)
            return false;
        // Still true, as the message was read in full and what follows it makes sense. IsNewer
        // stands last because it stores the version when it succeeds.
        if (itsReign != reign || isOverruling || !IsNewer(newVersion, ref ownerVersion))
            return true;
        // Who may not set it goes back to what the others see.
        isOverruling = !OwnerNeeds!(Identity!);
        // A refusal counts as a change too, though value stays as it is: the server's value has to
        // go out again to take the owner back.
        if (isOverruling || Accept(newValue))
        {
            isChanged = true;
            Identity!.Enqueue();
        }
        return true;
    }

    /// <summary>
    /// The difference is taken in 16 bits: with 65535 known, 0 gives 1 and is newer; with 5 known,
    /// 4 gives -1 and is late; an equal one gives 0, a repeat. Up to 32767 ahead counts as newer.
    /// </summary>
    private static bool IsNewer(ushort its, ref ushort known)
    {
        if (unchecked((short)(its - known)) <= 0)
            return false;
        known = its;
        return true;
    }

    private bool Accept(T newValue)
    {
        if (!IsValueChanged(newValue))
            return false;
        value = newValue;
        Raise(false);
        return true;
    }

    private void Raise(bool isInitial)
    {
        // A failing handler is only logged, so that the write or the reading that raised the event
        // goes on.
        try
        {
            Changed?.Invoke(isInitial, value);
        }
        catch (Exception error)
        {
            Report(error);
        }
    }
}
