using Engine.Space;

namespace Torvane;

// Whoever stands within another body can't be seen, and neither can the blow. Who can walk steps aside; who is dazed, or strikes, is
// pushed.
public partial class MonsterActivityComponent
{
    private const float RoomBesideOthers = 0.7f; // of its own length
    private const float RoomInRow = 1.2f;
    private const float StepsBack = 0.4f; // what is farther, it doesn't go at a walk
    private const double BetweenLooksForRoom = 0.1;
    private const float PushedEachSecond = 4; // of the way that is left, so that it ends softly
    public const float FastestPush = 1.5f;
    private const float LeastPush = 0.02f;

    private const float CrowdWidth = 5; // around its prey
    private const float OnTheWay = 0.5f;
    private const float ApartAroundPrey = 80; // degrees: more, and he couldn't see both
    private const float FarthestAround = 100; // from whom he looks at: behind his back nobody sees a blow coming

    private static readonly Route wayToPrey = new();

    private Agent? _agent;
    private Vector3 _freePlace;
    private double _looksForRoomAt;
    private DamageableEntity? _foughtLast;

    // Whoever walks goes around the whole length of others, as they may turn meanwhile.
    public override void EntityStart()
    {
        _agent = Entity.Get<Agent>();
        _agent?.Radius = leastDistance * RoomInRow / 2;
    }

    // Neither the others of its pack nor its way home lead it through whom it fights.
    private void StayOutOf(DamageableEntity? target)
    {
        _foughtLast = target ?? _foughtLast;
        _agent?.StaysOutOf = _foughtLast.Exists() ? (_foughtLast.EntityTransform.Position, FindRoom(_foughtLast)) : null;
    }

    private void BePushed(Vector3 position)
    {
        if ((Entity.MovementState & MovementState.Forward) != 0 || Entity.IsRooted || Entity.UsingSkill is HeavyBlow)
            return;
        if (Time.UnscaledNow >= _looksForRoomAt)
        {
            _looksForRoomAt = Time.UnscaledNow + BetweenLooksForRoom;
            _freePlace = FindFreePlace(position);
            if (_freePlace != position && (BuiltInEntityMovementFunctions3D.IsInWater(_freePlace) || SafeArea.IsEntered(position, _freePlace, leastDistance / 2)))
                _freePlace = position;
        }
        var way = MapPlane.Along(_freePlace - position);
        if (way.Length() < LeastPush || _agent is null)
            return;
        _agent.DrivesPosition = true;
        _agent.Move(way.Normalized() * (MathF.Min(way.Length() * PushedEachSecond, FastestPush) * Time.Delta));
    }

    // People come last: no other beast pushes it into them.
    private Vector3 FindFreePlace(Vector3 position)
    {
        var game = CurrentGameInstance;
        return FindPlaceBeside(FindPlaceBeside(position, 1 << game.monsterLayer), 1 << game.playerLayer | 1 << game.playingLayer);
    }

    /// <summary>The nearest one beside all other beasts, but no nearer to its prey.</summary>
    public Vector3 FindPlaceBesidePack(Vector3 position, DamageableEntity? prey)
    {
        var place = FindPlaceBeside(position, 1 << CurrentGameInstance.monsterLayer);
        if (place == position || !prey.Exists())
            return place;
        var middle = prey.EntityTransform.Position;
        return StepBack(place, middle, MathF.Min(FindRoom(prey), MapPlane.Along(position - middle).Length()));
    }

    private Vector3 FindPlaceBeside(Vector3 position, int layers)
    {
        var place = position;
        var count = Entity.FindPhysicFunctions.OverlapObjects(position, leastDistance, layers);
        for (var i = 0; i < count; i++)
        {
            if (Entity.FindPhysicFunctions.GetOverlapObject(i).Get<IGameEntity>()?.Entity is BaseCharacterEntity other && other != Entity && !other.IsDead())
                place = StepBack(place, other.MovementTransform.Position, other.TryGet<MonsterActivityComponent>(out var beast) ? FindRoomBeside(beast) : leastDistance);
        }
        return place;
    }

    // Each has its own size, and a long one needs more room before and behind it than at its sides.
    private float FindRoomBeside(MonsterActivityComponent other)
    {
        var way = MapPlane.Along(other.Entity.MovementTransform.Position - Entity.MovementTransform.Position).Normalized();
        return FindHalf(way) + other.FindHalf(way);
    }

    private float FindHalf(Vector3 way) =>
        leastDistance * float.Lerp(RoomBesideOthers, RoomInRow, MathF.Abs(Vector3.Dot(Entity.EntityTransform.Forward, way))) / 2;

    /// <summary>Between the middles of both, where its blows still arrive.</summary>
    public float FindRoom(DamageableEntity target)
    {
        var width = target.Get<Collider>()?.Bounds.Size is { } size ? MathF.Min(size.X, size.Z) / 2 : 0;
        return MathF.Min(leastDistance + width, GetAttackDistance() + width / 2);
    }

    private void StandBeside(DamageableEntity target, Vector3 position)
    {
        if (!CanGiveOrder())
            return;
        var place = StepBack(ComeFromAnotherSide(FindFreePlace(position), target), target.EntityTransform.Position, FindRoom(target));
        Entity.SetExtraMovementState(Vector3.Distance(place, position) > StepsBack ? ExtraMovementState.None : ExtraMovementState.IsWalking);
        StepTo(place);
    }

    // Several don't stand side by side: each leaves the other room to strike, and their prey has to look at both. But none stays behind his back.
    private Vector3 ComeFromAnotherSide(Vector3 place, DamageableEntity target)
    {
        var middle = target.EntityTransform.Position;
        var way = MapPlane.Along(place - middle);
        var aside = 0f;
        var count = Entity.FindPhysicFunctions.OverlapObjects(middle, CrowdWidth / 2, 1 << CurrentGameInstance.monsterLayer);
        for (var i = 0; i < count; i++)
        {
            if (Entity.FindPhysicFunctions.GetOverlapObject(i).Get<IGameEntity>()?.Entity is not BaseMonsterCharacterEntity other
                || other == Entity || other.IsDead() || other.GetTargetEntity() != target)
                continue;
            var between = Angles.Difference(Heading(MapPlane.Along(other.EntityTransform.Position - middle)), Heading(way));
            if (MathF.Abs(between) < ApartAroundPrey)
                aside += MathF.CopySign(ApartAroundPrey - MathF.Abs(between), between) / 2;
            else if (MathF.Abs(between) > FarthestAround && IsFaced(other, target))
                aside += MathF.CopySign(FarthestAround - MathF.Abs(between), between);
        }
        if (aside == 0)
            return place;
        var better = middle + Vector3.Transform(way, Angles.FromEuler(0, Math.Clamp(aside, -ApartAroundPrey / 2, ApartAroundPrey / 2), 0));
        return _agent?.LeadsStraightTo(better, LeastWay) == true ? better : place;
    }

    private static float Heading(Vector3 way) => float.RadiansToDegrees(MathF.Atan2(way.X, way.Z));

    private Vector3 StepBack(Vector3 position, Vector3 from, float room)
    {
        var way = MapPlane.Along(position - from);
        var distance = way.Length();
        if (distance >= room)
            return position;
        if (distance > 0.01f)
            return position + way / distance * (room - distance);
        var aside = SharedRandom.InsideUnitCircle * room; // all who stand there look the same way
        return position + MapPlane.Across(aside.X, aside.Y);
    }

    /// <summary>
    /// A way leads to its prey, only others of its pack stand there. It will have its turn, while whoever can't get there gives up.
    /// </summary>
    private bool WaitsForRoom()
    {
        if (!Entity.TryGetTargetEntity(out DamageableEntity? target) || !IsAnyOfPackAt(target) || !HasWayTo(target))
            return false;
        _followEnemyElasped = 0;
        return true;
    }

    private bool IsAnyOfPackAt(DamageableEntity target)
    {
        var count = Entity.FindPhysicFunctions.OverlapObjects(target.EntityTransform.Position, CrowdWidth, 1 << CurrentGameInstance.monsterLayer);
        for (var i = 0; i < count; i++)
        {
            if (Entity.FindPhysicFunctions.GetOverlapObject(i).Get<MonsterActivityComponent>() is { _followEnemyElasped: 0 } other
                && other != this
                && other.Entity.GetTargetEntity() == target)
                return true;
        }
        return false;
    }
}
