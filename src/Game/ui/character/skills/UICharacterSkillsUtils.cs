namespace Torvane;

public static partial class UICharacterSkillsUtils
{
    /// <summary>An empty filter lets everything through. The categories are put into the form in which they're compared.</summary>
    public static Dictionary<BaseSkill, int> GetFilteredList(
        Dictionary<BaseSkill, int> list,
        List<string> filterCategories,
        List<SkillType> filterSkillTypes
    )
    {
        CategoryFilter.Prepare(filterCategories);
        var result = new Dictionary<BaseSkill, int>();
        foreach (var (skill, level) in list)
        {
            if (skill is not null
                && filterCategories.Allows(skill.category)
                && (filterSkillTypes.Count == 0 || filterSkillTypes.Contains(skill.SkillType)))
                result.Add(skill, level);
        }
        return result;
    }
}
