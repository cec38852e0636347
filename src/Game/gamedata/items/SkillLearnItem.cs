namespace Torvane;

public partial class SkillLearnItem : BaseItem
{
}
