/*
 * Checks which animation state a PlayableCharacterModel settles on for a given movement, weapon,
 * action, jump or death. Each test builds a model, feeds it through setters such as
 * SetMovementState and SetEquipItems, lets time pass with Play, and then reads the result from
 * model.Behaviour. The base layer reports its state as PlayingStateId. The left arm has a state of
 * its own, which shows only while layer 1 of LayerMixer has weight. Setters alone prove nothing
 * here: a choice is read only after Play has advanced the graph.
 */
namespace Presentation.Animation;

public sealed class StateChoiceTests : PlayableModelTest
{
    private const MovementState Ground = MovementState.IsGrounded;
    /// <summary>
    /// Includes the ground flag, because a movement without it counts as being in the air:
    /// MovementState.None gives __Fall in the cases below.
    /// </summary>
    private const MovementState Ahead = Ground | MovementState.Forward;

    /// <summary>
    /// Builds a character whose sword has its own idle and forward states and nothing else to move
    /// with. Left at default, the two rest states leave the character without a lowered stance, so
    /// the sword's idle shows as soon as it is held.
    /// </summary>
    private PlayableCharacterModel MakeSwordsman(ActionState rest = default, ActionState shieldRest = default) => MakeModel(model =>
    {
        // Two entries share the sword's type. The armed crouch case still expects the plain
        // __CrouchIdle, so the first entry for a type must win and the second must not fill its
        // gaps.
        model.weaponAnimations =
        [
            new WeaponAnimations
            {
                weaponType = Sword.weaponType,
                idleState = State("Guard"),
                restState = rest,
                moveStates = new MoveStates { forwardState = State("Charge") },
            },
            new WeaponAnimations { weaponType = Sword.weaponType, crouchIdleState = State("Ignored") },
        ];
        // The shield's poses are action states, not movement states like those of the sword, since
        // they run on the left arm's layer whatever the legs do.
        model.leftHandShieldAnimations = new WieldWeaponAnimations { idleState = Acts("Cover"), restState = shieldRest };
    });

    /// <summary>
    /// Opposite directions don't cancel out: with all four flags set, forward beats backward and
    /// left beats right, which gives ForwardLeft. Water outranks crouching, hence __SwimIdle. Where
    /// the sword has no state of its own, as for walking or ForwardLeft, the armed character keeps
    /// the plain one. A missing sprint falls back to the run, and a missing direction to the idle.
    /// </summary>
    [Theory]
    [InlineData(Ground, ExtraMovementState.None, "__Idle", "Sword__Idle")]
    [InlineData(Ahead, ExtraMovementState.None, "Forward", "SwordForward")]
    [InlineData(Ahead | MovementState.Backward | MovementState.Left | MovementState.Right, ExtraMovementState.None, "ForwardLeft", "ForwardLeft")]
    [InlineData(Ahead, ExtraMovementState.IsWalking, "Forward__Walk", "Forward__Walk")]
    [InlineData(Ahead, ExtraMovementState.IsSprinting, "Forward", "SwordForward")] // nobody sprints here
    [InlineData(Ground | MovementState.Right, ExtraMovementState.None, "__Idle", "Sword__Idle")] // nor goes right
    [InlineData(Ground, ExtraMovementState.IsCrouching, "__CrouchIdle", "__CrouchIdle")]
    [InlineData(MovementState.IsUnderWater, ExtraMovementState.IsCrouching, "__SwimIdle", "__SwimIdle")]
    [InlineData(MovementState.None, ExtraMovementState.None, "__Fall", "__Fall")]
    public void States_fit_movement_and_weapon(MovementState movement, ExtraMovementState manner, string plain, string armed)
    {
        var model = MakeSwordsman();
        model.SetMovementState(movement, manner, default, false);
        Play(model, 0.3f);
        Assert.Equal(plain, model.Behaviour.PlayingStateId);

        // The movement isn't set again, so the change of weapon alone must make the model choose
        // anew.
        model.SetEquipItems(null, [Holding(Sword)], 0, false);
        Play(model, 0.3f);
        Assert.Equal(armed, model.Behaviour.PlayingStateId);
    }

    [Fact]
    public void A_shield_has_the_left_arm_to_itself()
    {
        var model = MakeSwordsman();
        model.SetEquipItems(null, [Holding(Sword, Shield)], 0, false);
        model.SetMovementState(Ahead, ExtraMovementState.None, default, false);
        Play(model, 0.3f);
        // Both are read at the same moment: the body runs with the sword's state while the arm
        // holds the shield's idle.
        Assert.Equal(("SwordForward", "<SHIELD>__Idle"), (model.Behaviour.PlayingStateId, model.Behaviour.LeftHandPlayingStateId));
        Assert.Equal(1, model.Behaviour.LayerMixer.GetWeight(1));

        model.SetEquipItems(null, [Holding(Sword)], 0, false);
        // One frame must do. The layer's weight drops to 0 at once when the shield goes, with no
        // fade to wait for.
        Play(model, Frame);
        Assert.Equal(0, model.Behaviour.LayerMixer.GetWeight(1));
    }

    /// <summary>
    /// With a rest state for the sword, the body shows the plain __Idle until an attack. The left
    /// arm's layer stays at weight 0 unless the shield has a rest state as well.
    /// </summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Weapons_are_held_low_until_somebody_fights(bool hasShieldRest)
    {
        var model = MakeSwordsman(Acts("Low"), hasShieldRest ? Acts("Hang") : default);
        model.SetMovementState(Ground, ExtraMovementState.None, default, false);
        model.SetEquipItems(null, [Holding(Sword, Shield)], 0, false);
        Play(model, 1);
        Assert.Equal(("__Idle", hasShieldRest ? 1 : 0), (model.Behaviour.PlayingStateId, model.Behaviour.LayerMixer.GetWeight(1)));
        if (hasShieldRest)
            Assert.Equal("<SHIELD>__Rest", model.Behaviour.LeftHandPlayingStateId);

        // An attack ends the rest: one second later the sword's idle and the shield's layer are
        // both in use, also where the shield has no rest state.
        model.PlayActionAnimation(AnimActionType.AttackRightHand, 0, 0);
        Play(model, 1);
        Assert.Equal(("Sword__Idle", 1), (model.Behaviour.PlayingStateId, model.Behaviour.LayerMixer.GetWeight(1)));
        // Seven seconds after the attack the stance is lowered again, so its duration must lie
        // between 1 and 7 seconds.
        Play(model, 6);
        Assert.Equal("__Idle", model.Behaviour.PlayingStateId);
    }

    [Fact]
    public void A_jump_plays_to_its_end_then_comes_the_landing()
    {
        var model = MakeModel();
        var seen = new List<string>();
        model.PlayJumpAnimation();
        for (var time = 0f; time < 2; time += Frame)
        {
            // The character is still reported on the ground for the first 0.1 s of the jump, and
            // the jump must not be dropped for that.
            var isInAir = time is > 0.1f and < 1;
            model.SetMovementState(isInAir ? MovementState.None : Ahead, ExtraMovementState.None, default, false);
            Play(model, Frame);
            // Only changes are recorded, so the list shows the order of states and not how many
            // frames each took. A state that flickered back would appear twice and fail the test.
            if (seen.Count == 0 || seen[^1] != model.Behaviour.PlayingStateId)
                seen.Add(model.Behaviour.PlayingStateId);
        }
        Assert.Equal(["__Jump", "__Fall", "__Landed", "Forward"], seen);
    }

    [Fact]
    public void Frozen_characters_keep_their_state()
    {
        var model = MakeModel();
        Play(model, 0.3f);
        model.SetMovementState(Ahead, ExtraMovementState.None, default, true);
        Play(model, 0.3f);
        Assert.Equal("__Idle", model.Behaviour.PlayingStateId);
        // A frozen character refuses actions too, and 0 is what PlayAction returns then.
        Assert.Equal(0, model.Behaviour.PlayAction(Acts("Wave"), 1));
        // The same movement as before, now without the freeze. That it takes effect shows that the
        // flag held the state back, and not the movement.
        model.SetMovementState(Ahead, ExtraMovementState.None, default, false);
        Play(model, 0.3f);
        Assert.Equal("Forward", model.Behaviour.PlayingStateId);
    }

    [Theory]
    [InlineData(false, 1)]
    [InlineData(true, 0)]
    public void Who_comes_into_sight_dead_lies_already_and_who_is_killed_then_falls(bool isAlive, float expected)
    {
        var model = MakeModel();
        // The first report decides. Dead at first sight, the clip is put at its end; alive at
        // first, the later death starts it at 0.
        model.SetIsDead(!isAlive);
        Play(model, Frame);
        model.SetIsDead(true);
        Play(model, Frame);
        // The newest clip is the last input of the mixer. Only two frames have passed, so a time
        // near 1 can't come from playing; the tolerance of 0.06 covers the frame that the other
        // case has played.
        var layer = model.Behaviour.BaseLayerMixer;
        Assert.Equal(expected, (float)layer.GetInput(layer.InputCount - 1)!.Time, 0.06f);
    }

    [Fact]
    public void Whoever_is_killed_falls_at_once_also_while_he_is_slowed()
    {
        var model = MakeModel();
        // Lets the character live for a while first, so that its death counts as a fall and not as
        // one that happened out of sight.
        Play(model, 1.5f);
        model.SetIsDead(false);
        model.SetMoveAnimationSpeedMultiplier(0.2f);
        model.SetMovementState(Ahead, ExtraMovementState.None, default, false);
        Play(model, Frame);
        model.SetIsDead(true);
        Play(model, 0.8f);
        var layer = model.Behaviour.BaseLayerMixer;
        Assert.Equal(AnimationPlayableBehaviour.CLIP_DEAD, model.Behaviour.PlayingStateId);
        // Slowed to 0.2, the clip would stand at 0.16 after 0.8 s; it must stand at 0.8 with full
        // weight. The comparer adds both deviations, so together they must stay below 0.1.
        Assert.Equal((1, 0.8f), (layer.GetWeight(layer.InputCount - 1), (float)layer.GetInput(layer.InputCount - 1)!.Time), (a, b) => Math.Abs(a.Item1 - b.Item1) + Math.Abs(a.Item2 - b.Item2) < 0.1f);
    }

    [Fact]
    public void Changes_leave_one_clip_and_frames_allocate_nothing()
    {
        var model = MakeSwordsman();
        // Nine changes, each 0.2 s after the last. The final one, with i = 8, is Ahead.
        for (var i = 0; i < 9; i++)
        {
            model.SetMovementState(i % 2 == 0 ? Ahead : Ground, ExtraMovementState.None, default, false);
            Play(model, 0.2f);
        }
        // Clips that have faded out must be taken off the mixer, or each change would leave one
        // behind.
        Assert.Equal(1, model.Behaviour.BaseLayerMixer.InputCount);

        // One frame runs before the count begins, so that costs of a first call aren't measured.
        model.Graph!.Evaluate(Frame);
        var before = GC.GetAllocatedBytesForCurrentThread();
        for (var i = 0; i < 50; i++)
        {
            // Repeats the state that is already playing, as a game loop would do each frame; this
            // must not allocate either.
            model.SetMovementState(Ahead, ExtraMovementState.None, default, false);
            model.Graph.Evaluate(Frame);
        }
        // The second reading is taken before Assert is entered, so allocations of the assertion
        // itself don't count.
        Assert.Equal(before, GC.GetAllocatedBytesForCurrentThread());
    }
}
