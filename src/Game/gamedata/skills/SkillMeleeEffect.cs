namespace Torvane;

/// <summary>Hits what stands around the attacker and in front of it.</summary>
public partial class SkillMeleeEffect : BaseCustomDamageInfo
{
    /// <summary>At most one is hit: the selected target, if it's in reach.</summary>
    public bool hitOnlySelectedTarget;

    public float startAttackDistance;
    public float hitDistance;

    /// <summary>Degrees.</summary>
    public float hitFov;

    public GameEffect? skillEffect;

    public override float GetDistance() =>
        startAttackDistance > 0 && startAttackDistance <= hitDistance ? startAttackDistance : hitDistance - hitDistance * 0.1f;

    public override float GetFov() => hitFov;

    public override bool IsHitReachedMax(int alreadyHitCount) => hitOnlySelectedTarget && alreadyHitCount > 0;

    public override bool ValidatedByHitRegistrationManager() => true;

    public override void PrepareRelatesData()
    {
        base.PrepareRelatesData();
        GameInstance.AddPoolingObjects([skillEffect]);
    }
}
