/*
 * Checks how actions, weapon changes and gestures share the action layer of an animated model.
 * Each test makes a model, starts something and moves time on with Play in frames of 0.05 s, then
 * looks at the layer's weight, at IsDoingAction or at the weapons shown. ActionLayerMixer is null
 * when no action is left, and a new mixer means that a new action has begun.
 */
namespace Presentation.Animation;

public sealed class ActionTests : PlayableModelTest
{
    [Fact]
    public void An_action_fades_in_lasts_as_it_says_and_fades_out()
    {
        var model = MakeModel(made => made.transitionDuration = 0.2f);
        // At double speed the 2 s take 1 s, and the 0.2 s of fading take 0.1 s, which is two
        // frames: hence the weights 0.5 and 1, and later 0.5 and 0.
        Assert.Equal(1, model.Behaviour.PlayAction(Acts("Wave"), 2, duration: 2));
        Assert.Equal([0.5f, 1f], Weights(2));
        Play(model, 0.9f);
        Assert.Equal([0.5f, 0f], Weights(2));
        Assert.Null(model.Behaviour.ActionLayerMixer);

        model.Behaviour.PlayAction(Acts("Spin"), 1, loop: true, actionId: 7);
        Play(model, 3);
        // A foreign id must leave the loop alone; only its own id 7 ends it.
        model.Behaviour.StopActionIfActionIdIs(8);
        Assert.Equal([1f], Weights(1));
        model.Behaviour.StopActionIfActionIdIs(7);
        Play(model, 0.3f);
        Assert.Null(model.Behaviour.ActionLayerMixer);

        // Reading the weights moves time on, one frame for each.
        float[] Weights(int frames) =>
        [
            .. Enumerable.Range(0, frames).Select(_ =>
            {
                Play(model, Frame);
                return MathF.Round(model.Behaviour.LayerMixer.GetWeight(2), 3);
            }),
        ];
    }

    [Fact]
    public void Weapons_change_places_while_the_hand_is_there()
    {
        var model = MakeModel(made => made.weaponAnimations =
        [
            new WeaponAnimations
            {
                weaponType = Sword.weaponType,
                rightHandWeaponSheathingAnimation = new HolsterAnimation { unsheathState = Acts("Draw"), unsheathedDurationRate = 0.5f },
            },
        ]);
        var (bare, armed) = (Holding(null), Holding(Sword));
        Play(model, 1.1f);
        model.SetEquipItems(null, [armed], 0, false);
        // Drawing takes 1 s and the weapons change at half of it: not yet at 0.4 s, but at 0.6 s,
        // and by 1.2 s the action is over.
        Play(model, 0.4f);
        Assert.Equal((true, false), (model.IsDoingAction, IsShown(armed)));
        Play(model, 0.2f);
        Assert.Equal((true, true), (model.IsDoingAction, IsShown(armed)));
        Play(model, 0.6f);
        Assert.False(model.IsDoingAction);

        // Cut short by a blow, the change is still seen.
        model.SetEquipItems(null, [bare], 0, false);
        Play(model, 0.1f);
        model.SetEquipItems(null, [armed], 0, false);
        model.PlayActionAnimation(AnimActionType.AttackRightHand, 0, 0);
        Assert.Equal((true, true), (model.IsDoingAction, IsShown(armed)));
        Play(model, 1.2f);
        Assert.False(model.IsDoingAction);

        // So is one on a model that is hidden meanwhile.
        model.SetEquipItems(null, [bare], 0, false);
        model.SetEquipItems(null, [armed], 0, false);
        model.GameObject.SetActive(false);
        Assert.Equal((false, true), (model.IsDoingAction, IsShown(armed)));

        bool IsShown(EquipWeapons weapons) => model.SelectableWeaponSets is { Count: 1 } sets && sets[0] == weapons;
    }

    [Fact]
    public void Gestures_wait_until_nothing_else_is_done()
    {
        var model = MakeModel(made => made.customAnimations = [Acts("Bow"), default]);
        model.PlayActionAnimation(AnimActionType.AttackRightHand, 0, 0);
        var blow = model.Behaviour.ActionLayerMixer;
        model.PlayCustomAnimation(0);
        Assert.Same(blow, model.Behaviour.ActionLayerMixer);
        Play(model, 1.2f);
        model.PlayCustomAnimation(0);
        Assert.NotSame(blow, model.Behaviour.ActionLayerMixer);
        // Id 1 is an empty entry, 2 lies past the end and -1 before the start; none of them gives
        // a clip.
        Assert.Equal([true, false, false, false], new[] { 0, 1, 2, -1 }.Select(id => model.GetCustomAnimationClip(id) is not null));
    }
}
