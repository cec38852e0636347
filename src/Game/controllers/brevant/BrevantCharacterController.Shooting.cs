using Engine.Net;
using Engine.Space;

namespace Torvane;

/// <summary>Nobody shoots or strikes at trunks: who can't hit from where he stands comes closer, and in automatic play so does who keeps missing.</summary>
public partial class BrevantCharacterController
{
    private const double LongestSearch = 1.2;
    private const float LeastWay = 0.5f;

    // Who shoots as soon as he sees the target hits the bark.
    private const double StepBeyondTrunk = 0.25;
    private const float Respect = 8; // metres, from who strikes back; nearer she would be the next whom he strikes
    private const float TimeToDraw = 0.4f;
    private const float HalfOfFoe = 1; // metres

    private static readonly float[] lifts = [0.35f, 0.7f]; // metres above the shoulders

    private readonly Hit[] _obstacles = new Hit[16];
    private readonly MissedShots _misses = new();
    private int _waitsInFrame = -1;
    private double _obstructedUntil;
    private double _obstructedSince;
    private Vector3 _obstructedFrom = Nowhere;

    protected override float FindSureReach(IDamageableEntity target, DamageInfo damageInfo, float reach)
    {
        if (damageInfo.damageType is not (DamageType.Missile or DamageType.Raycast))
            return StepsAround(target, damageInfo) ? 0 : reach;
        _misses.Count(target, EntityTransform.Position, PlayingCharacterEntity!.MovementState.HasFlag(MovementState.Forward));
        var foe = target.Entity as BaseCharacterEntity;
        if (IsSteppingAside && foe == _hidden)
            return 0;
        if (!IsBehindWall(target))
        {
            _obstructedFrom = Nowhere;
        }
        else if (foe is not null && !autoCombat && IsComing(foe) && foe.MovementState.HasFlag(MovementState.Forward))
        {
            // He comes out from behind it himself: nobody runs to meet him, and the bow is drawn by then. Another archer has no need to.
            (_obstructedFrom, _waitsInFrame) = (Nowhere, Time.Frame);
            return IsBehindWall(target, soon: TimeToDraw) ? 0 : reach;
        }
        else if (foe is not null && !autoCombat && !autoHarvest && IsInReach(foe, reach) && (StepAsideFor(foe) || !IsHarmless(foe) || KeepsPlaceBefore(foe)))
        {
            _waitsInFrame = Time.Frame;
            if (!IsSteppingAside)
                TellOfNoLine(foe);
            return 0;
        }
        else if (foe is not null && KeepsPlaceBefore(foe))
            return reach;
        else if (IsWayRound())
            _obstructedUntil = Time.Now + StepBeyondTrunk;
        if (_obstructedFrom == Nowhere && IsBeforeMark(target.Entity.EntityTransform.Position))
            return reach; // and shoots meanwhile
        if (Time.Now < _obstructedUntil)
            return foe is not null && !autoCombat && !IsHarmless(foe) ? MathF.Min(reach, Respect) : 0;
        return autoCombat ? MathF.Min(reach, _misses.SureReach) : reach;
    }

    // Until he stands well beside the trunk, or the next step of his foe would hide that one again.
    private bool StepsAround(IDamageableEntity target, DamageInfo blow)
    {
        if (blow.damageType == DamageType.Melee && IsSheltered(target.Entity))
            _obstructedUntil = Time.Now + StepBeyondTrunk;
        return Time.Now < _obstructedUntil;
    }

    private bool IsSheltered(BaseGameEntity foe) => IsWithin(foe, CloseFight) && Shelter.IsBetween(PlayingCharacterEntity!, foe);

    // Who has stood there for a moment all the same finds none, and shoots.
    private bool IsWayRound()
    {
        var place = EntityTransform.Position;
        if (!(Vector3.Distance(place, _obstructedFrom) < LeastWay))
            (_obstructedFrom, _obstructedSince) = (place, Time.Now);
        return autoCombat || Time.Now - _obstructedSince < LongestSearch;
    }

    // His foe may have run behind it while the bow was drawn. What just flew past that one, or was somebody else's, needs no word.
    private void TellOfObstacle(HarvestableEntity obstacle)
    {
        if (autoCombat || SelectedGameEntity is not BaseCharacterEntity foe || foe.IsDead()
            || obstacle.latestArrow is not { IsFresh: true } arrow || arrow.Shooter.ObjectId != PlayingCharacterEntity!.ObjectId)
            return;
        var way = foe.OpponentAimTransform.Position - arrow.Place;
        if (Vector3.Dot(way, arrow.Way) > 0 && Vector3.Cross(way, arrow.Way).Length() < HalfOfFoe)
            Tell(TextFormat.Format(LocalizeManager.Instance.GetText("TEXT_IN_ARROWS_WAY"), obstacle.Harvestable.Title));
    }

    /// <summary>Or behind a trunk, or a tree that can be felled: whatever stops arrows.</summary>
    /// <param name="mustBeSeen">A tree beside the archer stops no arrow, but hides him, and so does another beast.</param>
    /// <param name="soon">So many seconds from now, if he runs on.</param>
    private bool IsBehindWall(IDamageableEntity target, bool mustBeSeen = false, float soon = 0)
    {
        // Not from the weapon itself: the hand isn't there yet where it shoots from.
        var source = PlayingCharacterEntity!.MissileDamageTransform.Position;
        var place = target.OpponentAimTransform.Position + (target.Entity == _led ? _course * soon : Vector3.Zero);
        return FindFreeStart(source, target.Entity == _led ? FindMeetingPlace(PlayingCharacterEntity, place) : place, target, mustBeSeen) is null;
    }

    // Behind an edge of the ground the bow is raised until the arrow clears it.
    private Vector3? FindFreeStart(Vector3 hand, Vector3 place, IDamageableEntity target, bool mustBeSeen = false)
    {
        if (!IsStopped(hand, place, target, mustBeSeen))
            return hand;
        var shoulders = PlayingCharacterEntity!.MissileDamageTransform.Position.Y;
        foreach (var lift in lifts)
        {
            var start = hand with { Y = shoulders + lift };
            if (!IsStopped(start, place, target, mustBeSeen))
                return start;
        }
        return null;
    }

    private bool IsStopped(Vector3 from, Vector3 place, IDamageableEntity target, bool mustBeSeen)
    {
        var way = place - from;
        Vector3 aim = new CompactDirection(way.Normalized()); // as exact as shots are
        var layers = CurrentGameInstance.MixWithAttackObstacleLayers(
            1 << CurrentGameInstance.buildingLayer | 1 << CurrentGameInstance.harvestableLayer | (mustBeSeen ? 1 << CurrentGameInstance.monsterLayer : 0));
        var count = Physics.Raycast(from, aim.Normalized(), way.Length(), _obstacles, layers);
        var fliesPast = !mustBeSeen && PlayingCharacterEntity!.GetWeaponDamageInfo(ref _isLeftHandAttacking).damageType == DamageType.Missile;
        for (var i = 0; i < count; i++)
        {
            if (IsStoppingShots(_obstacles[i].GameObject, target) && !(fliesPast && MissileDamageEntity.IsOwnCover(_obstacles[i].GameObject, PlayingCharacterEntity!.GetInfo(), _obstacles[i].Point)))
                return true;
        }
        return false;
    }

    private bool IsStoppingShots(GameObject obstacle, IDamageableEntity target)
    {
        if (obstacle.TryGet<IUnHittable>(out _))
            return false;
        return obstacle.TryGet<DamageableHitBox>(out var part)
            ? part.Entity != target.Entity && !part.IsDead() && part.CanReceiveDamageFrom(PlayingCharacterEntity!.GetInfo())
            : !CurrentGameInstance.IsDamageableLayer(obstacle.Layer);
    }
}
