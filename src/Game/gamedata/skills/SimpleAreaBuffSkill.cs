namespace Torvane;

public partial class SimpleAreaBuffSkill : BaseAreaBuffSkill
{
}
