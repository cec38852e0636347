namespace Torvane;

// Whoever looks at his foe finds more chances than whoever only strikes.
public partial class MonsterActivityComponent
{
    /// <summary>What it has for a moment when somebody has stepped out of its blow, or when a skill has broken its cover.</summary>
    public StatusEffect? opening;

    private const float SidewaysRoom = 0.5f; // two steps to the side lead a little away, too

    private Vector3 _struckAt;
    private Vector3 _struckFrom;
    private bool _isDazed;
    private bool _wasOpen;
    private bool _hasLostCover;

    // A chief finds his feet at once.
    private void Open(BaseCharacterEntity opponent)
    {
        if (Entity.IsBoss || Shorten(opening) is not { } daze)
            return;
        Entity.ApplyBuff(daze.DataId, BuffType.StatusEffect, 1, opponent.GetInfo(), null);
        _hasLostCover = true;
    }

    // Whoever stuns one of them for nothing has a mark before him as soon as that is over. Who has been dazed hides first, so that blow upon blow isn't enough. Whose cover was broken strikes, or he never would.
    private void FindFeet(DamageableEntity target)
    {
        if (_isDazed && !_wasOpen)
            target.HuntersTurn.HurryHeavyBlow();
        if (_isDazed && !_hasLostCover && !IsInRow)
            DrawBreath();
        if (_isDazed)
            ClearActionState(); // a wound may ask for something else than he meant to do
        _isDazed = _wasOpen = _hasLostCover = false;
    }

    // Neither who ran away nor whom it missed by itself. Whoever still steps to the side gets farther away, too, so it counts where both stood.
    private bool HasSteppedAside(DamageableEntity target)
    {
        var (position, prey) = (Entity.EntityTransform.Position, target.EntityTransform.Position);
        return Vector3.Distance(prey, _struckAt) > LeastWay && Vector3.Distance(prey, position) < leastDistance + ArmsLength + SidewaysRoom && !RunsAway(_struckFrom, _struckAt) && !HasOnlyRunOn(target);
    }

    /// <summary>Until somebody breaks it, or his blow misses.</summary>
    public bool HealsBehindCover => IsBehindCover && cover!.Buff.recoveryHp.GetAmount(1) > 0;

    private void EndHealing()
    {
        if (HealsBehindCover)
            Entity.Buffs.RemoveAt(Entity.IndexOfBuff(BuffType.StatusEffect, cover!.DataId));
    }

    public bool IsBehindCover => cover.Exists() && Entity.IndexOfBuff(BuffType.StatusEffect, cover.DataId) >= 0;
}
