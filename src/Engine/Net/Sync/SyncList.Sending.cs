/*
 * Records the changes of a spawned list and replays them in order on the receivers. Note calls
 * Remember once items has changed; Take says when to send, WriteChange writes the record and
 * empties it, and ReadChange applies it step by step through Apply. An index holds only for the
 * list as the changes before it left it, so none may be lost or swapped, and sending is reliable
 * whatever Delivery says. WriteState and ReadState carry the whole list instead.
 */
namespace Engine.Net;

public partial class SyncList<T>
{
    private readonly List<Change> changes = [];

    private struct Change(SyncListOperation operation, int index, T value)
    {
        public SyncListOperation Operation = operation;
        public readonly int Index = index;
        public T Value = value;

        public readonly bool IsWriteBack => Operation is SyncListOperation.Set or SyncListOperation.Dirty;

        public readonly bool HasValue => IsWriteBack || Operation is SyncListOperation.Add or SyncListOperation.Insert;
    }

    private void Remember(SyncListOperation operation, int index)
    {
        // What came before a clearing has no effect on the result, so only the Clear is sent.
        if (operation == SyncListOperation.Clear)
            changes.Clear();
        var change = new Change(operation, index, default!);
        // The value is kept now, as later changes may move the entry to another index before it is
        // sent.
        if (change.HasValue)
            change.Value = items[index];
        if (!change.IsWriteBack || !Merge(change))
            changes.Add(change);
        Identity!.Enqueue();
    }

    // An entry that is written back again and again before it leaves goes once.
    private bool Merge(Change change)
    {
        for (var i = changes.Count - 1; i >= 0; i--)
        {
            var earlier = changes[i];
            if (earlier.HasValue && earlier.Index == change.Index)
            {
                // An entry that receivers don't have yet stays an Add or Insert and just leaves
                // with the newer value: Insert at 2, then Set at 2, goes as one Insert.
                earlier.Value = change.Value;
                if (earlier.IsWriteBack)
                    earlier.Operation = change.Operation;
                changes[i] = earlier;
                return true;
            }
            // Adding or removing may shift indexes, so the search ends here: after Set 3 and
            // Insert 0, another Set 3 means a different entry and is recorded by itself.
            if (!earlier.IsWriteBack)
                return false;
        }
        return false;
    }

    internal override bool IsWaiting => changes.Count > 0;

    internal override bool IsReliable => true;

    internal override SyncSending Take(double now, bool all, Delivery delivery) =>
        IsWaiting && IsDue(now, all) ? SyncSending.Reliably : SyncSending.Nothing;

    internal override void Drop() => changes.Clear();

    internal override void WriteChange(NetWriter writer)
    {
        writer.WritePackedUInt((uint)changes.Count);
        foreach (var change in changes)
        {
            writer.WriteByte((byte)change.Operation);
            // Clear has the index -1, which can't be written unsigned and goes as 0; ReadChange
            // turns it back for the event.
            writer.WritePackedUInt((uint)Math.Max(change.Index, 0));
            if (change.IsWriteBack)
                SerializeValueForSetOrDirty(change.Index, writer, change.Value);
            else if (change.HasValue)
                WireForm<T>.Write(writer, change.Value);
        }
        // Another call would write a count of 0, so a change can be written only once.
        changes.Clear();
    }

    internal override bool ReadChange(NetReader reader)
    {
        for (var left = reader.ReadPackedUInt(); left > 0 && !reader.IsBroken; left--)
        {
            var operation = (SyncListOperation)reader.ReadByte();
            // Capped, or a large number would turn negative in the cast and pass the upper bound
            // in Apply.
            var index = (int)Math.Min(reader.ReadPackedUInt(), int.MaxValue);
            if (!Apply(operation, index, reader))
            {
                // Later changes build on this one, so the rest can't be applied; those before it
                // stay in the list.
                reader.Break();
                return false;
            }
            Raise(operation, operation == SyncListOperation.Clear ? -1 : index);
        }
        return !reader.IsBroken;
    }

    private bool Apply(SyncListOperation operation, int index, NetReader reader)
    {
        var isNew = operation is SyncListOperation.Add or SyncListOperation.Insert;
        // With 3 entries, Add or Insert may use index 3 to append, while Set or a removal ends at
        // 2. Clear is let through at 0 for a list that is empty already.
        if (reader.IsBroken || index > items.Count || index == items.Count && !isNew && operation != SyncListOperation.Clear)
            return false;
        switch (operation)
        {
            case SyncListOperation.Add or SyncListOperation.Insert:
                var added = WireForm<T>.Read(reader);
                if (reader.IsBroken)
                    return false;
                items.Insert(index, added);
                return true;
            case SyncListOperation.Clear:
                items.Clear();
                return true;
            case SyncListOperation.RemoveAt or SyncListOperation.RemoveFirst or SyncListOperation.RemoveLast:
                items.RemoveAt(index);
                return true;
            case SyncListOperation.Set or SyncListOperation.Dirty:
                var changed = DeserializeValueForSetOrDirty(index, reader);
                if (changed is null || reader.IsBroken)
                    return false;
                items[index] = changed;
                return true;
            default:
                return false;
        }
    }

    internal override void WriteState(NetWriter writer)
    {
        writer.WritePackedUInt((uint)items.Count);
        foreach (var item in items)
            WireForm<T>.Write(writer, item);
    }

    internal override bool ReadState(NetReader reader, bool isInitial)
    {
        var count = reader.ReadPackedUInt();
        // Breaking the reader keeps the loop below from running. The old entries are gone even if
        // reading fails.
        if (count > reader.Remaining)
            reader.Break();
        items.Clear();
        for (; count > 0 && !reader.IsBroken; count--)
            items.Add(WireForm<T>.Read(reader));
        if (reader.IsBroken)
            return false;
        if (isInitial)
            return true;
        // Listeners are told to start over: a Clear, then AddInitial for each entry. The list
        // holds the new entries already when the Clear is raised.
        Raise(SyncListOperation.Clear, -1);
        RaiseInitial();
        return true;
    }

    internal override void RaiseInitial()
    {
        for (var i = 0; i < items.Count; i++)
            Raise(SyncListOperation.AddInitial, i);
    }

    /// <summary>
    /// Raises no event, and what waited to be sent is forgotten.
    /// </summary>
    internal override void Reset()
    {
        items.Clear();
        changes.Clear();
    }
}
