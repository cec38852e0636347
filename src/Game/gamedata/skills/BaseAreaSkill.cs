namespace Torvane;

public abstract partial class BaseAreaSkill : BaseSkill
{
}
