namespace Torvane;

public partial interface ISkillItem : IUsableItem
{
}
