namespace Torvane;

public partial class DodgeRollSkill : BaseAreaSkill
{
}
