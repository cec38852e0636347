namespace Torvane;

/// <summary>Nobody shoots or strikes at trunks: who can't hit from where he stands comes closer, and in automatic play so does who keeps missing.</summary>
public partial class BrevantCharacterController
{
    private const float Respect = 8; // metres, from who strikes back; nearer she would be the next whom he strikes
    private const float TimeToDraw = 0.4f;
    private const float HalfOfFoe = 1; // metres

    private readonly MissedShots _misses = new();
    private readonly WayRound _wayRound = new();
    private readonly StepToFreeLine _stepToFreeLine = new();
    private int _waitsInFrame = -1;

    private Predicate<Vector3> IsShunned => field ??= IsBeforeMark;

    private Predicate<Vector3> IsTooRisky => field ??= IsAmongFoes;

    protected override float FindSureReach(IDamageableEntity target, DamageInfo damageInfo, float reach)
    {
        if (damageInfo.damageType is not (DamageType.Missile or DamageType.Raycast))
            return StepsAround(target, damageInfo) ? 0 : reach;
        _misses.Count(target, EntityTransform.Position, PlayingCharacterEntity!.MovementState.HasFlag(MovementState.Forward));
        var foe = target.Entity as BaseCharacterEntity;
        if (_stepToFreeLine.IsFor(foe) && _stepToFreeLine.FindGoal(PlayingCharacterEntity) is not null)
            return 0;
        if (!IsBehindWall(target))
        {
            _wayRound.NeedNone();
        }
        else if (foe is not null && !autoCombat && IsComing(foe) && foe.MovementState.HasFlag(MovementState.Forward))
        {
            // He comes out from behind it himself: nobody runs to meet him, and the bow is drawn by then. Another archer has no need to.
            _wayRound.NeedNone();
            _waitsInFrame = Time.Frame;
            return IsBehindWall(target, soon: TimeToDraw) ? 0 : reach;
        }
        else if (foe is not null && !autoCombat && !autoHarvest && IsInReach(foe, reach) && (StepAsideFor(foe) || !IsWorthAWay(foe) || KeepsPlaceBefore(foe)))
        {
            _waitsInFrame = Time.Frame;
            if (_stepToFreeLine.IsHopeless && !IsFoughtBy(foe)) // who fights him may still come out from behind it
                GiveUpShot();
            return 0;
        }
        else if (foe is not null && KeepsPlaceBefore(foe))
            return reach;
        else if (_wayRound.MayBeFound(EntityTransform.Position) || autoCombat)
            _wayRound.GoOn();
        if (!_wayRound.IsSought && IsBeforeMark(target.Entity.EntityTransform.Position))
            return reach; // and shoots meanwhile
        if (_wayRound.GoesOn)
            return foe is not null && !autoCombat && !IsWorthAWay(foe) ? MathF.Min(reach, Respect) : 0;
        return autoCombat ? MathF.Min(reach, _misses.SureReach) : reach;
    }

    // Game flees, and whoever fights a friend is busy.
    private bool IsWorthAWay(BaseCharacterEntity foe) => IsHarmless(foe) || IsHuntingFriend(foe);

    private bool StepAsideFor(BaseCharacterEntity foe) =>
        _stepToFreeLine.Find(PlayingCharacterEntity!, _isLeftHandAttacking, foe, IsComing(foe), IsShunned, IsWorthAWay(foe) || KeepsPlaceBefore(foe) ? null : IsTooRisky);

    // Nearer to whom he shoots at than a bow needs, or where another one would notice him.
    private bool IsAmongFoes(Vector3 place)
    {
        foreach (var beast in EnemyEntityDetector.monsters)
        {
            if (!beast.Exists() || beast.IsHideOrDead() || IsHarmless(beast))
                continue;
            var (there, away) = (beast.EntityTransform.Position, beast == TargetGameEntity ? Respect : beast.CharacterDatabase.VisualRange);
            if (Vector3.Distance(place, there) is var distance && distance < away && distance < Vector3.Distance(EntityTransform.Position, there))
                return true;
        }
        return false;
    }

    private void GiveUpShot()
    {
        if (_stepToFreeLine.IsToBeTold() || _queueUsingSkill.skill is not null)
            ClientGenericActions.Tell(LocalizeManager.Instance.GetText("TEXT_NO_FREE_LINE"));
        EndWaitingSkill();
        _isFollowingTarget &= IsAttackHeld;
    }

    private bool StepsAround(IDamageableEntity target, DamageInfo blow)
    {
        if (blow.damageType == DamageType.Melee && IsSheltered(target.Entity))
            _wayRound.GoOn();
        return _wayRound.GoesOn;
    }

    private bool IsSheltered(BaseGameEntity foe) => IsWithin(foe, CloseFight) && Shelter.IsBetween(PlayingCharacterEntity!, foe);

    // His foe may have run behind it while the bow was drawn. What just flew past that one, or was somebody else's, needs no word.
    private void TellOfObstacle(HarvestableEntity obstacle)
    {
        if (autoCombat || SelectedGameEntity is not BaseCharacterEntity foe || foe.IsDead()
            || obstacle.latestArrow is not { IsFresh: true } arrow || arrow.Shooter.ObjectId != PlayingCharacterEntity!.ObjectId)
            return;
        var way = foe.OpponentAimTransform.Position - arrow.Place;
        if (Vector3.Dot(way, arrow.Way) > 0 && Vector3.Cross(way, arrow.Way).Length() < HalfOfFoe)
            ClientGenericActions.Tell(TextFormat.Format(LocalizeManager.Instance.GetText("TEXT_IN_ARROWS_WAY"), obstacle.Harvestable.Title));
    }

    /// <summary>Or behind a trunk, or a tree that can be felled: whatever stops arrows.</summary>
    /// <param name="mustBeSeen">A tree beside the archer stops no arrow, but hides him, and so does another beast.</param>
    /// <param name="soon">So many seconds from now, if he runs on.</param>
    /// <param name="isForHimAlone">Another beast before him would take the arrow.</param>
    private bool IsBehindWall(IDamageableEntity target, bool mustBeSeen = false, float soon = 0, bool isForHimAlone = false)
    {
        var archer = PlayingCharacterEntity!;
        var place = target.OpponentAimTransform.Position;
        if (target.Entity == _aimed.Entity)
            place = _aimed.FindMeetingPlace(archer, _isLeftHandAttacking, place, soon);
        // Not from the weapon itself: the hand isn't there yet where it shoots from.
        return LineOfFire.FindStart(archer, _isLeftHandAttacking, archer.MissileDamageTransform.Position, place, target, mustBeSeen, isForHimAlone) is null;
    }
}
