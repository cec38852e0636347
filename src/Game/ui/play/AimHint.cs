/*
 * Shows a player with a ranged weapon that there is a shoulder view, until he has attacked in it
 * once. That is stored under Learnt and ends the hint in later sessions too. Advice limits how
 * long and how often it is seen.
 */
using Engine.Storage;
using Torvane;

namespace Brevant;

/// <summary>Tells an archer that he can aim himself, while all his enemies are still some steps away.</summary>
public sealed class AimHint : Component
{
    private const string Learnt = "HasAimed";
    private const float Near = 6;

    [Authored] private GameObject hint = null!;

    private readonly Advice advice = new("ToldToAim");
    private bool isLearnt;

    // Thumbs have a button for it.
    protected override void OnStarted() =>
        isLearnt = FirstSteps.IsOtherGame || EnableForMobile.IsMobilePlatform() || Preferences.GetInt(Learnt) > 0;

    protected override void OnFrame()
    {
        if (isLearnt)
            return;
        if (BasePlayerCharacterController.Singleton is not BrevantCharacterController { PlayingCharacterEntity: { } player } controller || !controller.Exists())
            return;
        // Both have to be true in the same frame; looking over the shoulder without an attack
        // teaches nothing.
        isLearnt = controller.IsShoulderViewEnabled && player.AttackComponent.IsAttacking;
        if (isLearnt)
            Preferences.SetInt(Learnt, 1);
        // Runs in the frame of learning too, where !isLearnt hides the hint; later frames return
        // before they get here. MayBeGiven adds up the time by its calls, so it is asked each
        // frame.
        hint.SetActive(advice.MayBeGiven(!isLearnt
            && !controller.IsShoulderViewEnabled
            && controller.IsRangeWeapon()
            && controller.TryGetSelectedTargetAsAttackingEntity(out var enemy)
            && !enemy.IsHideOrDead()
            && Vector3.Distance(enemy.EntityTransform.Position, player.EntityTransform.Position) > Near
            && !controller.IsHunted(Near)
            && hint.Get<Prompt>()!.HasTurn));
    }
}
