namespace Torvane;

// Of several who fight it none is forgotten: its heavy blows are for one after the other, and it rests less.
public partial class MonsterActivityComponent
{
    private const double Remembers = 4;
    private const float Farthest = 14;

    private DamageableEntity? _struckLast;

    private void TurnToNextAttacker()
    {
        if (Entity.FindWorstAttacker(Remembers, _struckLast) is { } next && next != Entity.GetTargetEntity()
            && Vector3.Distance(next.EntityTransform.Position, Entity.EntityTransform.Position) < Farthest)
            Entity.SetAttackTarget(next);
    }
}
