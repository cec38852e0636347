namespace Torvane;

public partial class SimpleResurrectionSkill : BaseSkill
{
}
