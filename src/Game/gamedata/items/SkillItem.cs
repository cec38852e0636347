namespace Torvane;

public partial class SkillItem : BaseItem, ISkillItem
{
}
