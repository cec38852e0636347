/*
 * Checks the times at which a blow hits and which attack animation a weapon gets, by calculation
 * alone, without playing anything. The first test turns trigger points into waits. The second
 * gives the model, the weapon types and the defaults clips of different lengths, so that the
 * length found tells where the animation came from.
 */
namespace Presentation.Animation;

/// <summary>What a server without a window hits by.</summary>
public sealed class ActionTimeTests : PlayableModelTest
{
    [Theory]
    [InlineData(new[] { 0.3f, 0.6f, 1f }, new float[0], 0, new[] { 0.6f, 0.6f, 0.8f })]
    [InlineData(null, new float[0], 0, new[] { 1f })]
    [InlineData(null, new[] { 0.4f, 1.4f }, 0, new[] { 0.4f, 1f })]
    [InlineData(null, new[] { 0.5f }, 4, new[] { 1f })]
    public void Triggers_are_waits(float[]? rates, float[] triggers, float fixedDuration, float[] waits)
    {
        var animation = new ActionAnimation
        {
            state = new ActionState { clip = Clip("Blow", 2, triggers) },
            triggerDurationRates = rates,
            durationType = fixedDuration > 0 ? AnimationDurationType.ByFixedDuration : AnimationDurationType.ByClipLength,
            fixedDuration = fixedDuration,
            extendDuration = 0.25f,
        };
        // Each wait counts from the trigger before it. In a clip of 2 s the rates 0.3, 0.6 and 1
        // mean 0.6, 1.2 and 2 s, so the waits are 0.6, 0.6 and 0.8. Without rates or triggers
        // there is one hit halfway, and a trigger at 0.5 s stretched to a fixed 4 s comes at 1 s.
        Assert.Equal(waits, animation.GetTriggerDurations().Select(wait => MathF.Round(wait, 4)));
        // The extension adds to the total but doesn't move the triggers.
        Assert.Equal((fixedDuration > 0 ? fixedDuration : 2) + 0.25f, animation.GetTotalDuration());
        Assert.Equal(1, animation.GetAnimSpeedRate());
    }

    [Fact]
    public void The_models_record_comes_before_the_types_and_the_types_before_the_defaults()
    {
        var (axe, bow, fork) = (MakeType("Axe"), MakeType("Bow"), MakeType("Fork"));
        axe.playableCharacterModelSettings.applyWeaponAnimations = true;
        axe.playableCharacterModelSettings.weaponAnimations.rightHandAttackAnimations = [new() { state = Acts("Chop", 3) }];
        var model = MakeModel(made => made.weaponAnimations =
        [
            new WeaponAnimations { weaponType = Sword.weaponType, rightHandAttackAnimations = [] },
            new WeaponAnimations { weaponType = Sword.weaponType,
                rightHandAttackAnimations = [new() { state = Acts("Cut", 4) }, new() { state = Acts("Stab", 5) }] },
            new WeaponAnimations { weaponType = bow, rightHandAttackAnimations = [] },
        ]);
        Assert.Equal(4, Length(Sword.weaponType!, 0));
        Assert.Equal(3, Length(axe, 0));
        // The fork has no record anywhere and gets the default punch of 1 s. The bow has an empty
        // one on the model, which gives no attack at all.
        Assert.Equal(1, Length(fork, 0));
        Assert.Equal(-1, Length(bow, 0));
        Assert.Equal(-1, Length(Sword.weaponType!, 5));
        // For a choice past the end this call returns the first animation, where the one above
        // finds none.
        Assert.Equal("Cut", model.GetActionAnimation(AnimActionType.AttackRightHand, Sword.weaponType!.DataId, 5).state.clip!.Name);

        model.GetRandomRightHandAttackAnimation(Sword.weaponType!.DataId, 1234, out var index, out _, out _, out _);
        // The seed alone decides between the two attacks, so the same seed gives the same one
        // again.
        Assert.Equal(GenericUtils.RandomInt(1234, 0, 2), index);

        float Length(WeaponType type, int choice) =>
            model.GetRightHandAttackAnimation(type.DataId, choice, out _, out _, out var length) ? length : -1;
    }
}
