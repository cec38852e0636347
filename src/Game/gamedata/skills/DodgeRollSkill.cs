using Engine.Space;

namespace Torvane;

public partial class DodgeRollSkill : BaseAreaSkill
{
    private const float LeastStep = 0.03f;
    private const float HeldBack = 0.5f;
    private const float LongestFall = 6;
    private const float BesideGround = 0.5f;

    /// <summary>How far the roll goes, in metres.</summary>
    public float rollDirection = 6;

    /// <summary>Seconds.</summary>
    public float rollDuration = 0.7f;

    public override float SpeedOfUser => rollDirection / rollDuration;

    /// <summary>How far somebody still rolls, if nothing holds him back.</summary>
    public static Vector3 FindWayLeft(BaseCharacterEntity roller) =>
        roller.UsingSkill is DodgeRollSkill roll
            ? ((Vector3)roller.UseSkillComponent.UsingSkillAim.position).Normalized()
                * (roll.SpeedOfUser * (float)Math.Clamp(roller.LastUseSkillEndTime - Time.UnscaledNow, 0, roll.rollDuration))
            : Vector3.Zero;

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
        var (coveredBefore, isAside) = (0f, false);
        var teleports = skillUser.TimesTeleported;
        var keepsToGround = IsWalkable(skillUser, start);
        for (var elapsed = 0f; elapsed < duration && skillUser.Exists() && !skillUser.IsDead(); elapsed += Time.UnscaledDelta)
        {
            if (skillUser.TimesTeleported != teleports)
                return;
            var place = skillUser.EntityTransform.Position;
            var covered = coveredBefore + Vector3.Distance(start, place);
            var step = distance * elapsed / duration - covered;
            mover.Move(direction * step);
            if (keepsToGround && !IsWalkable(skillUser, skillUser.EntityTransform.Position))
                skillUser.EntityTransform.Position = place;
            if (!isAside && step > LeastStep && IsHeldBack(skillUser.EntityTransform.Position - place, direction * step, out var aside))
                (direction, start, coveredBefore, isAside) = (aside, place, covered, true);
            await Wait.Frame;
        }
    }

    // Between rocks or in a lake no foe could follow, and he would go home and recover.
    private static bool IsWalkable(BaseCharacterEntity roller, Vector3 place) =>
        MapPlane.IsFlat
        || !roller.FindGroundedPosition(place, LongestFall, out var ground)
        || Navigation.NearestPoint(ground, BesideGround, out _);

    // Straight against a rock or a wall nothing would be left of the roll: then it goes on along it, to the side to which it slips.
    private static bool IsHeldBack(Vector3 moved, Vector3 step, out Vector3 aside)
    {
        var right = Vector3.Cross(step, Vector3.UnitY).Normalized();
        aside = Vector3.Dot(moved, right) < 0 ? -right : right;
        return MapPlane.Along(moved).Length() < step.Length() * HeldBack;
    }
}
