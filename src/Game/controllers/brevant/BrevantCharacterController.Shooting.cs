using Engine.Net;
using Engine.Space;

namespace Torvane;

/// <summary>Nobody shoots at trunks: who can't hit from where he stands comes closer, and so does who keeps missing.</summary>
public partial class BrevantCharacterController
{
    private const float LeastReach = 2;
    private const float CloserAfterMisses = 0.6f;
    private const double LongestMissing = 2.5;
    private const double Pause = 0.3;
    private const double LongestSearch = 1.2;

    // Who shoots as soon as he sees the target hits the bark.
    private const double StepBeyondTrunk = 0.25;

    private readonly Hit[] _obstacles = new Hit[16];
    private BaseGameEntity? _shotAt;
    private int _shotAtHp;
    private float _sureReach;
    private double _missingSince;
    private double _aimedAt;
    private Vector3 _missedFrom;
    private double _obstructedUntil;
    private double _obstructedSince;
    private Vector3 _obstructedFrom = Nowhere;

    protected override float FindSureReach(IDamageableEntity target, DamageInfo damageInfo, float reach)
    {
        if (damageInfo.damageType is not (DamageType.Missile or DamageType.Raycast))
            return reach;
        CountMisses(target);
        if (!IsBehindWall(target))
            _obstructedFrom = Nowhere;
        else if (IsWayRound())
            _obstructedUntil = Time.Now + StepBeyondTrunk;
        if (IsBeforeMark(target.Entity.EntityTransform.Position))
            return reach; // and shoots meanwhile
        return Time.Now < _obstructedUntil ? 0 : MathF.Min(reach, _sureReach);
    }

    // Who has stood there for a moment all the same finds none, and shoots.
    private bool IsWayRound()
    {
        var place = EntityTransform.Position;
        if (!(Vector3.Distance(place, _obstructedFrom) < LeastWay))
            (_obstructedFrom, _obstructedSince) = (place, Time.Now);
        return autoCombat || Time.Now - _obstructedSince < LongestSearch;
    }

    // What runs is gone before the arrow comes, and what is small is hard to hit from afar.
    private void CountMisses(IDamageableEntity target)
    {
        if (target.Entity != _shotAt)
            (_shotAt, _sureReach, _missedFrom, _missingSince) = (target.Entity, float.PositiveInfinity, Nowhere, Time.Now);
        else if (target.CurrentHp < _shotAtHp
            || (PlayingCharacterEntity!.MovementState & MovementState.Forward) != 0
            || Time.Now - _aimedAt > LongestMissing) // nobody misses while he rests
            _missingSince = Time.Now;
        else if (Time.Now - _aimedAt > Pause)
            _missingSince += Time.Now - _aimedAt; // nor while he does something else
        (_shotAtHp, _aimedAt) = (target.CurrentHp, Time.Now);
        if (Time.Now - _missingSince < LongestMissing)
            return;
        // Who couldn't come any closer shoots from where he is.
        var place = EntityTransform.Position;
        _sureReach = Vector3.Distance(place, _missedFrom) < LeastWay
            ? float.PositiveInfinity
            : MathF.Max(LeastReach, Vector3.Distance(place, target.Entity.EntityTransform.Position) * CloserAfterMisses);
        (_missedFrom, _missingSince) = (place, Time.Now);
    }

    /// <summary>Or behind a trunk, or a tree that can be felled: whatever stops arrows.</summary>
    private bool IsBehindWall(IDamageableEntity target)
    {
        // Not from the weapon itself: the hand isn't there yet where it shoots from.
        var source = PlayingCharacterEntity!.MissileDamageTransform.Position;
        var way = target.OpponentAimTransform.Position - source;
        Vector3 aim = new CompactDirection(way.Normalized()); // as exact as shots are
        var layers = CurrentGameInstance.MixWithAttackObstacleLayers(
            1 << CurrentGameInstance.buildingLayer | 1 << CurrentGameInstance.harvestableLayer);
        var count = Physics.Raycast(source, aim.Normalized(), way.Length(), _obstacles, layers);
        for (var i = 0; i < count; i++)
        {
            if (IsStoppingShots(_obstacles[i].GameObject, target))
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
