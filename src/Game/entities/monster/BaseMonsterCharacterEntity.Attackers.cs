/*
 * Answers who is fighting the monster, from receivedDamageRecords, which the damage methods fill
 * and Killed empties. Counting, IsFoughtBy and FindWorstAttacker go through IsAtIt, so an old hit
 * or a dead attacker doesn't count there. FindNearestAttacker looks at distance instead of time.
 */
namespace Torvane;

/// <summary>Who fights it now.</summary>
public abstract partial class BaseMonsterCharacterEntity
{
    public int CountAttackers(double seconds)
    {
        var count = 0;
        foreach (var (attacker, record) in receivedDamageRecords)
            count += IsAtIt(attacker, record, seconds) ? 1 : 0;
        return count;
    }

    public bool IsFoughtBy(BaseCharacterEntity attacker, double seconds) =>
        receivedDamageRecords.TryGetValue(attacker, out var record) && IsAtIt(attacker, record, seconds);

    /// <param name="besides">He has had his turn.</param>
    public BaseCharacterEntity? FindWorstAttacker(double seconds, DamageableEntity? besides)
    {
        // Starting from 0 with a strict comparison, a record without damage is never chosen, and
        // of two equal ones the first met stays.
        var (worst, most) = ((BaseCharacterEntity?)null, 0);
        foreach (var (attacker, record) in receivedDamageRecords)
        {
            if (attacker != besides && record.totalReceivedDamage > most && IsAtIt(attacker, record, seconds))
                (worst, most) = (attacker, record.totalReceivedDamage);
        }
        return worst;
    }

    /// <summary>However long ago he hurt it.</summary>
    public BaseCharacterEntity? FindNearestAttacker(float within, BaseGameEntity? besides)
    {
        var (nearest, info) = ((BaseCharacterEntity?)null, GetInfo());
        foreach (var attacker in receivedDamageRecords.Keys)
        {
            if (!attacker.Exists() || attacker == besides || attacker.IsHideOrDead() || attacker.IsInSafeArea || !attacker.CanReceiveDamageFrom(info))
                continue;
            var distance = Vector3.Distance(attacker.EntityTransform.Position, EntityTransform.Position);
            // The limit shrinks with each find: from 10, attackers at 7, 8 and 5 leave the one at
            // 5.
            if (distance < within)
                (nearest, within) = (attacker, distance);
        }
        return nearest;
    }

    /// <summary>
    /// A hit exactly as old as the given seconds is already too old.
    /// </summary>
    private static bool IsAtIt(BaseCharacterEntity attacker, ReceivedDamageRecord record, double seconds) =>
        Time.UnscaledNow - record.lastReceivedDamageTime < seconds && attacker.Exists() && !attacker.IsDead();
}
