/*
 * Wraps a List and raises ListChanged after each change made through it, with the kind of change
 * and its index. Handlers run synchronously, before the changing call returns, and already see the
 * new contents. Reading and enumerating go straight to the inner list, so adding or removing
 * during a foreach, even from a handler, makes the enumerator throw at its next step.
 */
using System.Collections;

namespace Torvane;

/// <summary>A list that tells what changed where.</summary>
public class NotifiableList<TType> : IList<TType>, IReadOnlyList<TType>
{
    private readonly List<TType> list;

    public delegate void NotifiableListChangedEventHandler(NotifiableList<TType> sender, NotifiableListAction action, int index);

    public event NotifiableListChangedEventHandler? ListChanged;

    public NotifiableList() => list = [];

    public NotifiableList(int capacity) => list = new List<TType>(capacity);

    /// <summary>
    /// Copies the items; those present from the start raise no event.
    /// </summary>
    public NotifiableList(IEnumerable<TType> collection) => list = new List<TType>(collection);

    public int Count => list.Count;

    public bool IsReadOnly => false;

    public TType this[int index]
    {
        get => list[index];
        set
        {
            list[index] = value;
            ListChanged?.Invoke(this, NotifiableListAction.Set, index);
        }
    }

    public void Add(TType item)
    {
        list.Add(item);
        ListChanged?.Invoke(this, NotifiableListAction.Add, list.Count - 1);
    }

    public void AddRange(IEnumerable<TType> collection)
    {
        // Goes through Add, so that handlers get one event per item, each with its own index.
        foreach (var item in collection)
            Add(item);
    }

    public void Insert(int index, TType item)
    {
        list.Insert(index, item);
        ListChanged?.Invoke(this, NotifiableListAction.Insert, index);
    }

    public bool Remove(TType item)
    {
        // Finds the first match only, and leaves the event to RemoveAt, which knows the position.
        // An item that isn't found raises nothing.
        var index = list.IndexOf(item);
        if (index < 0)
            return false;
        RemoveAt(index);
        return true;
    }

    public void RemoveAt(int index)
    {
        list.RemoveAt(index);
        // Count has already shrunk here, so an index equal to it was the last one: removing index
        // 2 of three items leaves Count 2 and gives RemoveLast. Removing the only item gives
        // RemoveFirst, because zero is tested first.
        var action = index == 0 ? NotifiableListAction.RemoveFirst
            : index == list.Count ? NotifiableListAction.RemoveLast
            : NotifiableListAction.RemoveAt;
        ListChanged?.Invoke(this, action, index);
    }

    public void Clear()
    {
        list.Clear();
        // No single index applies, hence -1; handlers must not use it to look up an item. Raised
        // even if the list was already empty.
        ListChanged?.Invoke(this, NotifiableListAction.Clear, -1);
    }

    /// <summary>For an element whose contents changed in place.</summary>
    public void Dirty(int index) => ListChanged?.Invoke(this, NotifiableListAction.Dirty, index);

    public bool Contains(TType item) => list.Contains(item);

    public int IndexOf(TType item) => list.IndexOf(item);

    public void CopyTo(TType[] array, int arrayIndex) => list.CopyTo(array, arrayIndex);

    public List<TType>.Enumerator GetEnumerator() => list.GetEnumerator();

    IEnumerator<TType> IEnumerable<TType>.GetEnumerator() => list.GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => list.GetEnumerator();
}
