/*
 * Carries one skill at a time from request to recovery. UseSkill and UseSkillItem leave a checked
 * request in _clientState on an owner's client that isn't the server; where the server controls
 * the character they go straight on to the server's handling. UseSkillRoutine then copies the
 * request into _simulateState, books cooldown and cost, sets the times and waits through cast,
 * animation, trigger points and recovery. Each trigger point passes through Trigger and, where the
 * character is controlled, ApplySkillUsing, which raises _hasTakenEffect. That flag decides what
 * an interruption gives back, so the usage must be booked before anything can call GiveBack.
 */
namespace Torvane;

/// <summary>
/// Skills, learnt or cast through an item. They cool down and cost from the moment in which the cast begins, but whoever is
/// interrupted before anything came of it gets that back; an item is used up after its last trigger point.
/// </summary>
public partial class DefaultCharacterUseSkillComponent : HittingComponent, ICharacterUseSkillComponent
{
    // A bad line delivers at once what was done one after another: a shot, and the roll after it.
    private const double LongestEarly = 0.6;

    // Until a blade lands, and until an arrow is drawn and has flown. With more than that, openings would never end.
    private const float TimeToStrike = 0.6f;
    private const float TimeToShoot = 1.3f;

    /// <summary>
    /// Begun in UseSkillRoutine only where somebody else controls the character; there the effects
    /// wait for word from the one who does.
    /// </summary>
    private readonly ActionTriggers<UseSkillState> _triggers;
    /// <summary>
    /// There is one place for requests, so an interruption replaces a skill that still waits here.
    /// </summary>
    private UseSkillState? _clientState;
    /// <summary>
    /// While anything waits here, InterruptCastingSkill adds no interruption.
    /// </summary>
    private UseSkillState? _serverState;
    /// <summary>
    /// The skill under way, or null; the UsingSkill properties fall back to 0 or default without
    /// it.
    /// </summary>
    private UseSkillState? _simulateState;
    /// <summary>
    /// Lowered when a skill begins and raised by its first effect. From then on an interruption
    /// gives nothing back.
    /// </summary>
    private bool _hasTakenEffect;
    /// <summary>
    /// When the recovery that this skill cut short would have been over; 0 for those who only
    /// watch.
    /// </summary>
    private double _recoversAt;
    /// <summary>
    /// EntityUpdate offers it to TryEarlyRoll in each update for as long as it is set.
    /// </summary>
    private (double Time, long PeerTimestamp, UseSkillState State)? _earlyRoll;

    public DefaultCharacterUseSkillComponent() => _triggers = new ActionTriggers<UseSkillState>(ApplyTrigger);

    public BaseSkill? UsingSkill => _simulateState?.Skill;

    public int UsingSkillLevel => _simulateState?.SkillLevel ?? 0;

    public AimPosition UsingSkillAim => _simulateState?.AimPosition ?? default;

    public uint UsingSkillTarget => _simulateState?.TargetObjectId ?? 0;

    public bool IsUsingSkill => _simulateState is not null;

    /// <summary>
    /// Whoever controls the character goes by LetsGoAt: with 10.0 this is true until 9.9, as the
    /// last 0.1 seconds count as letting go. The others go by whether a trigger is known.
    /// </summary>
    public override bool IsDrawing => IsUsingSkill && IsArrowHeld(_triggers.IsAnyKnown);

    public bool IsCastingSkillCanBeInterrupted { get; protected set; }

    public bool IsCastingSkillInterrupted { get; protected set; }

    public float CastingSkillDuration { get; protected set; }

    public float CastingSkillCountDown { get; protected set; }

    /// <summary>
    /// So long ago that before the first skill no comparison with the present finds one that has
    /// just ended.
    /// </summary>
    public double LastUseSkillEndTime { get; protected set; } = double.NegativeInfinity;

    public float MoveSpeedRateWhileUsingSkill { get; protected set; }

    public MovementRestriction MovementRestrictionWhileUsingSkill { get; protected set; }

    public float UseSkillTotalDuration { get => _totalDuration; set => _totalDuration = value; }

    public float[] UseSkillTriggerDurations { get => _triggerDurations; set => _triggerDurations = value; }

    public override void EntityUpdate()
    {
        // Only counts down what is shown of the cast and may end a little below 0; the cast itself
        // is timed by WaitFor in UseSkillRoutine.
        if (CastingSkillCountDown > 0)
            CastingSkillCountDown -= Time.UnscaledDelta;
        if (_earlyRoll is { } roll)
            TryEarlyRoll(roll);
    }

    public virtual void CancelSkill() => CancelAll();

    /// <summary>
    /// Forgets the skill but doesn't stop its routine; CancelSkill is for that.
    /// </summary>
    public virtual void ClearUseSkillStates() => _simulateState = null;

    protected override void Forget()
    {
        _clientState = _serverState = null;
        _earlyRoll = null;
        ClearUseSkillStates();
    }

    protected override void CountAsEnded(double time)
    {
        // The end can only move forward in time: an end at 12 becomes 10 if the time is 10, but an
        // end at 8 stays.
        LastUseSkillEndTime = Math.Min(LastUseSkillEndTime, time);
        _triggers.Reach(byte.MaxValue); // the next skill takes its place
    }

    /// <summary>
    /// Ends the triggers too, which PutArrowBack avoids by calling the base alone.
    /// </summary>
    protected override void CancelAll()
    {
        base.CancelAll();
        _triggers.End();
    }

    protected virtual void SetUseSkillActionStates(AnimActionType animActionType, int animActionDataId, UseSkillState simulateState)
    {
        ClearUseSkillStates();
        AnimActionType = animActionType;
        AnimActionDataId = animActionDataId;
        _simulateState = simulateState;
    }

    public virtual void UseSkill(int dataId, bool isLeftHand, uint targetObjectId, AimPosition aimPosition)
    {
        if (IsOwnerClient && !IsServer)
        {
            // A refused skill leaves an earlier request as it was, and the reason is dropped
            // without a message, unlike in UseSkillItem.
            if (Entity.ValidateSkillToUse(dataId, isLeftHand, targetObjectId, out var skill, out var skillLevel, out _))
                _clientState = MakeState(skill, skillLevel, isLeftHand, targetObjectId, aimPosition);
        }
        else if (IsOwnerClientOrOwnedByServer)
        {
            // No message from a peer began this, so there is no timestamp to pass on.
            ProceedUseSkillStateAtServer(0, dataId, isLeftHand, targetObjectId, aimPosition);
        }
    }

    public virtual void UseSkillItem(int itemIndex, bool isLeftHand, uint targetObjectId, AimPosition aimPosition)
    {
        if (IsOwnerClient && !IsServer)
        {
            if (!Entity.ValidateSkillItemToUse(
                    itemIndex, isLeftHand, targetObjectId, out var item, out var skill, out var skillLevel, out var gameMessage))
            {
                ClientGenericActions.ClientReceiveGameMessage(gameMessage);
                return;
            }
            // Set only after the check, so that a refused item doesn't count as used.
            Entity.LastUseItemTime = Time.UnscaledNow;
            // MakeState knows nothing of items, and the state is a struct, so these fields must be
            // filled in before it is copied to _clientState. UseSkillRoutine and GiveBack go by
            // ItemDataId, not by UseItem.
            var state = MakeState(skill, skillLevel, isLeftHand, targetObjectId, aimPosition);
            (state.UseItem, state.ItemIndex, state.ItemDataId) = (true, itemIndex, item!.DataId);
            _clientState = state;
        }
        else if (IsOwnerClientOrOwnedByServer)
        {
            ProceedUseSkillItemStateAtServer(0, itemIndex, isLeftHand, targetObjectId, aimPosition);
        }
    }

    public virtual void InterruptCastingSkill()
    {
        if (!IsServer)
        {
            // A client only asks; the server decides below whether the cast really ends.
            _clientState = new UseSkillState { IsInterrupted = true };
            return;
        }
        // A skill asked for but not begun is dropped if skills are disallowed. That also empties
        // _serverState, so the same call can go on to interrupt the skill under way.
        if (_serverState is { IsInterrupted: false } && Entity.GetCaches().DisallowUseSkill)
            _serverState = null;
        // The skill may be over, and the next one asked for.
        if (!IsUsingSkill || IsCastingSkillInterrupted || _serverState is not null)
            return;
        // Whoever is stunned casts nothing.
        var isPrevented = UsingSkill is HeavyBlow blow ? blow.IsPrevented(Entity) : Entity.GetCaches().DisallowUseSkill && !_hasTakenEffect;
        // A skill that allows it can be interrupted at any time. Any other ends only if it is
        // prevented, which for all but a HeavyBlow means before its first effect.
        if (!IsCastingSkillCanBeInterrupted && !isPrevented)
            return;
        // Raised at once, although the interruption itself still waits in _serverState: Trigger
        // looks at it, so a trigger point reached in between does nothing.
        IsCastingSkillInterrupted = true;
        _serverState = new UseSkillState { IsInterrupted = true };
    }

    /// <summary>Also before it is drawn. What the skill has cut short takes its time all the same.</summary>
    public override void PutArrowBack()
    {
        if (IsServer && _simulateState is { } state)
            GiveBack(state);
        base.CancelAll(); // triggers of the next skill may be known already
        // With _recoversAt at 12 and the time at 10.5 the end is 12; with _recoversAt at 9 it is
        // 10.5. Putting the arrow back is thus no way round an earlier recovery.
        LastUseSkillEndTime = Math.Max(_recoversAt, Time.UnscaledNow);
        new ActionModels(Entity).StopAll();
    }

    protected virtual void ProceedUseSkillInterruptedState()
    {
        IsCastingSkillInterrupted = true;
        CastingSkillDuration = CastingSkillCountDown = 0;
        // A HeavyBlow gets nothing back and shows no message, even if it had no effect yet.
        if (!_hasTakenEffect && _simulateState is { Skill: not HeavyBlow } state)
        {
            if (IsServer)
                GiveBack(state);
            if (IsOwnerClient)
                ClientGenericActions.ClientReceiveGameMessage(UITextKeys.UI_ERROR_SKILL_WAS_INTERRUPTED);
        }
        // Kept before CancelSkill, because the skill is needed below and cancelling may clear
        // _simulateState.
        var ended = IsServer && !_hasTakenEffect ? _simulateState : null;
        CancelSkill();
        new ActionModels(Entity).StopAll();
        // The caster himself is put off balance, at the level of the skill he lost. A HeavyBlow
        // that has a next one is spared.
        if (ended is { Skill: { offBalance: { } effect } and not HeavyBlow { next: not null }, SkillLevel: var level })
            Entity.ApplyBuff(effect.DataId, BuffType.StatusEffect, level, Entity.GetInfo(), null);
    }

    /// <summary>
    /// Finds the usage in the same way as UseSkillRoutine booked it: under the item if there was
    /// one, else under the skill.
    /// </summary>
    private void GiveBack(UseSkillState state)
    {
        var index = state.ItemDataId is { } item
            ? Entity.IndexOfSkillUsage(SkillUsageType.UsableItem, item)
            : Entity.IndexOfSkillUsage(SkillUsageType.Skill, state.Skill!.DataId);
        // Nothing is booked, for instance because it was given back already, so a second call
        // changes nothing.
        if (index < 0)
            return;
        // The entry itself returns the cost, so this comes before its removal, which ends the
        // cooldown.
        Entity.SkillUsages[index].GiveBack(Entity, state.SkillLevel);
        Entity.SkillUsages.RemoveAt(index);
    }

    protected virtual void AddOrUpdateSkillUsage(SkillUsageType type, int dataId, int skillLevel)
    {
        var index = Entity.IndexOfSkillUsage(type, dataId);
        // An entry for the same type and id is used again and not doubled, as GiveBack removes
        // just one.
        var usage = index < 0 ? CharacterSkillUsage.Create(type, dataId) : Entity.SkillUsages[index];
        usage.Use(Entity, skillLevel);
        if (index < 0)
            Entity.SkillUsages.Add(usage);
        else
            Entity.SkillUsages[index] = usage;
    }

    protected virtual async Task UseSkillRoutine(long peerTimestamp, UseSkillState simulateState)
    {
        var isWatching = !IsServer && !IsOwnerClient;
        // Without a seed of its own the skill takes one from the timestamp, so that whoever knows
        // the same timestamp picks the same animation.
        var seed = simulateState.SimulateSeed ?? GetSimulateSeed(peerTimestamp);
        // Must come before SetUseSkillActionStates, which stores a copy of the struct; later the
        // seed would be missing from _simulateState.
        simulateState.SimulateSeed = seed;
        var skill = simulateState.Skill!;
        var skillLevel = simulateState.SkillLevel;
        var isLeftHand = simulateState.IsLeftHand;
        var recoversAt = isWatching ? 0 : Entity.EndRecovery(skill);
        // For an attack that starts at 10.0 while the last action recovers at 10.4, owed is 0.4;
        // had that been over at 9.8, it would be 0.
        var startTime = GetStartTime(simulateState.Delay);
        // A roll or a shield takes its time anyway; a blow on top of another pays for what it cut short.
        var owed = skill.IsAttack ? Math.Max(0, recoversAt - startTime) : 0;
        // The hand is passed by reference and may change, so what follows uses isLeftHand and not
        // the one in simulateState.
        Entity.GetUsingSkillData(skill, ref isLeftHand, out var animActionType, out var animActionDataId, out var weapon);
        Entity.GetRandomAnimationData(
            animActionType, animActionDataId, seed, out var animationIndex, out var animSpeedRate, out _triggerDurations, out _totalDuration);
        SetUseSkillActionStates(animActionType, animActionDataId, simulateState);
        if (IsServer)
        {
            // An item cools down under its own id, apart from the same skill when learnt.
            if (simulateState.ItemDataId is { } usedItem)
                AddOrUpdateSkillUsage(SkillUsageType.UsableItem, usedItem, skillLevel);
            else
                AddOrUpdateSkillUsage(SkillUsageType.Skill, skill.DataId, skillLevel);
            Entity.SkillAndBuffComponent.OnUseSkill();
        }
        var weaponItem = weapon.GetWeaponItem();
        var damageAmounts = skill.GetAttackDamages(Entity, skillLevel, isLeftHand);
        MoveSpeedRateWhileUsingSkill = skill.moveSpeedRateWhileUsingSkill;
        MovementRestrictionWhileUsingSkill = skill.movementRestrictionWhileUsingSkill;
        var speed = skill.LimitPace(animSpeedRate * Entity.GetAnimSpeedRate(animActionType), _triggerDurations);
        IsCastingSkillCanBeInterrupted = skill.canBeInterruptedWhileCasting;
        IsCastingSkillInterrupted = _hasTakenEffect = false;
        _recoversAt = recoversAt;
        var castDuration = skill.GetCastDuration(skillLevel);
        CastingSkillDuration = CastingSkillCountDown = castDuration;
        // Start 10, cast 1, animation 1.2 at speed 1.5 and 0.4 owed make 10 + 1 + 0.8 + 0.4 =
        // 12.2. Speed shortens the animation but not the cast, and a negative total means that the
        // length isn't known yet.
        LastUseSkillEndTime = Math.Max(
            recoversAt, startTime + castDuration + (_totalDuration >= 0 ? _totalDuration / speed : DEFAULT_TOTAL_DURATION) + owed);
        // Start 10, cast 1 and a first trigger at 0.6 with speed 1.5 make 11.4. A roll, or a skill
        // without known triggers, can't be taken back.
        LetsGoAt = skill is not DodgeRollSkill && _triggerDurations is [var draw, ..] ? startTime + castDuration + draw / speed : double.NegativeInfinity;
        // At least one trigger is expected, even if the durations aren't known yet. Watchers pass
        // no seed.
        if (!IsOwnerClientOrOwnedByServer)
            _triggers.Begin(simulateState, isWatching ? null : seed, Math.Max(1, _triggerDurations?.Length ?? 0), isTimed: IsServer);

        // Nothing above waits, so all times and properties are set before the first pause.
        await Carry(
            async token =>
            {
                var models = new ActionModels(Entity);
                if (IsClient)
                    models.PlayEffects(skill.skillCastEffects);
                // Time until the first trigger point: a cast of 1 and a trigger at 0.6 with speed
                // 1.5 give 1.4.
                var windUp = castDuration + (_triggerDurations is [var first, ..] ? first / speed : 0);
                skill.WindUp(Entity, skillLevel, simulateState.TargetObjectId, simulateState.AimPosition, windUp);
                if (castDuration > 0)
                {
                    ExpectTriggers(castDuration, speed);
                    models.PlayCast(skill.DataId, castDuration);
                    await WaitFor(castDuration, 1, token);
                }
                if (IsClient)
                    models.PlayEffects(skill.skillActivateEffects);
                models.PlayAction(animActionType, animActionDataId, animationIndex, speed);
                // Sets the end anew from the length it is told. From here on the trigger durations
                // are taken as known.
                var remaining = await WaitForAnimation(
                    total => LastUseSkillEndTime = startTime + castDuration + total / speed + owed, token);
                // Must be ready before the first trigger, since OnAttackOriginPrepared adds the
                // origins of the shots under the same seed.
                if (Entity.IsOwnedByDistantPlayer && skill.IsAttack && skill.TryGetDamageInfo(Entity, isLeftHand, out var damageInfo))
                    CurrentGameManager.HitRegistrationManager.PrepareHitRegValidatation(
                        Entity, seed, _triggerDurations, 0, damageInfo, damageAmounts, weapon, skill, skillLevel);
                remaining = await RunTriggers(
                    _triggerDurations!,
                    remaining,
                    speed,
                    triggerIndex =>
                    {
                        if (IsClient && animActionType is AnimActionType.AttackRightHand or AnimActionType.AttackLeftHand)
                            models.PlayLaunch(isLeftHand, weaponItem);
                        Trigger(simulateState, isLeftHand, weapon, seed, triggerIndex, damageAmounts);
                        _triggers.Reach(triggerIndex);
                    },
                    token
                );
                // Whoever is cancelled before this still has the item, so GiveBack needn't return
                // one.
                if (IsServer && simulateState.ItemDataId is { } itemDataId && Entity.DecreaseItems(itemDataId, 1))
                    Entity.FillEmptySlots();
                if (remaining > 0)
                    await WaitFor(remaining, speed, token);
                // The whole debt counts from now, as the old recovery has usually run out during
                // the animation.
                if (owed > 0)
                    recoversAt = Time.UnscaledNow + owed;
                // A roll or a shield waits only for what is left: 0.5 seconds if recovery ends at
                // 12 and it is 11.5.
                if (recoversAt > Time.UnscaledNow)
                    await WaitFor((float)(recoversAt - Time.UnscaledNow), 1, token);
            },
            () => LastUseSkillEndTime = Time.UnscaledNow,
            ClearUseSkillStates
        );
    }

    private void Trigger(
        UseSkillState state,
        bool isLeftHand,
        CharacterItem weapon,
        int seed,
        byte triggerIndex,
        Dictionary<DamageElement, MinMaxFloat> damageAmounts
    )
    {
        if (IsServer && IsCastingSkillInterrupted)
            return; // the others are about to hear of it
        var skill = state.Skill!;
        // A HeavyBlow goes where it was aimed at the start, even if the character has turned
        // since.
        var aim = skill is HeavyBlow || IsAimKept(skill, state.AimPosition) ? state.AimPosition : Entity.AimPosition;
        Entity.OnUseSkillRoutine(skill, state.SkillLevel, isLeftHand, weapon, seed, triggerIndex, damageAmounts, state.TargetObjectId, aim);
        // Elsewhere only OnUseSkillRoutine runs here; the effect comes through ApplyTrigger.
        if (!IsOwnerClientOrOwnedByServer)
            return;
        CallAllSimulateActionTrigger(new SimulateActionTriggerData { simulateSeed = seed, triggerIndex = triggerIndex, aimPosition = aim });
        ApplySkillUsing(skill, state.SkillLevel, isLeftHand, weapon, seed, triggerIndex, damageAmounts, state.TargetObjectId, aim);
    }

    /// <summary>Else each trigger goes to where the character aims by then.</summary>
    protected virtual bool IsAimKept(BaseSkill skill, AimPosition aimPosition) =>
        skill.HasCustomAimControls() && aimPosition.type == AimPositionType.Position;

    protected virtual void ApplySkillUsing(
        BaseSkill skill,
        int skillLevel,
        bool isLeftHand,
        CharacterItem weapon,
        int simulateSeed,
        byte triggerIndex,
        Dictionary<DamageElement, MinMaxFloat> damageAmounts,
        uint targetObjectId,
        AimPosition aimPosition
    )
    {
        // Raised before the call, so that whatever the skill sets off already finds it in effect.
        _hasTakenEffect = true;
        skill.ApplySkill(
            Entity,
            skillLevel,
            isLeftHand,
            weapon,
            simulateSeed,
            triggerIndex,
            damageAmounts,
            targetObjectId,
            aimPosition,
            OnAttackOriginPrepared,
            OnAttackHit
        );
    }

    /// <summary>
    /// Seed, delay and item stay empty, for the caller or the routine to fill in.
    /// </summary>
    private static UseSkillState MakeState(BaseSkill? skill, int skillLevel, bool isLeftHand, uint targetObjectId, AimPosition aimPosition) =>
        new()
        {
            Skill = skill,
            SkillLevel = skillLevel,
            IsLeftHand = isLeftHand,
            TargetObjectId = targetObjectId,
            AimPosition = aimPosition,
        };
}
