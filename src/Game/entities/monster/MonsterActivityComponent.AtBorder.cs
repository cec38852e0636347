namespace Torvane;

// Neither a roll over the border of a safe area nor a charge that ends there is the end of a fight: a wounded beast that went home for it
// would be whole again.
public partial class MonsterActivityComponent
{
    private const float AwaitsFor = 4; // seconds
    private const float PatienceRegained = 0.5f; // of the time that he is there, or one could strike from the border and be gone before each blow

    private float _hasAwaited;

    // He is in a safe area, or has only just been called back.
    private bool Awaits(DamageableEntity prey, float deltaTime)
    {
        if (prey.CanReceiveDamageFrom(Entity.GetInfo()))
        {
            _hasAwaited = MathF.Max(0, _hasAwaited - deltaTime * PatienceRegained);
            return false;
        }
        if (!IsInvolvedWith(prey) || Entity.Summoner.Exists() || prey == Entity || prey.IsHideOrDead()
            || Vector3.Distance(prey.EntityTransform.Position, Entity.EntityTransform.Position) > StillThere
            || (_hasAwaited += deltaTime) > AwaitsFor)
            return false;
        Entity.StopMove();
        if (Entity.CanMove() && !Entity.IsPlayingActionAnimation()) // a blow lands where it was aimed
            TurnTo(prey.EntityTransform.Position - Entity.EntityTransform.Position);
        return true;
    }

    // Nobody can hurt it there, and it hurts nobody. Its prey may have got in as well.
    private bool ComesBackOut(float deltaTime)
    {
        if (!Entity.IsInSafeArea || !Entity.TryGetTargetEntity(out DamageableEntity? prey) || prey.IsHideOrDead() || !IsInvolvedWith(prey)
            || followTargetDuration > 0 && (_followEnemyElasped += deltaTime) >= followTargetDuration)
            return false;
        if (Entity.UsingSkill is null)
            SetDestination(Entity.SpawnPosition, 0);
        return true;
    }

    // In a fight.
    private void StepTo(Vector3 place)
    {
        if (SafeArea.IsEntered(Entity.EntityTransform.Position, place, leastDistance / 2))
            Entity.StopMove();
        else
            Entity.PointClickMovement(place);
    }
}
