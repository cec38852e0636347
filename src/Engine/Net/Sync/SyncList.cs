using System.Collections;

namespace Engine.Net;

/// <summary>
/// A synchronised list. Entries that are changed in place are sent when they are written back to their index, which always
/// counts as a change.
/// </summary>
public partial class SyncList<T> : SyncElement, IList<T>
{
    private readonly List<T> items = [];

    public SyncList() => Delivery = Delivery.ReliableOrdered;

    /// <summary>
    /// Raised with the operation and the entry's index on every peer, the writing one included. Clearing has the index -1.
    /// </summary>
    public event Action<SyncListOperation, int>? Changed;

    public int Count => items.Count;

    public bool IsReadOnly => false;

    public T this[int index]
    {
        get => items[index];
        set
        {
            if (!MayWrite)
                return;
            items[index] = value;
            Note(SyncListOperation.Set, index);
        }
    }

    public void Add(T item)
    {
        if (!MayWrite)
            return;
        items.Add(item);
        Note(SyncListOperation.Add, items.Count - 1);
    }

    public void AddRange(IEnumerable<T> added)
    {
        foreach (var item in added)
            Add(item);
    }

    public void Insert(int index, T item)
    {
        if (!MayWrite)
            return;
        items.Insert(index, item);
        Note(SyncListOperation.Insert, index);
    }

    public void RemoveAt(int index)
    {
        if (!MayWrite)
            return;
        items.RemoveAt(index);
        Note(Removal(index), index);
    }

    public bool Remove(T item)
    {
        var index = items.IndexOf(item);
        if (index < 0 || !MayWrite)
            return false;
        RemoveAt(index);
        return true;
    }

    public void Clear()
    {
        if (!MayWrite)
            return;
        items.Clear();
        Note(SyncListOperation.Clear, -1);
    }

    /// <summary>Sends an entry that was changed in place.</summary>
    public void Dirty(int index)
    {
        if (MayWrite && index >= 0 && index < items.Count)
            Note(SyncListOperation.Dirty, index);
    }

    public bool Contains(T item) => items.Contains(item);

    public int IndexOf(T item) => items.IndexOf(item);

    public void CopyTo(T[] array, int arrayIndex) => items.CopyTo(array, arrayIndex);

    public List<T>.Enumerator GetEnumerator() => items.GetEnumerator();

    IEnumerator<T> IEnumerable<T>.GetEnumerator() => items.GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => items.GetEnumerator();

    /// <summary>Writes an entry that others have already; override it together with its counterpart to send only what changes.</summary>
    protected virtual void SerializeValueForSetOrDirty(int index, NetWriter writer, T value) => WireForm<T>.Write(writer, value);

    /// <summary>The entry for the index, or none if there can't be one; the rest of the message is dropped then.</summary>
    protected virtual T? DeserializeValueForSetOrDirty(int index, NetReader reader) => WireForm<T>.Read(reader);

    private SyncListOperation Removal(int index) =>
        index == 0 ? SyncListOperation.RemoveFirst
        : index == items.Count ? SyncListOperation.RemoveLast
        : SyncListOperation.RemoveAt;

    private void Note(SyncListOperation operation, int index)
    {
        if (IsSpawned && Mode != SyncMode.None)
            Remember(operation, index);
        Raise(operation, index);
    }

    private void Raise(SyncListOperation operation, int index)
    {
        try
        {
            Changed?.Invoke(operation, index);
        }
        catch (Exception error)
        {
            Report(error);
        }
    }
}
