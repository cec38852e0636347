namespace Torvane;

// Of several who fight it none is forgotten: its heavy blows are for one after the other, it rests less, and when one has fallen or
// got away, it turns to the next. A cry that draws it comes before all that.
public partial class MonsterActivityComponent
{
    private const double Remembers = 4;
    private const float Farthest = 14;

    private const float StillThere = 22; // with a bow, too

    private DamageableEntity? _struckLast;
    private bool _hasGivenUpOne; // two who can't be reached would keep it for ever
    private BaseCharacterEntity? _drawnBy;
    private double _drawnUntil;

    private bool HasLostTarget => !Entity.TryGetTargetEntity(out DamageableEntity? target) || target.IsInSafeArea || target.IsHideOrDead();

    private bool IsDrawn => Time.UnscaledNow < _drawnUntil && Entity.GetTargetEntity() == _drawnBy && !HasLostTarget;

    /// <summary>Whoever is at peace stays so.</summary>
    public bool BeDrawnBy(BaseCharacterEntity crier, float seconds)
    {
        if (!Entity.TryGetTargetEntity(out DamageableEntity? _))
            return false;
        Entity.SetAttackTarget(crier);
        (_drawnBy, _drawnUntil) = (crier, Time.UnscaledNow + seconds);
        _followEnemyElasped = 0;
        return true;
    }

    private void TurnToNextAttacker()
    {
        if (!IsDrawn && Entity.FindWorstAttacker(Remembers, _struckLast) is { } next && next != Entity.GetTargetEntity()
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
