/*
 * Carries a monster through a fight, one action at a time. UpdateAttackEnemy first rules out
 * targets that are lost, dead, sheltered or not to be hurt, then stands still while a heavy blow
 * winds up or a daze lasts. After that ChooseAction picks a skill or a common blow, further
 * updates walk up and turn, and Act carries it out and clears the choice. Reach and aim are
 * measured by the chosen action, so it has to be settled first. The target's HuntersTurn is shared
 * by those who hunt it: Act asks it before a blow and tells it afterwards.
 */
using Engine.Space;

namespace Torvane;

// One action after the other: chosen, walked up to, aimed and carried out.
public partial class MonsterActivityComponent
{
    /// <summary>
    /// Degrees. TurnTo reports success below this, and only then does Act run.
    /// </summary>
    private const float FacingTolerance = 15;
    private const float PauseAfterMiss = 1;
    private const float PauseAfterFlight = 0.4f; // whoever only runs on hasn't won much
    private const float TurnWhileStriking = 0.02f; // of its usual speed, so that a step aside is enough

    private const double LongestIntent = 0.3; // his prey may have got away meanwhile, and something else suits now
    private const double Detour = 0.5; // from some steps farther on the way may be free
    private const float SomeSteps = 5;
    private const float ImpatienceAtLedge = 3; // nobody stands there for long and is shot at

    /// <summary>
    /// Null while _alreadySetActionState is set means that a common blow is chosen, not that
    /// nothing is.
    /// </summary>
    private BaseSkill? _queueSkill;
    private int _queueSkillLevel;
    private bool _alreadySetActionState;
    private bool _isLeftHandAttacking;
    /// <summary>
    /// Set by Act when an attack has really begun, and taken back by HasMissed, so each blow is
    /// judged once.
    /// </summary>
    private bool _hasStruck;
    /// <summary>
    /// A direction from the monster and not a place. It is held through the whole wind-up, so that
    /// the blow lands where it was aimed.
    /// </summary>
    private Vector3 _strikesTowards;
    private double _choosesAgainAt;

    /// <summary>Whether it is busy with its target.</summary>
    public bool UpdateAttackEnemy(float deltaTime, Vector3 currentPosition)
    {
        if (HasLostTarget && TurnToWhoIsLeft())
            return true;
        // A monster that does no harm gets no further than this, even with a target.
        if (Entity.Characteristic == MonsterCharacteristic.NoHarm || !Entity.TryGetTargetEntity(out DamageableEntity? target))
        {
            ClearActionState();
            UpdateMoveBackToSpawnPointActivity(deltaTime);
            return false;
        }
        // A dead target isn't always the end: while it stays with him it looks for other enemies
        // and still counts as busy.
        if (target.IsDead() && StaysWith(target))
        {
            UpdateEnemyFindingActivity(deltaTime);
            return true;
        }
        var hasGone = target.IsDead() || HasRisenElsewhere(target);
        // Has to come before the question about the safe area, which would send it home at once.
        // Awaits grants 4 seconds in all, regained at half pace: 2 seconds of waiting take 4 of
        // being within its power to make up for.
        if (!hasGone && Awaits(target, deltaTime))
            return true;
        if (hasGone || target.IsInSafeArea)
        {
            _randomedWanderCountDown = 0;
            UpdateMoveBackToSpawnPointActivity(deltaTime);
            return false;
        }
        // The chosen action goes together with the target, or the next target would inherit it.
        if (target == Entity || target.IsHideOrDead() || !target.CanReceiveDamageFrom(Entity.GetInfo()))
        {
            Entity.SetTargetEntity(null);
            ClearActionState();
            _randomedWanderCountDown = 0;
            return false;
        }
        // Comes before the return below, so that the prey's way is also followed during a wind-up
        // or a daze.
        _preysWay.Watch(target);
        var windsUp = Entity.UseSkillComponent.UsingSkill is HeavyBlow;
        // Being rooted is no reason to stop here: it can still turn and strike from where it
        // stands. The two flags below are only raised in this branch, so they outlast the daze
        // that set them.
        if (windsUp || Entity.CachedData.DisallowMove && !Entity.IsRooted)
        {
            Entity.StopMove();
            if (windsUp)
                TurnTo(_strikesTowards); // and not after its target
            else
                (_isDazed, _wasOpen) = (_isDazed || Entity.IsStunned, _wasOpen || Entity.IsOpen);
            if (Entity.IsStunned)
                EndHealing();
            return true;
        }
        FindFeet(target);
        if (KeepAway(target, currentPosition))
            return true;
        // Choosing takes an update of its own, and the walk begins with the next one. After a miss
        // nothing is chosen in this update.
        if (!Entity.IsPlayingActionAnimation() && !_alreadySetActionState)
        {
            if (!HasMissed(target))
                ChooseAction();
            return true;
        }
        var targetPosition = target.EntityTransform.Position;
        // During a common blow at close quarters it hardly turns: a turning speed of 400 degrees a
        // second becomes 8. If the target runs away, it goes on below and keeps up with it.
        if (IsStriking && !RunsAway(currentPosition, targetPosition))
        {
            Entity.StopMove();
            TurnTo(targetPosition - currentPosition, TurnWhileStriking);
            return true;
        }
        if (Circle(target, currentPosition))
            return true;
        var distance = GetAttackDistance();
        var meetingPlace = FindMeetingPlace(target);
        // Where the target stands there is a body to be touched, so its extent counts. At a place
        // it has yet to reach there is none, and the plain distance from the monster decides.
        var isInReach = meetingPlace == targetPosition
            ? OverlappedEntity(target, GetDamageTransform().Position, targetPosition, distance)
            : Vector3.Distance(currentPosition, meetingPlace) <= distance;
        // Whoever shoots asks for a free line at any distance. Whoever strikes asks about shelter
        // only once the target is in reach.
        var isHidden = IsShooting ? IsHidden(target) : isInReach && Shelter.IsBetween(Entity, target);
        if (isHidden || !isInReach)
        {
            if (Entity.IsRooted)
            {
                Entity.StopMove();
                TurnTo(targetPosition - currentPosition);
                return true;
            }
            // Adds up the time without reach. An agent that stands still on its mesh loses
            // patience three times as fast: 1 second counts as 3. Getting into reach sets it back
            // to 0.
            _followEnemyElasped += _agent is { IsOnMesh: true, Velocity: { X: 0, Z: 0 } } ? deltaTime * ImpatienceAtLedge : deltaTime;
            // Farther off than 5 it may change its mind once the last choice is 0.3 seconds old.
            // Nearer than that it keeps to what it has chosen.
            if (Time.UnscaledNow >= _choosesAgainAt && Vector3.Distance(currentPosition, targetPosition) > SomeSteps)
                ChooseAction();
            // In the last case the greater distance wins: with a reach of 2 and 1.2 for room and
            // stopping it halts at 2. A shooter without a free line counts its reach as 0 and
            // comes on to 1.2.
            if (IsStriking)
                KeepUpWith(target);
            else if (isHidden && !IsShooting)
                SetDestination(targetPosition, 0); // around the trunk
            else // not into whomever it runs up to
                SetDestination(meetingPlace, MathF.Max(isHidden ? 0 : distance, FindRoom(target) + Entity.StoppingDistance));
            return true;
        }
        _followEnemyElasped = 0;
        _hasGivenUpOne = false;
        if (CharacterDatabase.DamageInfo.damageType == DamageType.Melee && IsRunningFrom(currentPosition, targetPosition))
            KeepUpWith(target);
        else
            StandBeside(target, currentPosition);
        // Both have to hold, in reach and facing. Until it has turned far enough it stands there
        // and keeps its choice.
        if (TurnTo(meetingPlace - currentPosition))
            Act(target);
        return true;
    }

    // Whoever shoots comes around what stands between them.
    private bool IsHidden(DamageableEntity target)
    {
        var from = Entity.MissileDamageTransform.Position;
        var way = target.OpponentAimTransform.Position - from;
        var game = CurrentGameInstance;
        // Layers are bits of a mask: numbers 8 and 9 would give 256 and 512, together 768. Trees
        // and buildings are thus added to the usual obstacles.
        var cover = game.MixWithAttackObstacleLayers(1 << game.harvestableLayer | 1 << game.buildingLayer);
        return Physics.Raycast(from, way.Normalized(), way.Length(), out _, cover, Triggers.Ignore);
    }

    private bool IsShooting => CharacterDatabase.DamageInfo.damageType == DamageType.Missile;

    /// <summary>
    /// Only for close combat. A shooter in the middle of an attack goes on to find its place and to
    /// aim.
    /// </summary>
    private bool IsStriking => Entity.IsAttacking && CharacterDatabase.DamageInfo.damageType == DamageType.Melee;

    // Who gets out of the way of a blow wins a moment.
    private bool HasMissed(DamageableEntity target)
    {
        // True only if a blow was struck and met nobody. The caller then leaves out its choice for
        // this update.
        if (!_hasStruck)
            return false;
        _hasStruck = false;
        // A shot isn't judged here, and a blow that has met is no miss. Both just draw breath, and
        // the next action is chosen at once.
        if (CharacterDatabase.DamageInfo.damageType != DamageType.Melee || Entity.AttackComponent is HittingComponent { HasMet: true })
        {
            DrawBreath();
            return false;
        }
        target.CallAllAppendCombatText(CombatAmountType.Miss, HitEffectsSourceType.None, 0, 0);
        // Judged by where both stood as the blow began, for by now the target may be anywhere.
        _pauseCountdown = RunsAway(_struckFrom, _struckAt) ? PauseAfterFlight : PauseAfterMiss;
        if (target is BasePlayerCharacterEntity player && HasSteppedAside(player))
            Open(player);
        return true;
    }

    private void ChooseAction()
    {
        // If TryGoOn succeeds nothing is drawn by chance. Otherwise a draw that fails, or a skill
        // still cooling down, leaves null and level 0: a common blow.
        if (!TryGoOn() && (!CharacterDatabase.RandomSkill(Entity, out _queueSkill, out _queueSkillLevel) || IsCoolingDown(_queueSkill)))
            (_queueSkill, _queueSkillLevel) = (null, 0);
        if (!IsInRow)
        {
            if (_queueSkill is HeavyBlow)
                TurnToNextAttacker();
            BreakThrough();
        }
        _alreadySetActionState = true;
        _choosesAgainAt = Time.UnscaledNow + LongestIntent;
        _isLeftHandAttacking = !_isLeftHandAttacking;
    }

    /// <summary>
    /// Turns a step along the ground and tells whether it faces the direction closely enough. At a
    /// speed of 300, a pace of 1 and a frame of 0.02 seconds it turns 6 degrees: from 90 off to 84,
    /// which is false, and from 20 off to 14, which is true.
    /// </summary>
    private bool TurnTo(Vector3 direction, float pace = 1)
    {
        direction = MapPlane.Along(direction);
        // So short a vector has no direction to turn to, and the caller doesn't act.
        if (direction.LengthSquared() < 1e-10f)
            return false;
        var wanted = Angles.LookRotation(direction);
        if (MapPlane.IsFlat)
        {
            Entity.SetLookRotation(wanted);
            return true;
        }
        var current = Entity.GetLookRotation();
        var angle = Angles.Between(current, wanted);
        // The share of the angle is capped at 1, so it doesn't turn past its aim. An angle of 0 is
        // left out because it would be divided by.
        var turned = angle > 0 ? Angles.Slerp(current, wanted, MathF.Min(1, turnToEnemySpeed * pace * Time.Delta / angle)) : wanted;
        Entity.SetLookRotation(turned);
        return Angles.Between(turned, wanted) < FacingTolerance;
    }

    /// <summary>
    /// An early return leaves the choice as it is, and the next update tries again. Only the end of
    /// the method clears it.
    /// </summary>
    private void Act(DamageableEntity target)
    {
        Entity.AimPosition = Entity.GetAttackAimPosition(ref _isLeftHandAttacking);
        if (Entity.IsPlayingActionAnimation() || IsBreathing)
            return;
        // After a lull of more than 5 seconds this makes a common blow due before the first heavy
        // one. Bosses and shy ones leave that clock alone.
        if (!isShy && !Entity.IsBoss)
            target.HuntersTurn.NoteBeginning();
        if (_queueSkill.Exists())
        {
            var place = (_queueSkill.HasCustomAimControls() ? target.EntityTransform : target.OpponentAimTransform).Position;
            var blow = _queueSkill as HeavyBlow;
            // A heavy blow has to be part of a row or due, and able to reach the place where the
            // prey will be. TryAimAhead comes before CanReach because it sets that place.
            if (IsCoolingDown(_queueSkill) || blow is not null
                && !((IsInRow || IsHeavyBlowDue(target, blow.isForArchers)) && TryAimAhead(blow, _queueSkillLevel, target, out place) && blow.CanReach(Entity, place, _queueSkillLevel)))
            {
                (_queueSkill, _queueSkillLevel) = FindBlowThatLands(target); // or nearer, if a plain one doesn't reach so far
                // The replacement, or a common blow if there is none, isn't struck now. It is
                // walked up to first, and no other choice is made on the way for half a second.
                _choosesAgainAt = Time.UnscaledNow + Detour;
                if (_queueSkill is null)
                    TryFromAnotherSide(target);
                return;
            }
            // Noted before the skill is used, since the updates during the wind-up turn towards
            // it.
            _strikesTowards = place - Entity.EntityTransform.Position;
            var aim = blow?.Aim(Entity, place) ?? AimPosition.CreatePosition(place);
            if (Entity.UseSkill(_queueSkill.DataId, false, target.ObjectId, aim) && blow is not null)
            {
                // Only a heavy blow that has really begun takes the turn. The next is then due
                // after 3.6 seconds at the earliest by the common clock, and a common blow is owed
                // in between.
                target.HuntersTurn.TakeHeavyBlow(Entity.ObjectId);
                _preysWay.Mark(target.EntityTransform.Position);
                _struckLast = target;
                NoteNext(blow);
            }
        }
        else
        {
            // Whoever shoots stands behind those who strike, and would never have his turn.
            var takesTurns = CharacterDatabase.DamageInfo.damageType == DamageType.Melee;
            // Waiting keeps the choice, so it asks again at the next update. It has to: the place
            // of the next in line lapses 0.3 seconds after it last asked.
            if (takesTurns && !target.HuntersTurn.AskForBlow(Entity.ObjectId))
                return;
            var isLeftHand = false;
            _hasStruck = Entity.Attack(ref isLeftHand);
            (_struckFrom, _struckAt) = (Entity.EntityTransform.Position, target.EntityTransform.Position);
            _preysWay.Mark(_struckAt);
            // An attack that didn't begin costs nobody a turn. A shot settles the owed common blow
            // but leaves the order of the strikers alone.
            if (_hasStruck)
                target.HuntersTurn.TakeCommonBlow(Entity.ObjectId, takesTurns);
        }
        // Reached even if the skill or the attack was refused, so the next choice starts afresh
        // and doesn't hang on one that can't be done.
        ClearActionState();
    }

    // Chiefs strike as they like. Whoever is outnumbered follows a mark for one of his foes with one for the next.
    private bool IsHeavyBlowDue(DamageableEntity target, bool isRush = false) =>
        isRush || Entity.IsBoss || IsPressed || IsCornered && _struckLast.Exists() && _struckLast != target ? target.HuntersTurn.IsRushDue : target.HuntersTurn.IsHeavyBlowDue;

    // Among trees there is seldom room to run past somebody, but to leap at him there is.
    private (HeavyBlow? Blow, int Level) FindBlowThatLands(DamageableEntity target)
    {
        // The default is null and level 0, which Act takes as a common blow.
        if (!IsHeavyBlowDue(target))
            return default;
        // The first entry that fits wins, so the order of the list matters. Those bound to a share
        // of health are passed over.
        foreach (var entry in CharacterDatabase.skills)
        {
            if (entry.skill is HeavyBlow blow && entry.useWhenHpRate <= 0 && blow.Suits(Entity)
                && TryAimAhead(blow, entry.level, target, out var place) && blow.CanReach(Entity, place, entry.level))
                return (blow, entry.level);
        }
        return default;
    }

    /// <summary>
    /// Leaves _hasStruck alone, because HasMissed still has to judge the blow after its action is
    /// cleared. The old level does no harm without a skill.
    /// </summary>
    public virtual void ClearActionState()
    {
        _queueSkill = null;
        _alreadySetActionState = _isLeftHandAttacking = false;
    }

    /// <summary>
    /// A skill that isn't an attack is walked up to as far as a common blow would be.
    /// </summary>
    public float GetAttackDistance() =>
        _queueSkill.Exists() && _queueSkill.IsAttack
            ? _queueSkill.GetCastDistance(Entity, _queueSkillLevel, _isLeftHandAttacking)
            : Entity.GetAttackDistance(_isLeftHandAttacking);

    public Transform GetDamageTransform() =>
        _queueSkill.Exists()
            ? _queueSkill.GetApplyTransform(Entity, _isLeftHandAttacking) ?? Entity.EntityTransform
            : CharacterDatabase.DamageInfo.GetDamageTransform(Entity, _isLeftHandAttacking) ?? Entity.EntityTransform;

    /// <summary>
    /// The distance between the two points is tried first. If it is too great the body may still be
    /// near enough: with a reach of 5, a big target whose centre is 6 away can be touched at its
    /// edge.
    /// </summary>
    public virtual bool OverlappedEntity<T>(T entity, Vector3 measuringPosition, Vector3 targetPosition, float distance) where T : BaseGameEntity =>
        Vector3.Distance(measuringPosition, targetPosition) <= distance
        || Entity.FindPhysicFunctions.IsGameEntityInDistance(entity, measuringPosition, distance, false);

    /// <summary>
    /// No skill means a common blow, which doesn't cool down here. A skill does so as long as a
    /// usage of it is listed.
    /// </summary>
    private bool IsCoolingDown(BaseSkill? skill) => skill.Exists() && Entity.IndexOfSkillUsage(SkillUsageType.Skill, skill.DataId) >= 0;
}
