namespace Torvane;

public partial class CharacterSkillUsage
{
}
