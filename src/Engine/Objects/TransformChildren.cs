using System.Collections;

namespace Engine;

/// <summary>A type of its own, so that going through them in each frame makes no garbage.</summary>
public readonly struct TransformChildren : IReadOnlyList<Transform>
{
    private readonly List<Transform> all;

    internal TransformChildren(List<Transform> all) => this.all = all;

    public int Count => all.Count;

    public Transform this[int index] => all[index];

    public List<Transform>.Enumerator GetEnumerator() => all.GetEnumerator();

    IEnumerator<Transform> IEnumerable<Transform>.GetEnumerator() => all.GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => all.GetEnumerator();
}
