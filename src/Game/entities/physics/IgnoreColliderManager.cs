using Engine.Space;

namespace Torvane;

/// <summary>
/// Lets some colliders pass through one entity for a while, such as a missile through who has thrown it. A flat game has its
/// own, and gives them apart.
/// </summary>
public partial class IgnoreColliderManager(Collider[]? colliders, Collider[]? collider2Ds = null)
{
    private readonly List<IgnoreColliderInfo> _ignoreColliderInfos = [];
    private readonly List<IgnoreColliderInfo2D> _ignoreColliderInfo2Ds = [];
    private readonly Collider[] _colliders = colliders ?? [];
    private readonly Collider[] _collider2Ds = collider2Ds ?? [];

    /// <summary>Through nobody, if the entity isn't there.</summary>
    public void ResetAndSetIgnoreColliders(EntityInfo instigator)
    {
        ResetIgnoreColliders();
        if (_colliders.Length > 0)
            SetIgnoreColliders(CollidersOf(instigator));
    }

    public void ResetAndSetIgnoreCollider2Ds(EntityInfo instigator)
    {
        ResetIgnoreCollider2Ds();
        if (_collider2Ds.Length > 0)
            SetIgnoreColliders2D(CollidersOf(instigator));
    }

    // The last first: of a pair that was set twice only the first remembers how it was.
    public void ResetIgnoreColliders()
    {
        _ignoreColliderInfos.Reverse();
        foreach (var (wasIgnored, first, second) in _ignoreColliderInfos)
            Restore(wasIgnored, first, second);
        _ignoreColliderInfos.Clear();
    }

    public void ResetIgnoreCollider2Ds()
    {
        _ignoreColliderInfo2Ds.Reverse();
        foreach (var (wasIgnored, first, second) in _ignoreColliderInfo2Ds)
            Restore(wasIgnored, first, second);
        _ignoreColliderInfo2Ds.Clear();
    }

    public void SetIgnoreColliders(IEnumerable<Collider> colliders)
    {
        foreach (var first in colliders)
        {
            foreach (var second in _colliders)
                _ignoreColliderInfos.Add(new(Ignore(first, second), first, second));
        }
    }

    public void SetIgnoreColliders2D(IEnumerable<Collider> colliders)
    {
        foreach (var first in colliders)
        {
            foreach (var second in _collider2Ds)
                _ignoreColliderInfo2Ds.Add(new(Ignore(first, second), first, second));
        }
    }

    private static Collider[] CollidersOf(EntityInfo instigator) =>
        instigator.TryGetEntity(out BaseGameEntity? entity) ? entity.GameObject.GetAllInChildren<Collider>(true) : [];

    private static bool Ignore(Collider first, Collider second)
    {
        var wasIgnored = Physics.IsPairIgnored(first, second);
        Physics.IgnorePair(first, second);
        return wasIgnored;
    }

    private static void Restore(bool wasIgnored, Collider first, Collider second)
    {
        if (first.Exists() && second.Exists())
            Physics.IgnorePair(first, second, wasIgnored);
    }
}
