namespace Torvane;

// Some are worn down by nobody who just presses on: each mark in which somebody stays makes them whole again. Of several friends one is always hit.
public partial class MonsterActivityComponent
{
    /// <summary>Of its life, what it gets back whenever a heavy blow of its meets somebody.</summary>
    public float tribute;

    public void TakeTribute()
    {
        var amount = Entity.IsDead() || IsCornered ? 0 : (int)MathF.Min(tribute * Entity.MaxHp, Entity.MaxHp - Entity.CurrentHp);
        if (amount <= 0)
            return;
        Entity.CurrentHp += amount;
        Entity.CallAllAppendCombatText(CombatAmountType.HpLeech, HitEffectsSourceType.None, 0, amount);
    }
}
