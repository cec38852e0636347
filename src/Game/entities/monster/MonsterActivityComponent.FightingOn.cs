using Engine.Space;

namespace Torvane;

// Whoever has just been hurt, or has seen it done to one of his own, neither turns his back nor recovers, however long he has been kept
// from striking back. Only who has left is left alone, and who shoots from where nobody gets to him.
public partial class MonsterActivityComponent
{
    private const double FightsOnFor = 8; // seconds after the last hit: time to roll away, to drink and to aim
    private const double BetweenLooksForWay = 1;
    private const double BetweenLooksForMates = 0.5;

    private double _fightsOnUntil;
    private double _looksForMatesAt;
    private bool _isMateHurt;

    private bool FightsOn()
    {
        if (Entity.Characteristic == MonsterCharacteristic.NoHarm || Entity.IsInSafeArea || Entity.Summoner.Exists() || !Entity.TryGetTargetEntity(out BaseCharacterEntity? prey)
            || prey.IsInSafeArea || prey.IsHideOrDead() || !prey.CanReceiveDamageFrom(Entity.GetInfo())
            || Vector3.Distance(prey.EntityTransform.Position, Entity.EntityTransform.Position) > StillThere
            || IsBeyondAllBounds(Vector3.Distance(Entity.MovementTransform.Position, Entity.SpawnPosition)))
            return false;
        if (Time.UnscaledNow < _fightsOnUntil)
            return true;
        if (!IsHurtBy(prey) || !HasWayTo(prey))
            return false;
        _fightsOnUntil = Time.UnscaledNow + BetweenLooksForWay;
        _followEnemyElasped = 0;
        return true;
    }

    private bool IsInvolvedWith(BaseGameEntity? prey) => Entity.CurrentHp < Entity.MaxHp || prey is BaseCharacterEntity character && IsHurtBy(character);

    // Itself, or another who fights beside it.
    private bool IsHurtBy(BaseCharacterEntity prey)
    {
        if (Entity.IsFoughtBy(prey, FightsOnFor))
            return true;
        if (Time.UnscaledNow < _looksForMatesAt)
            return _isMateHurt;
        _looksForMatesAt = Time.UnscaledNow + BetweenLooksForMates;
        return _isMateHurt = Entity.FindAliveEntities<BaseMonsterCharacterEntity>(StillThere, true, false, false, 1 << CurrentGameInstance.monsterLayer)
            .Exists(mate => mate != Entity && IsMate(mate) && mate.IsFoughtBy(prey, FightsOnFor));
    }

    private bool HasWayTo(DamageableEntity target)
    {
        var place = target.EntityTransform.Position;
        return Navigation.FindRoute(Entity.MovementTransform.Position, place, wayToPrey)
            && wayToPrey is { Status: RouteStatus.Complete, Corners: [.., var end] }
            && Vector3.Distance(end, place) <= OnTheWay;
    }
}
