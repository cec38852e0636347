namespace Torvane;

public partial class Currency : BaseGameData
{
    /// <summary>The skills that its points raise, if any.</summary>
    public ESkillCategory skillCategory = ESkillCategory.None;

    public ESkillCategory SkillCategory => skillCategory;
}
