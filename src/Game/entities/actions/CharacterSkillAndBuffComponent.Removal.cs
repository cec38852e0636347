/*
 * Rolls for the loss of buffs when their bearer attacks, is attacked, uses a skill or an item, or
 * picks something up. Each of these methods looks at its own flag in the cached data and hands
 * RemoveByChance the matching chance of a buff. Once no buff with such a chance remains, the flag
 * is cleared; raising it again isn't done here.
 */
namespace Torvane;

// Buffs that may end when their bearer does something. A flag spares the search while there are none.
public partial class CharacterSkillAndBuffComponent
{
    public void OnAttack()
    {
        var cache = Entity.CachedData;
        if (cache.HavingChanceToRemoveBuffWhenAttack && !RemoveByChance(buff => buff.GetRemoveBuffWhenAttackChance()))
            cache.ClearChanceToRemoveBuffWhenAttack();
    }

    public void OnAttacked()
    {
        var cache = Entity.CachedData;
        if (cache.HavingChanceToRemoveBuffWhenAttacked && !RemoveByChance(buff => buff.GetRemoveBuffWhenAttackedChance()))
            cache.ClearChanceToRemoveBuffWhenAttacked();
    }

    public void OnUseSkill()
    {
        var cache = Entity.CachedData;
        if (cache.HavingChanceToRemoveBuffWhenUseSkill && !RemoveByChance(buff => buff.GetRemoveBuffWhenUseSkillChance()))
            cache.ClearChanceToRemoveBuffWhenUseSkill();
    }

    public void OnUseItem()
    {
        var cache = Entity.CachedData;
        if (cache.HavingChanceToRemoveBuffWhenUseItem && !RemoveByChance(buff => buff.GetRemoveBuffWhenUseItemChance()))
            cache.ClearChanceToRemoveBuffWhenUseItem();
    }

    public void OnPickupItem()
    {
        var cache = Entity.CachedData;
        if (cache.HavingChanceToRemoveBuffWhenPickupItem && !RemoveByChance(buff => buff.GetRemoveBuffWhenPickupItemChance()))
            cache.ClearChanceToRemoveBuffWhenPickupItem();
    }

    /// <summary>Whether buffs with a chance are left.</summary>
    private bool RemoveByChance(Func<CalculatedBuff, float> getChance)
    {
        var isLeft = false;
        // Runs backwards, so that a removal doesn't shift entries still to be visited.
        for (var i = Entity.Buffs.Count - 1; i >= 0; i--)
        {
            var chance = getChance(Entity.Buffs[i].GetBuff());
            // Buffs without this chance neither roll nor keep the flag raised.
            if (chance <= 0)
                continue;
            // With a chance of 0.25, a draw of 0.2 removes the buff; a draw of 0.3 leaves it, and
            // the search stays on for the next time.
            if (SharedRandom.Unit <= chance)
                Entity.Buffs.RemoveAt(i);
            else
                isLeft = true;
        }
        return isLeft;
    }
}
