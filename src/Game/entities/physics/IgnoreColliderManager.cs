using Engine.Space;

namespace Torvane;

/// <summary>Lets some colliders pass through one entity for a while, such as a missile through who has thrown it.</summary>
public partial class IgnoreColliderManager(Collider[]? colliders)
{
    private readonly List<IgnoreColliderInfo> _ignoreColliderInfos = [];
    private readonly Collider[] _colliders = colliders ?? [];

    /// <summary>Through nobody, if the entity isn't there.</summary>
    public void ResetAndSetIgnoreColliders(EntityInfo instigator)
    {
        ResetIgnoreColliders();
        if (_colliders.Length > 0 && instigator.TryGetEntity(out BaseGameEntity? entity))
            SetIgnoreColliders(entity.GameObject.GetAllInChildren<Collider>(true));
    }

    public void ResetIgnoreColliders()
    {
        foreach (var (wasIgnored, first, second) in _ignoreColliderInfos)
        {
            if (first.Exists() && second.Exists())
                Physics.IgnorePair(first, second, wasIgnored);
        }
        _ignoreColliderInfos.Clear();
    }

    public void SetIgnoreColliders(IEnumerable<Collider> colliders)
    {
        foreach (var first in colliders)
        {
            foreach (var second in _colliders)
            {
                _ignoreColliderInfos.Add(new(Physics.IsPairIgnored(first, second), first, second));
                Physics.IgnorePair(first, second);
            }
        }
    }
}
