/*
 * Adds a flight to an ordinary skill by moving the user's transform frame by frame.
 * ApplySkillImplement starts MoveToTargetProcess without waiting for it, so the skill counts as
 * applied while its user is still under way. The flight ends on arrival, on death or after
 * Duration, and the server then confirms the last place with a teleport.
 */
namespace Torvane;

/// <summary>Takes its user through the air to the target, after all that a skill does otherwise.</summary>
public partial class MoveToTargetSkill : Skill
{
    private const float Speed = 30;
    private const float Duration = 3;
    private const float EndRange = 2;
    private const float Lift = 0.1f;

    protected override void ApplySkillImplement(
        BaseCharacterEntity skillUser, int skillLevel, bool isLeftHand, CharacterItem weapon, int simulateSeed, byte triggerIndex, byte spreadIndex,
        Dictionary<DamageElement, MinMaxFloat> damageAmounts, uint targetObjectId, AimPosition aimPosition,
        DamageOriginPreparedDelegate? onDamageOriginPrepared, DamageHitDelegate? onDamageHit)
    {
        base.ApplySkillImplement(
            skillUser, skillLevel, isLeftHand, weapon, simulateSeed, triggerIndex, spreadIndex, damageAmounts, targetObjectId, aimPosition,
            onDamageOriginPrepared, onDamageHit);
        // No flight starts if the target's id finds no character or finds the user himself.
        if (skillUser.CurrentGameManager.Assets.TryGetSpawnedObject<BaseCharacterEntity>(targetObjectId, out var target) && target != skillUser)
            MoveToTargetProcess(skillUser, target).Forget();
    }

    protected static async Task MoveToTargetProcess(BaseCharacterEntity user, BaseCharacterEntity target)
    {
        var place = user.Transform.Position;
        // The count is remembered so that a teleport from elsewhere ends the flight, rather than
        // being undone by the next frame.
        var teleports = user.TimesTeleported;
        for (var timer = 0f; timer < Duration; await Wait.Frame)
        {
            if (!user.Exists() || !target.Exists() || user.TimesTeleported != teleports)
                return;
            // Death breaks out instead of returning, so the final teleport still fixes the place
            // reached.
            if (user.IsDead())
                break;
            timer += Time.Delta;
            var way = target.Transform.Position - user.Transform.Position;
            var isThere = way.Length() < EndRange;
            // The way is measured anew each frame, so a moving target is followed. At 60 frames a
            // second each step is 0.5 long plus 0.1 of lift. Closer than 2, the user is put 1
            // short of the target and 0.05 higher.
            place = isThere
                ? target.Transform.Position - way.Normalized() + new Vector3(0, Lift / 2, 0)
                : user.Transform.Position + way.Normalized() * Speed * Time.Delta + new Vector3(0, Lift, 0);
            user.Transform.Position = place;
            if (isThere)
                break;
        }
        // From here on the server believes the owner again that he walks.
        if (user.IsServer)
            user.Teleport(place, user.MovementTransform.Rotation, false);
    }
}
