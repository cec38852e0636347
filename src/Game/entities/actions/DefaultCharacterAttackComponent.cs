/*
 * Carries out a character's weapon attack, from the request to the last shot or blow. Attack
 * leaves a pending state on an owning client, or passes the request on where the server owns the
 * character. AttackRoutine then looks up weapon, damage and timing, plays the animation and calls
 * Trigger at each trigger point. Trigger offers the attack to the character's skills and, if none
 * takes it over, the machine that drives the character sends its aim and goes on to ApplyAttack.
 * The other machines follow through _triggers, which holds ApplyTrigger. _simulateState marks the
 * attack being played and is kept apart from the two pending states.
 */
namespace Torvane;

/// <summary>
/// Attacks with a weapon. The owner of a character begins at once, the server when it has accepted the attack, the others
/// when the server tells them.
/// </summary>
public partial class DefaultCharacterAttackComponent : HittingComponent, ICharacterAttackComponent
{
    /// <summary>The animations of a weapon follow each other, instead of being drawn.</summary>
    public bool doNotRandomAnimation = true;

    /// <summary>After such a pause they begin from the first.</summary>
    public float animationResetDelay = 2;

    private readonly ActionTriggers<AttackState> _triggers;
    /// <summary>
    /// Holds the index for the next attack, not the last one, because GetAnimationIndex advances it
    /// after reading it.
    /// </summary>
    private int _lastAttackAnimationIndex;
    private int _lastAttackDataId;
    private AttackState? _clientState;
    private AttackState? _serverState;
    private AttackState? _simulateState;

    public DefaultCharacterAttackComponent() => _triggers = new ActionTriggers<AttackState>(ApplyTrigger);

    public bool IsAttacking => _simulateState is not null;

    /// <summary>
    /// Lies in the future while an attack runs, since AttackRoutine enters the planned end at the
    /// start. Negative infinity makes the pause before the first attack endless, so that attack
    /// begins with animation 0.
    /// </summary>
    public double LastAttackEndTime { get; protected set; } = double.NegativeInfinity;

    public float MoveSpeedRateWhileAttacking { get; protected set; }

    public MovementRestriction MovementRestrictionWhileAttacking { get; protected set; }

    public float AttackTotalDuration { get => _totalDuration; set => _totalDuration = value; }

    public float[] AttackTriggerDurations { get => _triggerDurations; set => _triggerDurations = value; }

    public override bool IsDrawing => IsAttacking && IsArrowHeld(_triggers.IsAnyKnown);

    public virtual void CancelAttack() => CancelAll();

    /// <summary>
    /// Once HasLanded is true the attack plays on and only the pending server state is dropped.
    /// Before that everything is cancelled.
    /// </summary>
    public virtual void InterruptAttack()
    {
        _serverState = null;
        if (!HasLanded)
            CancelAll();
    }

    public override void PutArrowBack()
    {
        CancelAll();
        // Brings a planned end forward to now, but leaves one already past: with now at 12.0, an
        // end of 12.5 becomes 12.0 and an end of 11.0 stays.
        LastAttackEndTime = Math.Min(LastAttackEndTime, Time.UnscaledNow);
        new ActionModels(Entity).StopAll();
    }

    public virtual void ClearAttackStates() => _simulateState = null;

    protected override void Forget()
    {
        _clientState = _serverState = null;
        ClearAttackStates();
    }

    protected override void CountAsEnded(double time) => LastAttackEndTime = Math.Min(LastAttackEndTime, time);

    protected override void CancelAll()
    {
        base.CancelAll();
        _triggers.End();
    }

    protected virtual void SetAttackActionStates(AnimActionType animActionType, int animActionDataId, AttackState simulateState)
    {
        // Has to come before _simulateState is set, because it empties that field and IsAttacking
        // would turn false again.
        ClearAttackStates();
        AnimActionType = animActionType;
        AnimActionDataId = animActionDataId;
        _simulateState = simulateState;
        HasMet = false;
    }

    public virtual void Attack(bool isLeftHand)
    {
        // A host is owner and server at once, so it takes the second branch and needs no message
        // to itself.
        if (IsOwnerClient && !IsServer)
            _clientState = new AttackState { IsLeftHand = isLeftHand };
        else if (IsOwnerClientOrOwnedByServer)
            ProceedAttackStateAtServer(0, isLeftHand);
    }

    protected virtual async Task AttackRoutine(long peerTimestamp, AttackState simulateState)
    {
        var isWatching = !IsServer && !IsOwnerClient;
        // A seed already in the state wins; otherwise it is worked out from the timestamp. Writing
        // it back gives later users of the state the same seed.
        var seed = simulateState.SimulateSeed ?? GetSimulateSeed(peerTimestamp);
        simulateState.SimulateSeed = seed;
        var isLeftHand = simulateState.IsLeftHand;
        var startTime = GetStartTime(simulateState.Delay);
        Entity.GetAttackingData(ref isLeftHand, out var animActionType, out var animActionDataId, out var weapon);
        // Must run before LastAttackEndTime is overwritten below, because it measures the pause
        // since the previous attack from that value.
        var animationIndex = GetAnimationIndex(animActionType, animActionDataId, seed, startTime);
        Entity.GetAnimationData(
            animActionType, animActionDataId, animationIndex, out var animSpeedRate, out _triggerDurations, out _totalDuration);
        SetAttackActionStates(animActionType, animActionDataId, simulateState);
        var weaponItem = weapon.GetWeaponItem()!;
        var damageInfo = Entity.GetWeaponDamageInfo(weaponItem);
        var damageAmounts = GetDamageAmounts(isLeftHand);
        MoveSpeedRateWhileAttacking = Entity.GetMoveSpeedRateWhileAttacking(weaponItem);
        MovementRestrictionWhileAttacking = Entity.GetMovementRestrictionWhileAttacking(weaponItem);
        var speed = animSpeedRate * Entity.GetAnimSpeedRate(animActionType);
        // A total of 1.2 at speed 1.5 ends 0.8 seconds after the start. A negative total means the
        // length is not known yet, so the default stands until WaitForAnimation reports a total.
        LastAttackEndTime = startTime + (_totalDuration >= 0 ? _totalDuration / speed : DEFAULT_TOTAL_DURATION);
        // Set for attacks other than melee that have at least one trigger: a first trigger at 0.3
        // and speed 1.5 gives 0.2 seconds after the start. Null or empty durations fail the
        // pattern and give negative infinity.
        LetsGoAt = damageInfo.damageType != DamageType.Melee && _triggerDurations is [var first, ..]
            ? startTime + first / speed
            : double.NegativeInfinity;
        if (IsServer)
            Entity.SkillAndBuffComponent.OnAttack();
        // Only machines that do not drive the character wait for triggers from elsewhere. Missing
        // or empty durations still count as one trigger, and a client that merely watches passes
        // no seed.
        if (!IsOwnerClientOrOwnedByServer)
            _triggers.Begin(simulateState, isWatching ? null : seed, Math.Max(1, _triggerDurations?.Length ?? 0), isTimed: IsServer);

        await Carry(
            async token =>
            {
                var models = new ActionModels(Entity);
                models.PlayAction(animActionType, animActionDataId, animationIndex, speed);
                var remaining = await WaitForAnimation(total => LastAttackEndTime = startTime + total / speed, token);
                // Comes before the triggers run, because ApplyAttack asks the same manager for the
                // prepared damage under this seed.
                if (Entity.IsOwnedByDistantPlayer)
                    CurrentGameManager.HitRegistrationManager.PrepareHitRegValidatation(
                        Entity, seed, _triggerDurations, weaponItem.FireSpread, damageInfo, damageAmounts, weapon, null, 0);
                remaining = await RunTriggers(
                    _triggerDurations!,
                    remaining,
                    speed,
                    triggerIndex =>
                    {
                        if (IsClient)
                            models.PlayLaunch(isLeftHand, weaponItem);
                        Trigger(isLeftHand, weapon, seed, triggerIndex, damageInfo, damageAmounts);
                        _triggers.Reach(triggerIndex);
                    },
                    token
                );
                // Follows RunTriggers, so the weapon stays in the hand until the trigger points
                // have passed.
                if (IsServer && weaponItem.DestroyImmediatelyAfterFired)
                    Entity.SetHandItem(isLeftHand, new CharacterItem());
                // Waits out the rest of the animation, so that the attack does not count as
                // finished at its last trigger.
                if (remaining > 0)
                    await WaitFor(remaining, speed, token);
            },
            () => LastAttackEndTime = Time.UnscaledNow,
            ClearAttackStates
        );
    }

    private void Trigger(
        bool isLeftHand,
        CharacterItem weapon,
        int seed,
        byte triggerIndex,
        DamageInfo damageInfo,
        Dictionary<DamageElement, MinMaxFloat> damageAmounts
    )
    {
        // Read once, so that skills, message and launch work with the same aim even if the
        // character turns meanwhile.
        var aim = Entity.AimPosition;
        var isTakenOver = false;
        foreach (var (skill, level) in Entity.CachedData.Skills)
        {
            // The loop does not stop at the first skill that takes over, so each learned skill
            // still sees the attack. One true is enough to suppress the normal attack and its
            // message.
            if (level > 0 && skill.OnAttack(Entity, level, isLeftHand, weapon, seed, triggerIndex, damageAmounts, aim))
                isTakenOver = true;
        }
        if (isTakenOver)
            return;
        Entity.OnAttackRoutine(isLeftHand, weapon, seed, triggerIndex, damageInfo, damageAmounts, aim);
        // Elsewhere the aim is not decided here, so the shot is left to _triggers and
        // ApplyTrigger.
        if (!IsOwnerClientOrOwnedByServer)
            return;
        CallAllSimulateActionTrigger(new SimulateActionTriggerData { simulateSeed = seed, triggerIndex = triggerIndex, aimPosition = aim });
        // A monster's melee blow is held back when its target yields a delay in milliseconds: 250
        // lands a quarter of a second later, 0 at once. The message above has gone out by then.
        if (Entity is BaseMonsterCharacterEntity && damageInfo.damageType == DamageType.Melee
            && Entity.TryGetTargetEntity(out DamageableEntity? target) && HeavyBlow.GetDelay(target) is > 0 and var delay)
            ApplyLater(delay).Forget();
        else
            ApplyAttack(isLeftHand, weapon, seed, triggerIndex, damageInfo, damageAmounts, aim);

        // A guest, too, evades what he sees.
        async Task ApplyLater(int milliseconds)
        {
            await Wait.UnscaledMilliseconds(milliseconds);
            // The attacker may have died or vanished during the wait, and then the blow is
            // dropped.
            if (Entity.Exists() && !Entity.IsDead())
                ApplyAttack(isLeftHand, weapon, seed, triggerIndex, damageInfo, damageAmounts, aim);
        }
    }

    protected virtual void ApplyAttack(
        bool isLeftHand,
        CharacterItem weapon,
        int simulateSeed,
        byte triggerIndex,
        DamageInfo damageInfo,
        Dictionary<DamageElement, MinMaxFloat> damageAmounts,
        AimPosition aimPosition
    )
    {
        if (IsServer)
        {
            // One trigger costs one unit of ammunition, however many launches FireSpread adds.
            Entity.DecreaseAmmos(weapon, isLeftHand, 1, out var increases, true);
            if (CurrentGameManager.HitRegistrationManager.IncreasePreparedDamageAmounts(Entity, simulateSeed, increases, out var prepared))
                damageAmounts = prepared!;
            else if (increases is not null)
                damageAmounts = GameDataHelpers.CombineDamages(new Dictionary<DamageElement, MinMaxFloat>(damageAmounts), increases);
        }
        var weaponItem = weapon.GetWeaponItem();
        var stagger = weaponItem is null ? default : new Vector3(weaponItem.FireStagger, 0);
        // A FireSpread of 0 launches once, 4 launches five times. Without a weapon item there is
        // one launch without stagger.
        var count = weaponItem is null ? 1 : weaponItem.FireSpread + 1;
        for (var i = 0; i < count; i++)
        {
            damageInfo.LaunchDamageEntity(
                Entity,
                isLeftHand,
                weapon,
                simulateSeed,
                triggerIndex,
                (byte)i,
                stagger,
                damageAmounts,
                null,
                0,
                aimPosition,
                OnAttackOriginPrepared,
                OnAttackHit
            );
        }
    }

    /// <summary>
    /// Falls back to the right hand when the left has no damages of its own. Returns a copy, so
    /// that an attack cannot alter the cached amounts.
    /// </summary>
    private Dictionary<DamageElement, MinMaxFloat> GetDamageAmounts(bool isLeftHand)
    {
        var cache = Entity.CachedData;
        return new(isLeftHand && cache.LeftHandDamages is { Count: > 0 } left ? left : cache.RightHandDamages);
    }

    /// <summary>
    /// With three animations, quick attacks give 0, 1, 2, 0. The random choice depends on the seed,
    /// so machines with the same seed and count agree, and the counter advances in either mode.
    /// </summary>
    private int GetAnimationIndex(AnimActionType animActionType, int animActionDataId, int seed, double startTime)
    {
        var count = animActionType switch
        {
            AnimActionType.AttackRightHand => Entity.CharacterModel?.GetRightHandAttackRandomMax(animActionDataId) ?? 1,
            AnimActionType.AttackLeftHand => Entity.CharacterModel?.GetLeftHandAttackRandomMax(animActionDataId) ?? 1,
            _ => 1,
        };
        // A long pause or another weapon's data ID starts the series anew.
        if (startTime - LastAttackEndTime > animationResetDelay || animActionDataId != _lastAttackDataId)
            _lastAttackAnimationIndex = 0;
        var index = _lastAttackAnimationIndex++;
        if (!doNotRandomAnimation)
            index = GenericUtils.RandomInt(seed, 0, count);
        if (_lastAttackAnimationIndex >= count)
            _lastAttackAnimationIndex = 0;
        _lastAttackDataId = animActionDataId;
        return index;
    }
}
