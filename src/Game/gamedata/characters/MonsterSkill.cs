namespace Torvane;

public partial struct MonsterSkill
{
}
