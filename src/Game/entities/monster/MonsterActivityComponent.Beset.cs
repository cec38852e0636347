namespace Torvane;

// Of several who fight it none is forgotten: its heavy blows are for one after the other, it rests less, and when one has fallen or
// got away, it turns to the next.
public partial class MonsterActivityComponent
{
    private const double Remembers = 4;
    private const float Farthest = 14;

    private const float StillThere = 22; // with a bow, too

    private DamageableEntity? _struckLast;
    private bool _hasGivenUpOne; // two who can't be reached would keep it for ever

    private bool HasLostTarget => !Entity.TryGetTargetEntity(out DamageableEntity? target) || target.IsInSafeArea || target.IsHideOrDead();

    private void TurnToNextAttacker()
    {
        if (Entity.FindWorstAttacker(Remembers, _struckLast) is { } next && next != Entity.GetTargetEntity()
            && Vector3.Distance(next.EntityTransform.Position, Entity.EntityTransform.Position) < Farthest)
            Entity.SetAttackTarget(next);
    }

    private bool TurnToWhoIsLeft()
    {
        if (Entity.Characteristic == MonsterCharacteristic.NoHarm
            || Entity.CurrentHp >= Entity.MaxHp
            || Entity.FindNearestAttacker(StillThere, Entity.GetTargetEntity()) is not { } next)
            return false;
        Entity.SetAttackTarget(next);
        ClearActionState();
        _followEnemyElasped = 0;
        return true;
    }

    private bool TurnFromWhoCantBeReached()
    {
        if (_hasGivenUpOne || !TurnToWhoIsLeft())
            return false;
        _hasGivenUpOne = true;
        return true;
    }
}
