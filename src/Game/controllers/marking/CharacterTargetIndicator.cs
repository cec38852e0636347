/*
 * Shows one mark at the target of the player's character. OnStarted makes a hidden copy of the
 * template, and OnLateFrame fetches the target, decides whether the mark may be seen, and only
 * then places, turns and fades it.
 */
using Engine.Space;

namespace Torvane;

/// <summary>Marks whom the player's character is after.</summary>
public partial class CharacterTargetIndicator : Component
{
    public GameObject? indicatorPrefab;
    public FollowTargetMode followTargetMode;
    public Vector3 offsets;
    public bool followTargetRotation;

    private readonly RingOwner owner = new();
    private PlayerCharacterController? controller;
    private GameObject? indicatorObject;
    private BaseGameEntity? currentTarget;
    private Collider[] colliders = [];

    public enum FollowTargetMode
    {
        FollowPosition = 0,
        FollowTopBound = 1,
    }

    protected override void OnStarted() => (controller, indicatorObject) = (Get<PlayerCharacterController>(), indicatorPrefab?.Copy(active: false));

    // The mark stays for good, but nobody would take it away from where it is.
    protected override void OnDestroyed()
    {
        if (indicatorObject.Exists())
            indicatorObject.SetActive(false);
    }

    protected override void OnLateFrame()
    {
        if (!indicatorObject.Exists())
            return;
        var target = GameInstance.PlayingCharacterEntity is { } player && player.Exists() ? player.GetTargetEntity() : null;
        if (target != currentTarget)
        {
            currentTarget = target;
            // Searched only when the target changes, so colliders that it gains later don't count
            // for its height.
            colliders = target?.GameObject.GetAllInChildren<Collider>() ?? [];
        }
        // Something that can't be damaged needs only to exist; a damageable entity must also be
        // alive.
        var isShown = currentTarget.Exists() && currentTarget is not DamageableEntity { } damageable
            || currentTarget is DamageableEntity living && living.Exists() && !living.IsDead();
        // With no controller the comparison gives true, so the mark isn't held back. Because &&
        // stops early, neither call gets a missing target.
        isShown = isShown && controller?.IsOnlyMarked(currentTarget!) != true && owner.IsSeen(currentTarget!);
        indicatorObject.SetActive(isShown);
        if (!isShown)
            return;
        var place = currentTarget!.EntityTransform.Position;
        if (followTargetMode == FollowTargetMode.FollowTopBound)
        {
            // Only raises the height: from 0, with collider tops at 1.8 and 2.1, it ends at 2.1.
            // Without colliders the mark stays at the entity's own position.
            foreach (var collider in colliders)
                place.Y = collider.Exists() ? Math.Max(place.Y, collider.Bounds.Max.Y) : place.Y;
        }
        indicatorObject.Transform.Position = place + offsets;
        if (followTargetRotation)
            indicatorObject.Transform.Rotation = currentTarget.EntityTransform.Rotation;
        RingOwner.Fade(indicatorObject);
    }
}
