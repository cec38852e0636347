namespace Torvane;

public abstract partial class BasePlayerCharacterEntity
{
    /// <summary>Skills grant abilities; the first one that grants an ability sets its value.</summary>
    protected override void CacheSkill()
    {
        SpecialAbilityDict.Clear();
        foreach (var entry in skills)
        {
            if (entry.level < 1 || entry.GetSkill() is not { } skill)
                continue;
            foreach (var ability in skill.specialAbilities ?? [])
                SpecialAbilityDict.TryAdd(ability, new SpecialAbilityData { Ability = ability, Value = entry.level });
        }
    }
}
