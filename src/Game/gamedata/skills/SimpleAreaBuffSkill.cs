namespace Torvane;

public partial class SimpleAreaBuffSkill : BaseAreaSkill
{
}
