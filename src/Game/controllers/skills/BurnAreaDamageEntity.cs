/*
 * Moves a damage area along with its instigator and narrows whom it hurts. Setup takes the
 * transform to follow from the instigator, and OnFrame copies its position and rotation on the
 * server.
 */
namespace Torvane;

/// <summary>An area that follows whoever made it.</summary>
public partial class BurnAreaDamageEntity : AreaDamageEntity
{
    private Transform? _followingTarget;

    public Transform? FollowingTarget
    {
        get => _followingTarget;
        // Null is ignored, so a target once set can be replaced but not cleared.
        set => _followingTarget = value ?? _followingTarget;
    }

    public override void Setup(
        EntityInfo instigator,
        CharacterItem? weapon,
        int simulateSeed,
        byte triggerIndex,
        byte spreadIndex,
        Dictionary<DamageElement, MinMaxFloat> damageAmounts,
        BaseSkill? skill,
        int skillLevel,
        DamageHitDelegate? onHit,
        float areaDuration,
        float applyDuration
    )
    {
        base.Setup(
            instigator, weapon, simulateSeed, triggerIndex, spreadIndex, damageAmounts, skill, skillLevel, onHit, areaDuration, applyDuration);
        FollowingTarget = instigator.TryGetEntity(out BaseGameEntity? user) ? user.EntityTransform : null;
    }

    public override void ApplyDamageTo(DamageableHitBox? target)
    {
        // Leaves out a missing hit box and one in a safe area.
        if (target is { IsInSafeArea: false })
            base.ApplyDamageTo(target);
    }

    protected override void OnFrame()
    {
        // Moves before the base does its frame, so that its work uses the new place. If the target
        // is gone, the area stays where it last was.
        if (IsServer && _followingTarget is { } target && target.GameObject.Exists())
            (Transform.Position, Transform.Rotation) = (target.Position, target.Rotation);
        base.OnFrame();
    }

    // Whoever may be hurt may also catch fire.
    protected override bool IsAffected(bool isEnemy) => true;
}
