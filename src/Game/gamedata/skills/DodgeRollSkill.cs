using Engine.Space;

namespace Torvane;

public partial class DodgeRollSkill : BaseAreaSkill
{
    /// <summary>How far the roll goes, in metres.</summary>
    public float rollDirection = 6;

    /// <summary>Seconds.</summary>
    public float rollDuration = 0.7f;

    public override float SpeedOfUser => rollDirection / rollDuration;

    /// <param name="aimPosition">Its position is the direction of the roll.</param>
    protected override void ApplySkillImplement(
        BaseCharacterEntity skillUser, int skillLevel, bool isLeftHand, CharacterItem weapon, int simulateSeed, byte triggerIndex, byte spreadIndex,
        Dictionary<DamageElement, MinMaxFloat> damageAmounts, uint targetObjectId, AimPosition aimPosition,
        DamageOriginPreparedDelegate? onDamageOriginPrepared, DamageHitDelegate? onDamageHit)
    {
        OnDodgeRoll(skillUser, aimPosition.position, rollDirection, rollDuration).Forget();
    }

    // Each step goes to where it should be by now, so that what an obstacle held back is made up.
    public async Task OnDodgeRoll(BaseCharacterEntity skillUser, Vector3 direction, float distance, float duration)
    {
        if (direction.LengthSquared() < 1e-10f || !skillUser.TryGet<Mover>(out var mover))
            return;
        direction = Vector3.Normalize(direction);
        var start = skillUser.EntityTransform.Position;
        var teleports = skillUser.TimesTeleported;
        for (var elapsed = 0f; elapsed < duration && skillUser.Exists() && !skillUser.IsDead(); elapsed += Time.UnscaledDelta)
        {
            if (skillUser.TimesTeleported != teleports)
                return;
            var covered = Vector3.Distance(start, skillUser.EntityTransform.Position);
            mover.Move(direction * (distance * elapsed / duration - covered));
            await Wait.Frame;
        }
    }
}
