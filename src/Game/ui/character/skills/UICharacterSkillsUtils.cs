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
        for (var i = 0; i < filterCategories.Count; i++)
            filterCategories[i] = Normalize(filterCategories[i]);
        var result = new Dictionary<BaseSkill, int>();
        foreach (var (skill, level) in list)
        {
            if (skill is not null
                && (filterCategories.Count == 0 || filterCategories.Contains(Normalize(skill.category)))
                && (filterSkillTypes.Count == 0 || filterSkillTypes.Contains(skill.SkillType)))
                result.Add(skill, level);
        }
        return result;
    }

    private static string Normalize(string? category) => (category ?? "").Trim().ToLowerInvariant();
}
